import { beforeEach, expect, test, vi } from 'vitest';
import { reddotApi } from '../../api/reddotApi';
import { createStores } from '../../core/registry';
import { keyValue } from '../../platform/keyValue';
import { SelfStore } from '../../stores/shell/SelfStore';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ReddotType } from './ReddotType';
import { reddotCacheManager } from './reddotCacheManager';

let now = 1_700_000_000_000;
const asked = vi.spyOn(reddotApi, 'getReddot');
vi.spyOn(TimeUtils, 'now').mockImplementation(() => now);

beforeEach(() => {
  now += 60_000;
  asked.mockReset().mockImplementation(async () => ({
    apiServerTime: String(now),
    guess_switchs: { is_off: 1 },
    give_vip_card: { list: 'damaged' },
    message_center: { created_at: 5 },
  }));
  const selfStore = Object.assign(new SelfStore(), { userInfo: { id: '7', flag_check: 2 } });
  const appStore = { mobileInfo: { id: 'phone' } };
  Object.assign(createStores(), { selfStore, appStore });
});

const { WorldCompetition } = ReddotType;
test.each([
  ['a member', { flag_check: 2 }, undefined, true],
  ['a guest', { flag_check: 0, flag_tourist_new: 1 }, undefined, true],
  ['an applicant', { flag_check: 1 }, undefined, false],
  ['an applicant, about the competition', { flag_check: 1 }, WorldCompetition, true],
  ['nobody', undefined, undefined, false],
  ['nobody, about the competition', undefined, WorldCompetition, false],
])('whether news are requested for %s', async (_, userInfo, type, asks) => {
  Object.assign(createStores().selfStore, { userInfo: userInfo && { id: '7', ...userInfo } });
  await reddotCacheManager.apiSync(type);
  expect(asked).toHaveBeenCalledTimes(asks ? 1 : 0);
});

test('all news are requested at most once in a second, those of one kind always', async () => {
  await reddotCacheManager.apiSync();
  now += 999;
  await reddotCacheManager.apiSync();
  expect(asked).toHaveBeenCalledTimes(1);
  await reddotCacheManager.apiSync(WorldCompetition);
  now += 1;
  await reddotCacheManager.apiSync();
  expect(asked).toHaveBeenCalledTimes(3);
});

test('a damaged record or report affects no other kind of news', async () => {
  await keyValue.set('reddot_guessSwitchs', '{"is_off"');
  await keyValue.set('reddot_giveVipCard@7', '{"list":["a"]}');
  await reddotCacheManager.initCacheMap();
  expect(reddotCacheManager.getCache(ReddotType.GuessSwitchs)).toBeNull();
  await reddotCacheManager.apiSync();
  expect(reddotCacheManager.getCache(ReddotType.GuessSwitchs)).toEqual({ is_off: 1, updateTime: now });
  expect(reddotCacheManager.getCache(ReddotType.GiveVipCard)).toEqual({ list: ['a'] });
});
