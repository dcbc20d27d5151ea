import { beforeEach, expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { destination } from './pushTypes';

beforeEach(() => {
  const nothing = () => {};
  Object.assign(createStores(), {
    renderStore: { setChatIndex: nothing, setPartyTabIndex: nothing },
    selfStore: {
      waitForClubs: async () => {},
      localMergeFriendList: async () => {},
      getClubInfoAndType: (id: string) => (id === '7' ? { type: 'self', club: { clubId: '7' } } : undefined),
    },
  });
});

test.each([
  [6, null, 'Message', undefined],
  [10, '{"id":"42"}', 'HomePage', { userID: '42' }],
  [10, null, undefined, undefined],
  [10, '"a text"', undefined, undefined],
  [97, '{"id":"3"}', 'AnimalsGameDailyScreen', { id: '3' }],
  [112, '{"club_id":"7"}', 'ClubMainScreen', { type: 'self', club: { clubId: '7' } }],
  [112, '{"club_id":"8"}', 'Club', undefined],
  [2, null, undefined, undefined],
])('push %i with %s opens %s', async (type, content, to, params) => {
  const page = await destination(type, content);
  expect(page?.to).toBe(to);
  expect(page?.params).toEqual(params);
});

test("a push about a club waits for the member's clubs, which a slow line brings after the first page", async () => {
  const { selfStore } = createStores();
  let isLoaded = false;
  Object.assign(selfStore, {
    getClubInfoAndType: (clubId: string) => (isLoaded ? { type: 'other', club: { clubId } } : undefined),
    waitForClubs: async () => {
      isLoaded = true;
    },
  });
  expect((await destination(112, '{"club_id":"7"}'))?.to).toBe('ClubMainScreen');
});
