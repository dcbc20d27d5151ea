import { beforeEach, expect, test } from 'vitest';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

/** Meets every popup of the day, and has a card to give away. */
const daniel = '10013';

freshWorlds();
let client: Client;

beforeEach(async () => {
  client = await openClient();
  await client.signIn(daniel);
  client.stores.appStore.setRoute('App', 'Home');
});

/** The Home tab opens, and is left again. */
async function enter(): Promise<unknown[]> {
  const { StartUpPopups } = await import('../src/screens/home/popups/startUpPopups');
  client.seen.length = 0;
  await new StartUpPopups().run();
  return client.seen.filter(([what]) => what === 'show').map(([, view]) => view);
}

test('one popup after the other, each once a day, and a card once', async () => {
  expect(await enter()).toEqual(['blackCard', 'glamourStar', 'activityPoster']);
  expect(await enter()).toEqual([]);
});

test('what cannot be learnt is left out, and comes the next time', async () => {
  service.control.faults({ path: '/invitation_code/*', status: 500 });
  service.control.faults({ path: '/charismatic_star', status: 500 });
  expect(await enter()).toEqual(['activityPoster']);
  expect(await enter()).toEqual(['blackCard', 'glamourStar']);
});

test('nobody is disturbed on another page: the popups wait until the cards are back', async () => {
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

test('whoever is no member yet hears only of a card', async () => {
  service.control.change(daniel, { flag_check: 1 });
  await client.stores.selfStore.updateUserInfoWithApi();
  expect(await enter()).toEqual(['blackCard']);
});
