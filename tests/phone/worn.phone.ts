import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import type { System } from './phone';
import { freshWorlds, service, signIn, systems } from './world';

freshWorlds();

const [leo, friend, other] = ['10001', '10002', '10003'];
const hours = 3600_000;

test.each<[System, string, (file: Buffer) => Buffer]>([
  ['android', 'are no database any more', () => Buffer.from('what a broken phone has left of it'.repeat(99))],
  ['ios', 'are damaged where they are read later', (file) => file.fill('broken', 4096)],
])('%s: chats that %s are kept aside, and a new database takes their place', async (system, _, damage) => {
  const me = await signIn(leo, { system });
  const file = join(me.phone.home, 'SQLite', 'corvida_data.db');
  me.phone.end();
  const damaged = damage(readFileSync(file));
  writeFileSync(file, damaged);
  service.control.message(friend, { to: leo, text: 'Are you there?' });
  me.phone.start();
  await me.see(en.chatsLost);
  await me.press(en.onlyConfirm);
  await me.press(new RegExp(`^${en.myMessage}`));
  await me.see('Are you there?');
  expect(readFileSync(file).equals(damaged)).toBe(true);
});

test.each(systems)(
  '%s: a message that a full phone can not store stays in its field, and the member reads why',
  async (system) => {
    const me = await signIn(leo, { system });
    await me.open('ChatMain', { userId: friend });
    me.phone.isFull = true;
    const long = 'A long story. '.repeat(999);
    await me.type(en.chatInput, long);
    await me.press(en.send);
    await me.see(en.storageFull);
    await me.see(long);
    me.phone.isFull = false;
    await wait(500); // without this pause, the next press would count as a double tap
    await me.press(en.send);
    await me.until('The message', () =>
      service.control.messages(leo, friend).some(({ text }) => text === long),
    );
  },
);

test.each(systems)(
  '%s: another member can sign in on a phone that is too full to delete anything',
  async (system) => {
    const me = await signIn(leo, { system });
    me.phone.isFull = true;
    await me.open('SetInfoScreen');
    await me.press(en.logout);
    const { mobile, password = '' } = service.control.members().find(({ id }) => id === friend)!;
    await me.press(en.pwdLogin);
    await me.type(en.phoneNumber, mobile);
    await me.type(en.passWord, password);
    await me.press(en.login);
    await me.press(new RegExp(`^${en.myMessage}`));
    await me.press(en.myFriends);
    await me.see('Leo Marchetti');
  },
);

test("messages and calls arrive though the phone's clock was changed while the app runs", async () => {
  const me = await signIn(leo, { system: 'android' });
  const caller = await signIn(other, { system: 'ios' });
  await me.open('ChatMain', { userId: other });
  await caller.open('ChatMain', { userId: leo });
  me.phone.clockAhead = 5 * hours;
  await caller.type(en.chatInput, 'What time is it?');
  await caller.press(en.send);
  await me.see('What time is it?');
  await me.type(en.chatInput, 'No idea');
  await me.press(en.send);
  await caller.see('No idea');

  me.phone.clockAhead = -5 * hours;
  await wait(500); // without this pause, the next tap would count as a double tap on "Send"
  await caller.press(en.chatMore);
  await caller.press(en.realTimeVideo);
  await me.press(en.answer);
  await me.press(en.hangUp);
  await caller.until('The call to end', () => !caller.read().includes(en.hangUp));
});
