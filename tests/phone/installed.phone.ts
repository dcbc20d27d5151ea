import { test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('whoever installs the app on an iPhone that was given away is not its former owner', async () => {
  const me = await signIn('10001', { system: 'ios' });
  // Its keychain stays when the app is deleted.
  me.phone.kept.clear();
  me.phone.start();
  await me.see(en.pwdLogin);
});

test.each([
  [
    'iPhone whose settings can’t be read',
    'ios',
    () => {
      throw new Error('locked');
    },
  ],
  ['Android phone that has lost its settings', 'android', () => [].values()],
] as const)('the member stays signed in on an %s', async (_, system, keys) => {
  const me = await signIn('10001', { system });
  me.phone.kept.keys = keys;
  me.phone.start();
  await me.press(new RegExp(`^${en.myMessage}`));
});

test('an Android phone that has lost the key to its secrets lets the member sign in again', async () => {
  const me = await signIn('10001', { system: 'android' });
  me.phone.hasLostKey = true;
  me.phone.start();
  await me.see(en.pwdLogin);
});
