import { afterEach, expect, test, vi } from 'vitest';
import { testBackend } from '../../api/testing/backend';
import { installDiskCleanup } from '../../core/diskSpace';
import { installMembersCode } from '../../core/membersCode';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { keyValue } from '../../platform/keyValue';
import { secure } from '../../platform/secure';
import { SelfStore } from './SelfStore';
import type { UserStore } from './UserStore';

const backend = testBackend();
afterEach(() => void vi.restoreAllMocks());

test('a device that cannot keep the login still lets the member in', async () => {
  const selfStore = new SelfStore();
  Object.assign(createStores(), { selfStore, userStore: { setUserBaseChange() {} } as unknown as UserStore });
  backend.reply = () => ({ body: '{"token":"new","id":"7"}' });
  installMembersCode(async () => ({}) as never);
  vi.spyOn(secure, 'set').mockRejectedValue(new Error('keychain locked'));

  await selfStore.login({
    mobile: '139',
    area_code: '86',
    language: 'ch',
    device: 'ios',
    password: 'corvida',
  });
  expect([selfStore.token, selfStore.userInfo?.id]).toEqual(['new', '7']);
});

test('signing out also deletes a login that could not be moved to the secure store', async () => {
  const selfStore = new SelfStore();
  await persisted.token.set('old');
  vi.spyOn(secure, 'set').mockRejectedValue(new Error('keychain locked'));
  expect(await selfStore.hasLogin()).toBe(true);
  await selfStore.clearSelfStore(undefined, true);
  await vi.waitFor(async () => expect(await selfStore.hasLogin()).toBe(false));
});

test('signing out deletes the login and the friends on a full phone, too', async () => {
  const selfStore = new SelfStore();
  await persisted.friends.set({ list: [] });
  await secure.set('token', 'hers');
  const full = [keyValue, secure].map((store) =>
    vi.spyOn(store, 'remove').mockRejectedValue(new Error('database or disk is full')),
  );
  installDiskCleanup({ steps: [async () => full.map((spy) => spy.mockRestore())], tellFull() {} });
  await selfStore.clearSelfStore(undefined, true);
  expect(await selfStore.hasLogin()).toBe(false);
  await vi.waitFor(async () => expect(await persisted.friends.get()).toBeUndefined());
});
