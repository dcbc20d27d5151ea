import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import type { Stores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { oddity } from '../odd/oddities';
import { nameOf } from './hands';
import { freshWorlds, service, signIn } from './world';

/**
 * How many malformed events a test sends: with `npm run storm`, many more. The title of a failed test
 * contains the seed with which the test can be repeated.
 */
const count = Number(process.env.ODDITIES ?? 150);
const seed = Number(process.env.SEED ?? 1);
const leo = '10001';

/** Finds the pages in a `routes.ts` that take no parameters, or only an id. */
const declared = /^ {2}(\w+): (undefined|\{ (userId|user_id|clubId|clubID|partyId): [^;]+ \});$/gm;
const pages = readdirSync('src/screens', { recursive: true, encoding: 'utf8' })
  .filter((file) => /^(?!debug|registration|shell|signin).*routes\.ts$/.test(file))
  .flatMap((file) => [...readFileSync(join('src/screens', file), 'utf8').matchAll(declared)])
  .map(([, name]) => name as 'ChatMain');

freshWorlds();

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Removes all objects from the first row of every list: its member, its picture, its gift. */
function withoutObjects(value: unknown): unknown {
  if (Array.isArray(value))
    return value.map((row, at) => (at || !isRecord(row) ? withoutObjects(row) : plain(row)));
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, inside]) => [name, withoutObjects(inside)]));
}
const plain = (row: object) =>
  Object.fromEntries(Object.entries(row).filter(([, value]) => typeof value !== 'object'));

/** Replaces all values of one kind in a response by an object. */
const recordsFor = (isMeant: (value: unknown) => boolean) =>
  function change(value: unknown): unknown {
    if (isMeant(value)) return { odd: 1 };
    if (Array.isArray(value)) return value.map(change);
    if (!isRecord(value)) return value;
    return Object.fromEntries(Object.entries(value).map(([name, inside]) => [name, change(inside)]));
  };
const damages = [withoutObjects, recordsFor((value) => typeof value === 'string'), recordsFor(Array.isArray)];

test(`every page opens though its response lacks objects or has others in place of texts and lists (seed ${seed})`, async () => {
  const me = await signIn(leo, { system: 'android' });
  const { phone } = me;
  const stores = phone.exported<() => Stores>('createStores')();
  const club = await me.until('The own club', () => stores.selfStore.createClubList[0]?.id);
  const party = await me.until('A party', () => stores.partyChatStore.partyChatInfoList[0]?.id);
  const told = { userId: '10002', user_id: '10002', userID: '10002' };
  const ofPlace = { clubId: club, clubID: club, partyId: party, type: 0 };
  const lost: string[] = [];
  const all = [...pages, 'RankTab', 'HomePage', 'ClubDetailScreen', 'MyTaskScreen'] as 'ChatMain'[];
  for (const [at, page] of all.entries()) {
    const damage = damages[(at + seed) % damages.length];
    phone.network.spoil = (text) => JSON.stringify(damage(JSON.parse(text)));
    await me.open(page, { ...told, ...ofPlace } as never);
    await wait(300);
    if (me.read().includes(en.pageNotShown)) lost.push(page);
  }
  phone.complaints.length = 0; // the app left out and logged rows that it could not render
  expect(lost).toEqual([]);
}, 300_000);

test(`all tabs, chats and rooms work after ${count} malformed events and responses (seed ${seed})`, async () => {
  const me = await signIn(leo, { system: 'android' });
  const { phone } = me;
  const stores = phone.exported<() => Stores>('createStores')();
  const club = await me.until('The own club', () => stores.selfStore.createClubList[0]?.id);
  const party = await me.until('A party', () => stores.partyChatStore.partyChatInfoList[0]?.id);
  const odd = oddity(seed, { club, party });

  const told = { userId: '10002', user_id: '10002', clubId: club, clubID: club, partyId: party };
  phone.network.spoil = odd.spoilText;
  for (let sent = 0; sent < count; sent++) {
    const { event, data } = odd.event();
    service.control.event({ to: leo, event, data, raw: true });
    if (sent % 3 === 0) await me.open(odd.pick(pages), told);
    await me.until('Anything on the screen', () => me.controls().length > 0 || me.read());
  }
  phone.network.spoil = undefined;
  phone.complaints.length = 0; // the app left out and logged what it could not render

  phone.start();
  /** Presses a control, and before that closes all dialogs and pages that cover it. */
  const press = async (name: RegExp) => {
    await wait(500);
    for (let tries = 0; tries < 200; tries++) {
      const controls = me.controls();
      const [first] = controls;
      const meant = controls.findLast((view) => name.test(nameOf(view)));
      if (meant && me.canTouch(meant)) return me.tap(meant);
      if (!meant && first) {
        // A dialog that "Back" doesn't close has a button that closes it.
        const before = me.read();
        await me.back();
        await wait(100);
        if (me.read() === before && me.canTouch(first)) await me.tap(first);
      }
      await wait(300);
    }
    return me.press(name); // throws an error that names what is on the screen
  };
  for (const tab of [en.myMessage, en.club, en.discover, en.filingProfile, en.homeTab])
    await press(new RegExp(`^${tab}`));
  const send = new RegExp(`^${en.send}$`);
  const says = async (room: string) => {
    await press(new RegExp(`^${en.chatInput}$`));
    phone.keyboard.write(`Still in ${room}`);
    await press(send);
    if (room === 'World Chat') await press(send); // confirms the price
    await me.until(`Still in ${room}`, () => {
      const [first, ...others] = me.controls();
      if (first && !others.length) me.tap(first); // closes an explanation that covers the page
      return me.read().includes(`Still in ${room}`);
    });
  };
  await me.open('ChatMain', { userId: '10002' });
  await says('a chat');
  await me.open('ClubMainScreen', { type: 'self', club: { clubId: club } });
  await says('the club');
  await me.open('PartyChat', { partyId: party });
  await says('an event');
  await me.open('WorldChat');
  await says('World Chat');
  phone.complaints.length = 0; // the app logs malformed events, also late ones
}, 1_800_000);
