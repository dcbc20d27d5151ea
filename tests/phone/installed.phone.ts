import { test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('a new installation on an iPhone starts signed out, though the login of the old one is still in the keychain', async () => {
  const me = await signIn('10001', { system: 'ios' });
  // Deleting the app deletes its settings, but not its keychain.
  me.phone.asyncStorage.clear();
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
  me.phone.asyncStorage.keys = keys;
  me.phone.start();
  await me.press(new RegExp(`^${en.myMessage}`));
});

test('an Android phone that has lost the key to its secrets lets the member sign in again', async () => {
  const me = await signIn('10001', { system: 'android' });
  me.phone.hasLostKey = true;
  me.phone.start();
  await me.see(en.pwdLogin);
});
