import { expect, test, vi } from 'vitest';
import { keyValue } from '../platform/keyValue';
import { installDiskCleanup } from './diskSpace';
import { deleteCachedResponses, persisted } from './persisted';
import { createStores } from './registry';

const signedIn = (id: string) => Object.assign(createStores(), { selfStore: { userInfo: { id } } });

signedIn('7');
const friends = { list: [{ name: 'A', items: [{ user_id: '7' }] }] };

test.each<[string, { get(): Promise<unknown> }, string, unknown]>([
  ['a language', persisted.lang, 'en', 'en'],
  ['a language that the app lacks', persisted.lang, 'undefined', undefined],
  ['a number', persisted.worldChatPlace, '42', 42],
  ['a text in place of a number', persisted.worldChatPlace, 'NaN', undefined],
  ['a negative number', persisted.worldChatPlace, '-1', undefined],
  ['an empty text in place of a number', persisted.worldChatPlace, '', undefined],
  ['a record', persisted.friends, JSON.stringify(friends), friends],
  ['half a record', persisted.friends, '{"list":[{"na', undefined],
  ['a list with an empty entry', persisted.friends, '{"list":[{"name":"A","items":[null]}]}', undefined],
  ['a list where a record should be', persisted.friends, '[]', undefined],
  ['a record without its list', persisted.friends, '{"list":"none"}', undefined],
  ['null in place of a record', persisted.friends, 'null', undefined],
])('reading %s from the phone', async (_, place, stored, expected) => {
  await keyValue.set((place as typeof persisted.lang).key, stored);
  expect(await place.get()).toEqual(expected);
});

test('a value that the phone can’t read counts as missing, and no change overwrites it', async () => {
  const read = vi.spyOn(keyValue, 'get').mockRejectedValue(new Error('Row too big to fit into CursorWindow'));
  const write = vi.spyOn(keyValue, 'set');
  expect(await persisted.payments.get()).toEqual({ list: [] });
  await expect(persisted.payments.change(({ list }) => ({ list }))).rejects.toThrow('Row too big');
  expect(write).not.toHaveBeenCalled();
  for (const spy of [read, write]) spy.mockRestore();
});

test('phones that were set up long ago keep what their members have chosen', async () => {
  signedIn('7');
  await keyValue.set('lookUserlist_7', '2');
  await keyValue.set('lastOffClubTaskId@7@31', '900');
  await keyValue.set('worldCompetitionPraiseNotShowModal7', '1');
  await keyValue.set('freeGameKey@7', '0');
  const { manLooksFor, closedTask, likesEntriesUnasked, hasFreeGame } = persisted;
  const chosen = () =>
    Promise.all(
      [manLooksFor(), closedTask('31'), likesEntriesUnasked(), hasFreeGame()].map((one) => one.get()),
    );
  expect(await chosen()).toEqual(['2', '900', true, false]);
  signedIn('8');
  expect(await chosen()).toEqual([undefined, undefined, false, true]);
});

test('no two values share a place on the phone', () => {
  const keys = Object.entries(persisted).map(([name, place]) => {
    const keyOf = place as unknown as (...of: string[]) => { key: string };
    return typeof place === 'function' ? keyOf(name, '1').key : place.key;
  });
  expect(keys.filter((key, at) => keys.indexOf(key) < at)).toEqual([]);
});

test.each([
  'QuotaExceededError',
  'Error code 10: disk I/O error', // a browser's SQLite
  'database or disk is full (code 13)',
])('a full phone (%s) deletes what can be loaded again, and stores what was chosen', async (words) => {
  installDiskCleanup({ steps: [deleteCachedResponses], tellFull() {} });
  await keyValue.set('apiCache:/ranking', '[]');
  const { set } = keyValue;
  const full = vi.spyOn(keyValue, 'set').mockImplementation(async (key, value) => {
    if ((await keyValue.keys()).some((one) => one.startsWith('apiCache'))) throw new Error(words);
    await set(key, value);
  });
  await persisted.lang.set('en');
  full.mockRestore();
  expect(await persisted.lang.get()).toBe('en');
});

test('changes at the same time are all stored, and one that fails holds up no other', async () => {
  const { lostResponses } = persisted;
  const add = (one: string) => lostResponses.change(({ list }) => ({ list: [...list, one] }));
  const broken = lostResponses.change(() => {
    throw new Error('broken');
  });
  const others = ['a', 'b', 'c'].map(add);
  await expect(broken).rejects.toThrow('broken');
  expect(await lostResponses.get()).toEqual({ list: ['a', 'b', 'c'] });
  await Promise.all(others);
});
