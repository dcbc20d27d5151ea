import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import { nameOf } from './hands';
import { outside } from './places';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('a folded phone draws the app anew, but never over what somebody writes', async () => {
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
  expect(outside(me)).toEqual([]);
});
