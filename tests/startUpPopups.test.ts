import { beforeEach, expect, test } from 'vitest';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

/** A member who gets every popup of the day, and has a card to give away. */
const daniel = '10013';

freshWorlds();
let client: Client;

beforeEach(async () => {
  client = await openClient();
  await client.signIn(daniel);
  client.stores.appStore.setRoute('App', 'Home');
});

/** Opens the Home tab, and returns the popups that appeared. */
async function enter(): Promise<unknown[]> {
  const { StartUpPopups } = await import('../src/screens/home/popups/startUpPopups');
  client.seen.length = 0;
  await new StartUpPopups().run();
  return client.seen.filter(([what]) => what === 'show').map(([, view]) => view);
}

test('the popups appear one after the other, and only once a day', async () => {
  expect(await enter()).toEqual(['blackCard', 'glamourStar', 'activityPoster']);
  expect(await enter()).toEqual([]);
});

test('a popup whose request fails is left out, and appears the next time', async () => {
  service.control.faults({ path: '/invitation_code/*', status: 500 });
  service.control.faults({ path: '/charismatic_star', status: 500 });
  expect(await enter()).toEqual(['activityPoster']);
  expect(await enter()).toEqual(['blackCard', 'glamourStar']);
});

test('the popups wait while another page or tab is open', async () => {
  const { appStore, homeTabStore } = client.stores;
  appStore.setRoute('App', 'ChatMain');
  const entering = enter();
  await new Promise((done) => setTimeout(done, 300));
  expect(client.seen).toEqual([]);
  homeTabStore.setOutIndex(1);
  appStore.setRoute('App', 'Home');
  expect(client.seen).toEqual([]);
  homeTabStore.setOutIndex(0);
  expect(await entering).toEqual(['blackCard', 'glamourStar', 'activityPoster']);
});

test('an applicant gets only the popup about the card', async () => {
  service.control.change(daniel, { flag_check: 1 });
  await client.stores.selfStore.updateUserInfoWithApi();
  expect(await enter()).toEqual(['blackCard']);
});
