import { expect, test, vi } from 'vitest';
import { keyValue } from '../platform/keyValue';
import { installRoom } from './fullStore';
import { forgetAnswers, kept } from './kept';
import { createStores } from './registry';

const signedIn = (id: string) => Object.assign(createStores(), { selfStore: { userInfo: { id } } });

signedIn('7');
const friends = { list: [{ name: 'A', items: [{ user_id: '7' }] }] };

test.each<[string, { get(): Promise<unknown> }, string, unknown]>([
  ['a language', kept.lang, 'en', 'en'],
  ['a language that nobody speaks', kept.lang, 'undefined', undefined],
  ['a place', kept.worldChatPlace, '42', 42],
  ['a place that is no number', kept.worldChatPlace, 'NaN', undefined],
  ['a place before the first', kept.worldChatPlace, '-1', undefined],
  ['an empty place', kept.worldChatPlace, '', undefined],
  ['a record', kept.friends, JSON.stringify(friends), friends],
  ['half a record', kept.friends, '{"list":[{"na', undefined],
  ['a list with a hole', kept.friends, '{"list":[{"name":"A","items":[null]}]}', undefined],
  ['a list where a record should be', kept.friends, '[]', undefined],
  ['a record without its list', kept.friends, '{"list":"none"}', undefined],
  ['no record', kept.friends, 'null', undefined],
])('%s', async (_, place, stored, expected) => {
  await keyValue.set((place as typeof kept.lang).key, stored);
  expect(await place.get()).toEqual(expected);
});

test('a value that the phone can’t read counts as missing, and no change overwrites it', async () => {
  const read = vi.spyOn(keyValue, 'get').mockRejectedValue(new Error('Row too big to fit into CursorWindow'));
  const write = vi.spyOn(keyValue, 'set');
  expect(await kept.payments.get()).toEqual({ list: [] });
  await expect(kept.payments.change(({ list }) => ({ list }))).rejects.toThrow('Row too big');
  expect(write).not.toHaveBeenCalled();
  for (const spy of [read, write]) spy.mockRestore();
});

test('phones that were set up long ago keep what their members have chosen', async () => {
  signedIn('7');
  await keyValue.set('lookUserlist_7', '2');
  await keyValue.set('lastOffClubTaskId@7@31', '900');
  await keyValue.set('worldCompetitionPraiseNotShowModal7', '1');
  await keyValue.set('freeGameKey@7', '0');
  const { manLooksFor, closedTask, likesEntriesUnasked, hasFreeGame } = kept;
  const chosen = () =>
    Promise.all(
      [manLooksFor(), closedTask('31'), likesEntriesUnasked(), hasFreeGame()].map((one) => one.get()),
    );
  expect(await chosen()).toEqual(['2', '900', true, false]);
  signedIn('8');
  expect(await chosen()).toEqual([undefined, undefined, false, true]);
});

test.each([
  'QuotaExceededError',
  'Error code 10: disk I/O error', // a browser's SQLite
  'database or disk is full (code 13)',
])('a full phone (%s) deletes what can be loaded again, and stores what was chosen', async (words) => {
  installRoom({ ways: [forgetAnswers], tell() {} });
  await keyValue.set('apiCache:/ranking', '[]');
  const { set } = keyValue;
  const full = vi.spyOn(keyValue, 'set').mockImplementation(async (key, value) => {
    if ((await keyValue.keys()).some((one) => one.startsWith('apiCache'))) throw new Error(words);
    await set(key, value);
  });
  await kept.lang.set('en');
  full.mockRestore();
  expect(await kept.lang.get()).toBe('en');
});

test('changes at the same time are all stored, and one that fails holds up no other', async () => {
  const { lostAnswers } = kept;
  const add = (one: string) => lostAnswers.change(({ list }) => ({ list: [...list, one] }));
  const broken = lostAnswers.change(() => {
    throw new Error('broken');
  });
  const others = ['a', 'b', 'c'].map(add);
  await expect(broken).rejects.toThrow('broken');
  expect(await lostAnswers.get()).toEqual({ list: ['a', 'b', 'c'] });
  await Promise.all(others);
});
