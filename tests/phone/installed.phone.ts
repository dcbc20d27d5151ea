import { test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('whoever installs the app on an iPhone that was given away is not its former owner', async () => {
  const me = await signIn('10001', { system: 'ios' });
  me.phone.start();
  await me.see(en.myMessage);
  // Its keychain stays when the app is deleted.
  me.phone.kept.clear();
  me.phone.start();
  await me.see(en.pwdLogin);
});
