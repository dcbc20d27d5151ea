import { setTimeout as wait } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { PackType } from '../../src/models/chat/enums';
import type { Hands } from './hands';
import { samplePages } from './pages';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

/** What a page must not show before its data have arrived: a zero, or a text that says "nothing here". */
const nothing = /(^|[^\d.,:/])0($|[^\d.,:/])|00:00|\bEmpty\b|^N\/A|^No (?!connection)/i;
/**
 * Texts whose zero is correct, after the name of their page: an empty field, the start of a ruler, and a
 * number that was loaded before.
 */
const correct = ['SendPacket: Value 0', 'EditTaskScreen: 0', 'EmojManagerScreen: Custom Emojis(0)'];

test('no page shows a zero or "nothing" while its request is open or after it has failed', async () => {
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
  expect([...untrue].filter((line) => !correct.includes(line))).toEqual([]);
}, 300_000);

test('the lists of clubs and friends say that they are empty only after the service has sent them', async () => {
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

test('a request that fails right after the network has come back is sent again', async () => {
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

test('a member without chats reads so at once when the connection has been open for a while', async () => {
  const me = await signIn('10016', { system: 'android' });
  await wait(3200); // messages from before the sign-in would have arrived by now
  await me.press(new RegExp(`^${en.myMessage}`));
  const pressed = performance.now();
  await me.see(en.meetMembers);
  expect(performance.now() - pressed).toBeLessThan(2500);
});

test('the amounts that a game proposes do not replace those that the member has typed meanwhile', async () => {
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
  await me.see('10'); // how many members get a share of the money, as the page proposes
  expect(me.read()).toMatch(/^500$/m);
});

test("a club's room shows its greetings only when no other page covers it", async () => {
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
