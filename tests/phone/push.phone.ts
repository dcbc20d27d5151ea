import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { freshWorlds, service, signIn, systems } from './world';

freshWorlds();

test.each(systems)('%s: a tapped push opens its chat', async (system) => {
  const me = await signIn('10001', { system });
  me.phone.tapPush({ quillfen_type: 106, quillfen_content: { publisher_id: '10003' } });
  await me.see('Grace Whitfield');
  await me.type(en.chatInput, 'On my way');
});

test('a build with JPush tells the service where to reach the member, and opens what is tapped', async () => {
  const me = await signIn('10001', { system: 'android', hasJpush: true });
  const { selfStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const device = Device.with(service, selfStore.token!);
  const known = async () => (await device.call('GET', '/users/info')).body.registration_id;
  await expect.poll(known).toBe('jpush-1');
  me.phone.tell('NotificationEvent', {
    notificationEventType: 'notificationOpened',
    extras: { quillfen_type: '106', quillfen_content: '{"publisher_id":"10003"}' },
  });
  await me.see('Grace Whitfield');
  await me.type(en.chatInput, 'On my way');
});
