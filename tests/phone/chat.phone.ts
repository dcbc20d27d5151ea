import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import type { Hands } from './hands';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

const openChat = async (hands: Hands, name: RegExp) => {
  await hands.press(new RegExp(`^${en.myMessage}`));
  await hands.press(name);
};

test('an Android phone and an iPhone exchange messages', async () => {
  const one = await signIn('10001', { system: 'android' });
  const other = await signIn('10004', { system: 'ios' });
  await openChat(one, /^陈思远/);
  await one.type(en.chatInput, 'Dinner at eight?');
  await one.press(en.send);

  await openChat(other, /Dinner at eight/);
  await other.type(en.chatInput, 'With pleasure');
  await other.press(en.send);
  await one.see('With pleasure');
  const kept = service.control.messages('10001', '10004').slice(-2);
  expect(kept.map(({ from }) => from)).toEqual(['10001', '10004']);
});
