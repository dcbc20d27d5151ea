import { beforeEach, expect, test, vi } from 'vitest';
import { overlay } from '../../components/overlay/layer';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { installUi, type Ui } from '../../core/ui';
import { codeUpdate } from '../../platform/codeUpdate';
import type { CodePackage } from '../../platform/codeUpdate/types';
import { checkUpdate, resumeIntoUpdate } from './codeUpdates';

const update = { label: 'v8', packageHash: 'a' } as CodePackage;
const check = vi.spyOn(codeUpdate, 'check');
const install = vi.spyOn(codeUpdate, 'install');
let asked: number;

beforeEach(() => {
  const appStore = {
    route: { current: 'Home' },
    mainTabRoute: 'Home',
    setLocalPackage: (localPackage: unknown) => Object.assign(appStore, { localPackage }),
  };
  Object.assign(createStores(), {
    appStore,
    selfStore: { idfa: 'someone' },
    homeTabStore: { setHotTip() {} },
    videoCallStore: { isModalVisible: false },
  });
  asked = 0;
  installUi({
    ask: async () => {
      asked++;
      return { type: 'cancel', notShowAgain: false };
    },
  } as unknown as Ui);
  check.mockReset().mockResolvedValue(update);
  install.mockReset().mockResolvedValue();
});

test('newer code is downloaded once, offered once, and started when the app comes back', async () => {
  let fetched = () => {};
  install.mockReturnValue(new Promise<void>((done) => (fetched = done)));
  const first = checkUpdate();
  await checkUpdate(); // a second check during the download
  expect([install.mock.calls.length, resumeIntoUpdate()]).toEqual([1, false]);
  fetched();
  await first;
  await checkUpdate();
  expect([install.mock.calls.length, asked]).toEqual([1, 1]);

  expect(eventConfig.showLiveUpdateProgress).toBeUndefined(); // the member said "later"
  expect(resumeIntoUpdate()).toBe(true);
  expect(eventConfig.showLiveUpdateProgress?.type).toBe(true);
});

test('after a failed check or download, the next check tries again; code for a newer app is not installed', async () => {
  check.mockRejectedValueOnce(new Error('503'));
  await checkUpdate();
  install.mockRejectedValueOnce(new Error('cut'));
  await checkUpdate();
  expect([install.mock.calls.length, asked]).toEqual([1, 0]);
  check.mockResolvedValueOnce({ newerApp: '3.0.0' });
  await checkUpdate();
  expect(install).toHaveBeenCalledTimes(1);
  await checkUpdate();
  expect([install.mock.calls.length, asked]).toEqual([2, 1]);
});

test.each<[string, () => void]>([
  [
    'with a photo for a post',
    () => Object.assign(createStores().appStore, { route: { current: 'SendWorldWallScreen2' } }),
  ],
  ['in a call', () => Object.assign(createStores(), { videoCallStore: { isModalVisible: true } })],
  ['from the payment for a gift', () => void overlay.open(() => null, { kind: 'pull' })],
])('a member who comes back %s is not interrupted by the update', (_, leave) => {
  createStores().appStore.setLocalPackage(update);
  leave();
  expect(resumeIntoUpdate()).toBe(false);
});
