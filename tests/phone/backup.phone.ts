import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

test('a phone that must be updated saves its chats first', async () => {
  const hands = await signIn('10001', { system: 'android' });
  const path = '/quillfen_force_update/settings.json';
  service.control.faults({ path, status: 200, body: { android: { '2.9.2': { available: false } } } });
  hands.phone.start();
  await hands.press(en.backChat);
  await hands.press(en.startBack);
  await hands.see(en.backDone);
  expect(service.control.change('10001', {})).toHaveProperty('db_sync', expect.stringMatching(/\.db/));
});
