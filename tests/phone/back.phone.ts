import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn } from './world';

freshWorlds();

test("Android's back button leaves a dialog, a sheet, a page and at last the app", async () => {
  const me = await signIn('10001', { system: 'android' });
  await me.open('AccountSettingScreen');
  await me.press(en.lockAccount);
  await me.see(en.lockAccountContent);
  await me.back();
  await me.until('The dialog to leave', () => !me.read().includes(en.lockAccountContent));
  expect(me.read()).toContain(en.accountSettings);
  await me.back();
  await me.until('The page to leave', () => !me.read().includes(en.accountSettings));

  await me.press(en.chooseWhomToSee);
  const sheet = me.read();
  await me.back();
  await me.until('The sheet to leave', () => me.read() !== sheet);
  expect(me.phone.left).toBe(false);
  await me.back();
  await me.until('The app to close', () => me.phone.left);
});
