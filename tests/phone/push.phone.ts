import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { freshWorlds, openPhone, service, signIn } from './world';

freshWorlds();

const builds = [
  { system: 'android', hasJpush: false, id: 'android-token' },
  { system: 'android', hasJpush: true, id: 'jpush-1' },
  { system: 'ios', hasJpush: false, id: 'ios-token' },
  { system: 'ios', hasJpush: true, id: 'jpush-1' },
] as const;

test.each(builds)(
  "$system, JPush $hasJpush: the service knows the phone's push id, and a tapped push opens its chat",
  async (build) => {
    const me = await signIn('10001', build);
    const { selfStore } = me.phone.exported<typeof CreateStores>('createStores')();
    const device = Device.with(service, selfStore.token!);
    const known = async () => (await device.call('GET', '/users/info')).body.registration_id;
    await expect.poll(known).toBe(build.id);
    me.phone.tapPush({ quillfen_type: 106, quillfen_content: { publisher_id: '10003' } });
    await me.see('Grace Whitfield');
    await me.type(en.chatInput, 'On my way');
  },
);

test('a push opens its page only when it is tapped, not when it arrives', async () => {
  const me = await signIn('10001', { system: 'ios' });
  me.phone.tell('appStateDidChange', { app_state: 'inactive' });
  me.phone.receivePush({ quillfen_type: 106, quillfen_content: { publisher_id: '10003' } });
  me.phone.cover(false);
  await wait(1000);
  expect(me.read()).not.toContain('Grace Whitfield');
  me.phone.tapPush({ quillfen_type: 106, quillfen_content: { publisher_id: '10003' } });
  await me.see('Grace Whitfield');
});

test('a push about the conversation on screen leaves it open', async () => {
  const me = await signIn('10001', { system: 'android' });
  await me.open('ChatMain', { userId: '10004' });
  await me.see('陈思远');
  me.phone.tapPush({ quillfen_type: 106, quillfen_content: { publisher_id: '10004' } });
  await wait(1000); // until no page moves any more
  service.control.message('10004', { to: '10001', text: 'Are you there?' });
  await me.see('Are you there?');
});

test('a tapped push loads its page again when it is already open', async () => {
  const me = await signIn('10001', { system: 'android' });
  for (const interest of ['Tin whistles', 'Night trains']) {
    service.control.change('10005', { interest });
    me.phone.tapPush({ quillfen_type: 11, quillfen_content: { id: '10005' } });
    await me.see(interest);
  }
});

test('the list that a second push opens still shows new requests as they arrive', async () => {
  const me = await signIn('10001', { system: 'ios' });
  for (const _ of ['first', 'second']) {
    me.phone.tapPush({ quillfen_type: 3 });
    await me.see('Victoria Chen');
    await wait(1000); // until no page moves any more
  }
  const other = await Device.signIn(service, '10030');
  const gift = { gift_id: 6, receiver_id: '10001', num: 1, private_flag: 0, flag_apply: 1 };
  await other.call('POST', '/gifts/send2', { ...gift, apply_content: 'Shall we skate?' });
  await me.see('Shall we skate?');
});

test.each(builds)(
  '$system, JPush $hasJpush: the app registers with no push service before the sign-in',
  async (build) => {
    const guest = openPhone(build);
    await guest.see(en.pwdLogin);
    for (const isCovered of [true, false]) guest.phone.cover(isCovered);
    await wait(500);
    expect([...guest.phone.pushServices]).toEqual([]);
  },
);
