import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import type { Hands } from './hands';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('an Android phone calls an iPhone: both see each other until one hangs up', async () => {
  const one = await signIn('10001', { system: 'android' });
  const other = await signIn('10003', { system: 'ios' });
  await one.open('ChatMain', { userId: '10003' });
  await one.press(en.chatMore);
  await one.press(en.realTimeVideo);
  await other.see(en.invitesYouToVideoCall);
  for (const { phone } of [one, other]) expect(phone.sound.heard.size).toBe(1);
  expect(one.phone.sound.findsHeadset).toBe(true);
  await other.press(en.answer);
  const faces = ({ seen }: Hands) => seen().filter(({ name }) => name === 'RTCVideoView').length;
  await one.press(en.turnOnCamera);
  for (const phone of [one, other]) await phone.until('Both faces', () => faces(phone) === 2);
  for (const { phone } of [one, other]) expect(phone.sound.heard.size).toBe(0);

  // A phone closes the camera of an app in the background: the other member must not see a frozen picture.
  one.phone.cover(true);
  await other.until('The own face alone', () => faces(other) === 1);
  one.phone.cover(false);
  for (const phone of [one, other]) await phone.until('Both faces', () => faces(phone) === 2);

  await other.press(en.hangUp);
  await one.until('The call to end', () => !one.read().includes(en.hangUp));
});

test('an iPhone that is used for a phone call shows who calls, though it can play no ringtone', async () => {
  const one = await signIn('10001', { system: 'android' });
  const other = await signIn('10003', { system: 'ios' });
  other.phone.sound.isTaken = true;
  await one.open('ChatMain', { userId: '10003' });
  await one.press(en.chatMore);
  await one.press(en.realTimeVideo);
  await other.see(en.invitesYouToVideoCall);
});
