import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import type { Client } from '../client';
import { freshWorlds, openClient, service } from '../world';
import { leo } from './situations';

freshWorlds();

const toPay = 'POST /change_avatar/opportunity';
const toSend = 'POST /users/file';

/** The second face of a day costs diamonds. Only when it is sent does the service tell whether it was paid for. */
async function change(client: Client): Promise<boolean> {
  const photo = join(client.folder, 'face.png');
  writeFileSync(photo, 'a face');
  await (await import('../../src/screens/editor/changePicture')).changePicture(photo);
  return client.seen.at(-1)?.[2] === 'success';
}

test.each<[what: string, disturb: (client: Client) => unknown, tries: number]>([
  ['nothing goes wrong', () => {}, 1],
  ['nobody hears that it is paid', (client) => client.lostAnswer(toPay), 1],
  ['the payment never arrives', (client) => client.lostRequest(toPay), 2],
  ['the picture never arrives', (client) => client.lostRequest(toSend), 2],
  ['the picture is refused', () => service.control.faults({ path: '/users/file', status: 403 }), 2],
])('a new face is paid once when %s', async (_, disturb, tries) => {
  const client = await openClient();
  await client.signIn(leo);
  await change(client);
  const { diamond } = service.control.change(leo, {});
  disturb(client);
  const done = [];
  for (let count = 0; count < tries; count++) done.push(await change(client));
  expect(done).toEqual([...Array(tries - 1).fill(false), true]);
  expect(service.control.change(leo, {}).diamond).toBe(Number(diamond) - 50);
});

test('whoever closes the app while a new face is being paid doesn’t pay again', async () => {
  const client = await openClient();
  await client.signIn(leo);
  await change(client);
  const { diamond } = service.control.change(leo, {});
  await client.leftMeanwhile(toPay, () => change(client));
  const next = await openClient({ folder: client.folder });
  await next.start();
  expect(await change(next)).toBe(true);
  expect(service.control.change(leo, {}).diamond).toBe(Number(diamond) - 50);
});
