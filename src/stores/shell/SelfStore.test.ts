import { expect, test, vi } from 'vitest';
import { testBackend } from '../../api/testing/backend';
import { installMembers } from '../../core/members';
import { createStores } from '../../core/registry';
import { secure } from '../../platform/secure';
import { SelfStore } from './SelfStore';
import type { UserStore } from './UserStore';

const backend = testBackend();

test('a device that cannot keep the login still lets the member in', async () => {
  const selfStore = new SelfStore();
  Object.assign(createStores(), { selfStore, userStore: { setUserBaseChange() {} } as unknown as UserStore });
  backend.reply = () => ({ body: '{"token":"new","id":"7"}' });
  installMembers(async () => ({}) as never);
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
