import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import type { playVoice } from '../../src/services/chat/playVoice';
import { type Hands, nameOf } from './hands';
import { pathOf } from './native/files';
import { freshWorlds, isHome, service, signIn, systems } from './world';

freshWorlds();

const [me, friend] = ['10001', '10003'];
/** The service's types of messages. */
const [picture, voice, film] = [2, 4, 6];

async function openChat(hands: Hands): Promise<void> {
  hands.open('ChatMain', { userId: friend });
  await hands.see('Grace Whitfield');
}

const sent = (since: number) =>
  service.control
    .messages(me, friend)
    .slice(since)
    .map(({ type }) => type);

test.each(systems)('%s: a picture and a voice message reach the other member', async (system) => {
  const hands = await signIn(me, { system });
  const { length } = service.control.messages(me, friend);
  await openChat(hands);
  hands.phone.takePicture(1200, 900);
  await hands.press(en.chatMore);
  await hands.press(en.photo);
  await expect.poll(() => sent(length)).toEqual([picture]);
  await hands.press(en.chatVoice);
  await hands.press(en.holdToTalk, 1800);
  await expect.poll(() => sent(length)).toEqual([picture, voice]);
});

test.each(systems)(
  '%s: saving a photo to the album deletes the copy that was made for it',
  async (system) => {
    const hands = await signIn(me, { system });
    const { album, window } = hands.phone;
    await hands.open('Avatar');
    await hands.settled();
    await hands.tap(hands.at(window.size.width / 2, window.size.height / 2)!, 800);
    await hands.press(en.savePhoto);
    await hands.see(en.savePhotoSucceeded);
    expect(album.map((copy) => existsSync(pathOf(copy)))).toEqual([false]);
  },
);

test('a photo is offered again in its chat when Android ended the app to make room for the camera', async () => {
  const hands = await signIn(me, { system: 'android' });
  const { length } = service.control.messages(me, friend);
  await openChat(hands);
  hands.phone.takePicture(1200, 900);
  hands.phone.isShortOfMemory = true;
  await hands.press(en.chatMore);
  await hands.press(en.camera);
  await hands.until('The photo', () => hands.phone.lostPhoto !== undefined);
  hands.phone.start();
  await hands.until('The start page', () => isHome(hands));
  await hands.open('ChatMain', { userId: friend });
  await hands.press(en.send);
  await expect.poll(() => sent(length)).toEqual([picture]);
});

test('a recording that fails because another app uses the microphone leaves the loudspeaker on', async () => {
  const hands = await signIn(me, { system: 'ios' });
  const { length } = service.control.messages(me, friend);
  await openChat(hands);
  hands.phone.sound.isTaken = true;
  await hands.press(en.chatVoice);
  await hands.press(en.holdToTalk, 500);
  expect(hands.phone.sound.mayRecord).toBe(false);
  expect(sent(length)).toEqual([]);
});

test.each(systems)('%s: a film is sent without the location where it was made', async (system) => {
  const hands = await signIn(me, { system });
  const { length } = service.control.messages(me, friend);
  const { album, home } = hands.phone;
  const place = '+31.2304+121.4737/';
  album.push(join(home, 'at-home.mp4'));
  writeFileSync(album[0], `\0\0\0\x0cmdat----\0\0\0\x22moov\0\0\0\x1audta${place}`);
  await openChat(hands);
  await hands.press(en.chatMore);
  await hands.press(en.photo);
  await expect.poll(() => sent(length)).toEqual([film]);
  const kept = readdirSync(home, { recursive: true, encoding: 'utf8' }).filter((file) =>
    file.endsWith('.mp4'),
  );
  const telling = kept.filter((file) => readFileSync(join(home, file), 'latin1').includes(place));
  expect([kept.length > 1, telling]).toEqual([true, ['at-home.mp4']]);
});

test('a film whose compression stops because the app is in the background is sent when the member returns', async () => {
  const hands = await signIn(me, { system: 'ios' });
  const { length } = service.control.messages(me, friend);
  const { phone } = hands;
  phone.album.push('tests/long.mp4');
  const { encode } = phone;
  phone.encode = async () => {
    phone.encode = encode;
    phone.cover(true);
    throw new Error('Operation Interrupted');
  };
  await openChat(hands);
  await hands.press(en.chatMore);
  await hands.press(en.photo);
  await hands.until('The interruption', () => phone.encode === encode);
  await wait(300);
  expect(sent(length)).toEqual([]);
  phone.cover(false);
  await expect.poll(() => sent(length)).toEqual([film]);
});

test('only the first 15 seconds of a longer film are posted', async () => {
  const hands = await signIn(me, { system: 'android' });
  const { album, home } = hands.phone;
  album.push('tests/long.mp4');
  hands.open('WorldWallScreen');
  await hands.press(en.postMoment);
  await hands.press(en.chooseVideo);
  await hands.press(en.onlySend);
  await hands.press(en.gotIt);
  await hands.press(en.saySomething);
  const films = readdirSync(home, { recursive: true, encoding: 'utf8' }).filter((name) => /mp4$/.test(name));
  const lengths = films.map((name) => {
    const film = readFileSync(join(home, name));
    return film.readUInt32BE(film.indexOf('mvhd') + 20);
  });
  expect(lengths).toEqual([15_000]);
});

test.each(systems)('%s: a member who refused the microphone reads where to allow it', async (system) => {
  const hands = await signIn(me, { system });
  const { length } = service.control.messages(me, friend);
  await openChat(hands);
  hands.phone.consents.refuses.add('microphone');
  await hands.press(en.chatVoice);
  await hands.press(en.holdToTalk, 500);
  await hands.see(en.permissionDenied);
  expect(sent(length)).toEqual([]);
});

test('a member who allowed the microphone only once is asked again for the next voice message', async () => {
  const hands = await signIn(me, { system: 'android' });
  const { length } = service.control.messages(me, friend);
  await openChat(hands);
  await hands.press(en.chatVoice);
  await hands.press(en.holdToTalk, 1800);
  await expect.poll(() => sent(length)).toEqual([voice]);
  hands.phone.consents.end('microphone');
  await hands.press(en.holdToTalk, 1800);
  await expect.poll(() => sent(length)).toEqual([voice, voice]);
});

test('a voice message that was stopped while it loaded plays at the next tap', async () => {
  const hands = await signIn(me, { system: 'android' });
  await openChat(hands);
  const play = hands.phone.exported<typeof playVoice>('playVoice');
  const answers: ServerResponse[] = [];
  const slow = createServer((_, answer) => answers.push(answer)).listen(0, '127.0.0.1');
  await once(slow, 'listening');
  const url = `http://127.0.0.1:${(slow.address() as AddressInfo).port}/voice.aac`;

  const stopped = play({ url, duration: 3 });
  await expect.poll(() => answers.length).toBe(1);
  stopped.stop();
  expect(await stopped.ended).toBe(false);
  const next = play({ url, duration: 3 });
  await expect.poll(() => answers.length).toBe(2);
  answers[1].end('a sound');
  expect(await next.ended).toBe(true);
  slow.close();
});

test.each(systems)('%s: a film can be recorded after switching to the other camera', async (system) => {
  const hands = await signIn(me, { system });
  hands.open('ClubRequestVideoScreen', { clubID: '1' });
  await hands.press(en.takeVideoText);
  await hands.press(en.switchCamera);
  await hands.press(en.takeVideoText);
  await hands.see(en.submitVideo);
});

test('the photos of the album keep the right numbers when one is added, so that a tap opens the right one', async () => {
  const hands = await signIn(me, { system: 'android' });
  const numbers = () =>
    hands
      .controls()
      .map(nameOf)
      .filter((name) => name.startsWith(`${en.photo1} `))
      .sort();
  await hands.open('AlbumScreen', { type: 'edit' });
  await expect.poll(numbers).toEqual(['Photo 1', 'Photo 2', 'Photo 3']);
  hands.phone.takePicture(1200, 900);
  await hands.press(en.chooseFromAlbum);
  await hands.press(en.chooseFromAlbum);
  await expect.poll(numbers).toEqual(['Photo 1', 'Photo 2', 'Photo 3', 'Photo 4']);
});
