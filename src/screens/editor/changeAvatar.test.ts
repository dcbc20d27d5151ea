import { copyFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Service, startService } from '../../../service/service';
import { type Client, newClient } from '../../../tests/client';

const leo = '10001';

let service: Service;
let client: Client;
let change: () => Promise<void>;

beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
  client = await newClient(service);
  await client.signIn(leo);
  const { changeAvatar } = await import('./changeAvatar');
  const picture = join(client.folder, 'face.png');
  copyFileSync('assets/favicon.png', picture);
  change = () => changeAvatar(picture);
  await change(); // the first one of a day is free
});
afterEach(() => service.stop());

const diamonds = () => Number(service.control.change(leo, {}).diamond);

test('a new picture is paid once, however often it has to be sent', async () => {
  const before = diamonds();
  service.control.faults({ path: '/users/file', status: 500, times: 2 });
  await expect(change()).rejects.toThrow();
  await expect(change()).rejects.toThrow();
  await change();
  expect(diamonds()).toBe(before - 50);
});

test('a full phone, which could not note that it has paid, pays nothing', async () => {
  const before = diamonds();
  const { keyValue } = await import('../../platform/keyValue');
  const set = vi.spyOn(keyValue, 'set').mockRejectedValue(new Error('ENOSPC: no space left on device'));
  await expect(change()).rejects.toThrow('ENOSPC');
  expect(diamonds()).toBe(before);
  set.mockRestore();
  await change();
  expect(diamonds()).toBe(before - 50);
});
