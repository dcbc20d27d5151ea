import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import { nameOf } from './hands';
import { unreachableControls } from './places';
import { freshWorlds, isHome, signIn, systems } from './world';

freshWorlds();

test('the app restarts after the phone was folded, but not while the member is writing', async () => {
  const me = await signIn('10001', { system: 'android', size: { width: 673, height: 841 } });
  await me.open('ChatMain', { userId: '10003' });
  await me.type(en.chatInput, 'Half a sentence');
  me.phone.resize(360, 800);
  await wait(500);
  expect(me.read()).toContain('Half a sentence');

  await me.back();
  await me.until(
    'The start page',
    () => me.phone.starts === 2 && me.controls().some((view) => nameOf(view) === en.chooseWhomToSee),
  );
  expect(unreachableControls(me)).toEqual([]);
});

test.each(systems)(
  '%s: the app restarts when it returns to the screen in another time zone',
  async (system) => {
    const { phone } = await signIn('10001', { system });
    phone.cover(true);
    phone.cover(false);
    await wait(500);
    expect(phone.starts).toBe(1);

    phone.cover(true);
    phone.timeZone = 'Europe/London';
    phone.cover(false);
    await expect.poll(() => phone.starts).toBe(2);
  },
);

test.each(systems)(
  '%s: the app restarts when the system has replaced its window, as soon as the new one is in front',
  async (system) => {
    const me = await signIn('10001', { system });
    me.phone.cover(true);
    me.phone.replaceWindow();
    await wait(500);
    expect(me.phone.starts).toBe(1);

    me.phone.cover(false);
    await me.until('The start page', () => me.phone.starts === 2 && isHome(me));
  },
);
