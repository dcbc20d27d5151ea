import { beforeEach, expect, test, vi } from 'vitest';
import { RuntimeEnv } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { installUi, type Ui } from '../../../core/ui';
import { device } from '../../../platform/device';
import { permissionStates } from '../../../platform/permissions/index.node';
import { renderPermissionDialog } from './permissionPrompts';

const day = 86_400_000;
let asked: string[];

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.spyOn(device, 'facts').mockReturnValue({ ...device.facts(), platform: 'ios' });
  Object.assign(permissionStates, { notification: 'refused', location: 'refused' });
  Object.assign(createStores(), {
    appStore: { runtimeEnv: RuntimeEnv.production },
    selfStore: { userInfo: { id: '1', gender: 1 } },
  });
  installUi({
    show(_: string, { title }: { title: string }) {
      asked.push(title);
      return Object.assign(Promise.resolve(), { close() {} });
    },
  } as unknown as Ui);
});

async function start(after: number): Promise<string[]> {
  asked = [];
  vi.setSystemTime(Date.now() + after);
  await renderPermissionDialog();
  return asked;
}

test('the app asks again for a refused permission after five days, and at once for a revoked one', async () => {
  const both = ['turnOnNotifications', 'turnOnLocation'];
  expect(await start(0)).toEqual(both);
  expect(await start(4 * day)).toEqual([]);
  expect(await start(day)).toEqual(both);

  permissionStates.location = 'granted';
  expect(await start(day)).toEqual([]);
  permissionStates.location = 'refused';
  expect(await start(0)).toEqual(['turnOnLocation']);
});
