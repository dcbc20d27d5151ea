import { setTimeout as wait } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { PackType } from '../../src/models/chat/enums';
import type { Hands } from './hands';
import { samplePages } from './pages';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

/** A zero of its own, no part of another number or time, and the words for nothing. */
const nothing = /(^|[^\d.,:/])0($|[^\d.,:/])|00:00|\bEmpty\b|^N\/A|^No (?!connection)/i;
/** What nothing comes to that has been typed, where a ruler begins, and what the service had told before. */
const isTrue = ['SendPacket: Value 0', 'EditTaskScreen: 0', 'EmojManagerScreen: Custom Emojis(0)'];

test('while answers are late, and when they fail, no page tells a zero or that there is nothing', async () => {
  const me = await signIn('10001', { system: 'android' });
  let fail = () => {};
  let late: Promise<void> | undefined;
  const lose = () =>
    service.control.faults({ path: '/api/*', status: 500, hold: async () => late, times: 1e9 });
  const untrue = new Set<string>();
  const { appStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const look = async (page: string) => {
    await wait(50);
    for (const line of me.read().split('\n')) if (nothing.test(line)) untrue.add(`${page}: ${line}`);
  };
  lose();
  for (const tab of [en.club, en.discover, en.filingProfile]) {
    await me.press(new RegExp(`^${tab}`));
    await look(tab);
  }
  service.control.noFaults();
  const pages = Object.entries(await samplePages(me)) as Parameters<Hands['open']>[];
  lose();
  for (const page of pages) {
    late = new Promise((resolve) => {
      fail = resolve;
    });
    await me.open(...page);
    await look(page[0]);
    expect(appStore.route?.current).toBe(page[0]);
    fail();
    await look(page[0]);
    await me.back();
  }
  expect([...untrue].filter((line) => !isTrue.includes(line))).toEqual([]);
}, 120_000);

test('nobody is told that he has no clubs or friends before the service has named them', async () => {
  let come = () => {};
  const late = new Promise<void>((resolve) => {
    come = resolve;
  });
  for (const path of ['/users/clubs', '/friends'])
    service.control.faults({ path, hold: () => late, times: 9 });
  const me = await signIn('10001', { system: 'android' });
  await me.press(new RegExp(`^${en.club}`));
  await wait(600); // rows reach the screen half a second after a change
  expect(me.read()).not.toContain(en.notJoinedInAnyClub);
  expect(me.read()).not.toContain(en.createdNow);
  await me.press(new RegExp(`^${en.myMessage}`));
  await me.press(en.friends);
  expect(me.read()).not.toContain(en.noContact.trim());
  come();
  await me.see('Chloe Bennett');
  await me.press(new RegExp(`^${en.club}`));
  await me.see('Old House Society');
});

test('what a network that has only just come back loses is asked for again', async () => {
  const me = await signIn('10001', { system: 'android' });
  const { network, tell } = me.phone;
  const isSaid = (isConnected: boolean) =>
    tell('netInfo.networkStatusDidChange', { type: 'wifi', isConnected, details: {} });
  network.connected = false;
  isSaid(false);
  await me.open('EditSportScreen', { sports: [] });
  await me.see(en.ClickReload.trim());
  const asked = vi.spyOn(network, 'fetch');
  isSaid(true);
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  network.connected = true;
  await me.see('Tennis');
});

test('a member without chats hears so at once when the line has long been there', async () => {
  const me = await signIn('10016', { system: 'android' });
  await wait(3200); // what had waited for the member would have come by now
  await me.press(new RegExp(`^${en.myMessage}`));
  const pressed = performance.now();
  await me.see(en.meetMembers);
  expect(performance.now() - pressed).toBeLessThan(2500);
});

test('the sums that a game proposes, when they come late, replace none that the member has typed', async () => {
  const me = await signIn('10001', { system: 'android' });
  const { selfStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const clubId = await me.until('a club', () => selfStore.createClubList[0]?.id);
  let come = () => {};
  const late = new Promise<void>((resolve) => {
    come = resolve;
  });
  service.control.faults({ path: '/clubs/info', hold: () => late });
  await me.open('SendPacket', { type: PackType.Adventure, clubId, adventureType: 1, content: 'Sing', id: 1 });
  await me.type(en.totalMoney, '500');
  come();
  await me.see('10'); // the shares
  expect(me.read()).toMatch(/^500$/m);
});

test('a room that lies below other pages offers nothing until the member comes to it', async () => {
  const me = await signIn('10022', { system: 'android' });
  const { selfStore } = me.phone.exported<typeof CreateStores>('createStores')();
  const clubId = await me.until('a club', () => selfStore.createClubList[0]?.id);
  const greeting = new RegExp(`${en.giftFromCorvida}|${en.thereIsDailyMissionInTheClub}`);
  await me.open('ClubSetSecretaryMoneyScreen', { type: 'new', clubId, secretaries: ['10012'] });
  await me.press(en.appoint);
  await me.see(en.secretaryTask);
  await wait(1000);
  expect(me.read()).not.toMatch(greeting);
  await me.back();
  await me.back();
  await me.see(greeting);
});
