import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import { unreachableControls } from './places';
import { freshWorlds, openPhone, signIn } from './world';

freshWorlds();

const phones = [
  { name: 'a notch', system: 'ios', size: { width: 375, height: 812 } },
  {
    name: 'a small window',
    system: 'android',
    size: { width: 320, height: 568 },
    insets: { top: 24, left: 0, right: 0, bottom: 0 },
  },
  { name: 'an unfolded screen', system: 'android', size: { width: 673, height: 841 } },
] as const;

test.each(phones)('$name: every control can be reached', async ({ name: _, ...phone }) => {
  const guest = openPhone(phone);
  await guest.see(en.pwdLogin);
  expect(unreachableControls(guest)).toEqual([]);
  await guest.press(en.pwdLogin);
  await guest.see(en.smsLogin);
  expect(unreachableControls(guest)).toEqual([]);

  const me = await signIn('10001', phone);
  for (const tab of [en.myMessage, en.club, en.discover, en.filingProfile]) {
    await me.press(new RegExp(`^${tab}`));
    expect(unreachableControls(me), tab).toEqual([]);
  }
});
