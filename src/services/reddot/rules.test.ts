import { beforeEach, expect, test } from 'vitest';
import { createStores, type Stores } from '../../core/registry';
import { GiftDot } from '../../stores/shell/RedDotStore';
import { SelfStore } from '../../stores/shell/SelfStore';
import { ReddotType } from './ReddotType';
import { kinds } from './rules';
import type { Report } from './types';

const { Gift, IntroduceReward, MessageCenter, NewParty, NewClub, RankingChampion, NewWorldMoment } =
  ReddotType;
const { CharismaticStar, GuessSwitchs, WorldCompetition, GuessGetDiamond, GiveVipCard, Lifestyle } =
  ReddotType;

/** What the rules did to the stores, in their order. */
let done: unknown[][];
const recorder = (fields: object = {}) =>
  new Proxy(fields as Record<string, unknown>, {
    get: (own, name: string) => own[name] ?? ((...values: unknown[]) => void done.push([name, ...values])),
  });

beforeEach(() => {
  done = [];
  const stores = createStores() as unknown as Record<keyof Stores, unknown>;
  for (const name of [
    'appStore',
    'bubbleStore',
    'redDotStore',
    'worldActivityStore',
    'worldWallStore',
  ] as const)
    stores[name] = recorder();
  stores.selfStore = Object.assign(new SelfStore(), { userInfo: { id: '7', flag_check: 2 } });
});

const now = 100_000;
const gifts = (...list: [id: number, created_at: number, isNew?: boolean][]) => ({
  list: list.map(([id, created_at, isNew]) => ({ id, created_at, ...(isNew !== undefined && { isNew }) })),
});
const parties = (created_at: number, ...owners: [id: number, user_id: number][]) => ({
  created_at,
  list: owners.map(([id, user_id]) => ({ id, user_id })),
});
const post = (id: number, created_at: number, author: number) => ({
  id,
  created_at,
  user: { id: author, avatar: 'a.png' },
});
const light = ['setGiftBubble', GiftDot.Both, true];
const dark = ['setGiftBubble', GiftDot.Both, false];
/** Expected when the rule must store the report unchanged. */
const same = Symbol('same');
const nothing = undefined;

interface Case {
  kind: ReddotType;
  what: string;
  before?: Report;
  report: Report;
  extra?: unknown;
  after: Report | typeof same;
  does?: unknown[][];
}

test.each<Case>([
  // The first report lights no badge: counting starts there.
  { kind: Gift, what: 'first', report: gifts([1, 50]), after: gifts([1, 50, false]) },
  {
    kind: Gift,
    what: 'one came, one went, one was seen and is still listed',
    before: { ...gifts([1, 50, false], [2, 60, true]), updateTime: 70_000 },
    report: gifts([1, 50], [3, 80], [4, 65]),
    after: gifts([1, 50, false], [3, 80, true]),
    does: [light],
  },
  {
    kind: Gift,
    what: 'the last one went',
    before: { ...gifts([1, 50, true]), updateTime: 70_000 },
    report: gifts([4, 65]),
    after: gifts(),
    does: [dark],
  },
  {
    kind: Gift,
    what: 'announced before any list',
    report: { id: 9 },
    extra: 'add',
    after: gifts([9, now / 1000, true]),
    does: [light],
  },
  {
    kind: Gift,
    what: 'taken back',
    before: gifts([9, 50, true], [8, 50, true]),
    report: { id: '9' },
    extra: 'remove',
    after: gifts([8, 50, true]),
  },

  {
    kind: IntroduceReward,
    what: 'first',
    report: { is_introduce: 0, num: 2 },
    after: same,
    does: [['setIntroduceReward', { is_introduce: 0, num: 2 }]],
  },

  { kind: MessageCenter, what: 'first, asked for', report: { created_at: 5 }, extra: true, after: same },
  {
    kind: MessageCenter,
    what: 'the first notice ever, as it comes',
    report: { created_at: 5 },
    after: same,
    does: [['setNotificationNum']],
  },
  {
    kind: MessageCenter,
    what: 'newer, the numbers as texts',
    before: { created_at: '9' },
    report: { created_at: '10' },
    after: same,
    does: [['setNotificationNum']],
  },
  {
    kind: MessageCenter,
    what: 'the same again',
    before: { created_at: 9 },
    report: { created_at: 9 },
    after: nothing,
  },

  {
    kind: NewParty,
    what: 'first, one my own',
    report: parties(5, [1, 7], [2, 8]),
    after: parties(5, [2, 8]),
  },
  {
    kind: NewParty,
    what: 'two came, one went',
    before: parties(5, [2, 8], [3, 8]),
    report: parties(6, [3, 8], [4, 9], [5, 9]),
    after: same,
    does: [['setNewPartyNum', 2, 1]],
  },
  {
    kind: NewParty,
    what: 'only my own are left',
    before: parties(5, [2, 8]),
    report: parties(6, [4, 7]),
    after: parties(6),
    does: [['setNewPartyNum', 0, 1]],
  },
  { kind: NewParty, what: 'nothing newer', before: parties(5, [2, 8]), report: parties(5), after: nothing },

  { kind: NewClub, what: 'first', report: { club_id: 1, created_at: 5 }, after: same },
  {
    kind: NewClub,
    what: 'the same again',
    before: { club_id: 1, created_at: 5 },
    report: { club_id: '1', created_at: 9 },
    after: nothing,
  },
  {
    kind: NewClub,
    what: 'the newest one has gone',
    before: { club_id: 1, created_at: 5 },
    report: { club_id: 2, created_at: 4 },
    after: same,
    does: [['notifyNewClubChange', { club_id: 2, created_at: 4 }, true]],
  },

  ...[RankingChampion, CharismaticStar].flatMap((kind) => [
    { kind, what: 'first', report: { created_at: 5 }, after: same } as const,
    { kind, what: 'newer', before: { created_at: 5 }, report: { created_at: 6 }, after: same } as const,
    { kind, what: 'older', before: { created_at: 5 }, report: { created_at: 4 }, after: nothing } as const,
  ]),

  { kind: NewWorldMoment, what: 'first', report: post(1, 5, 8), after: same },
  {
    kind: NewWorldMoment,
    what: 'somebody wrote',
    before: post(1, 5, 8),
    report: post(2, 6, 9),
    after: same,
    does: [
      ['replaceLastWorldWallAvatarAndUserId', '9', 'a.png'],
      ['setNewLabel', true],
      ['cacheWorldWallImages', 0],
    ],
  },
  { kind: NewWorldMoment, what: 'I wrote', before: post(1, 5, 8), report: post(2, 6, 7), after: same },
  { kind: NewWorldMoment, what: 'an old one', before: post(2, 6, 8), report: post(1, 5, 8), after: nothing },

  { kind: GuessSwitchs, what: 'always', before: { is_off: 0 }, report: { is_off: 1 }, after: same },

  {
    kind: WorldCompetition,
    what: 'a whole record without a champion',
    before: { id: 1, master: 'Ann', status: 1, my_submit_status: 2 },
    report: { id: 1, status: -1 },
    extra: true,
    after: { id: 1, master: null, status: -1, my_submit_status: 2 },
    does: [['setCompetition', { id: 1, master: null, status: -1, my_submit_status: 2 }]],
  },
  {
    kind: WorldCompetition,
    what: 'a new one, which I have not entered',
    before: { id: 1, master: null, status: -1, my_submit_status: 2 },
    report: { id: 2, status: 1 },
    extra: true,
    after: { id: 2, master: null, status: 1, my_submit_status: 0 },
    does: [['setCompetition', { id: 2, master: null, status: 1, my_submit_status: 0 }]],
  },
  {
    kind: WorldCompetition,
    what: 'a partial report: I have entered',
    before: { id: 1, master: 'Ann' },
    report: { my_submit_status: 1 },
    after: { id: 1, master: 'Ann', my_submit_status: 1, created_at: now / 1000 },
    does: [['setCompetition', { id: 1, master: 'Ann', my_submit_status: 1, created_at: now / 1000 }]],
  },
  {
    kind: WorldCompetition,
    what: 'a partial report before a whole one',
    report: { master: 'Ann' },
    after: nothing,
  },

  {
    kind: GuessGetDiamond,
    what: 'first',
    report: { diamond: 30 },
    after: same,
    does: [['setAnimalGameDiamond', 30]],
  },

  { kind: GiveVipCard, what: 'first', report: { list: ['a'] }, after: same },
  {
    kind: GiveVipCard,
    what: 'one came, one went',
    before: { list: ['a', 'b'] },
    report: { list: ['b', 'c'] },
    after: same,
    does: [['notifyGiveVipCardChange', 1, 1]],
  },

  { kind: Lifestyle, what: 'first', report: { id: 1, created_at: 5 }, after: same },
  {
    kind: Lifestyle,
    what: 'a newer one',
    before: { id: 1, created_at: 5 },
    report: { id: 2, created_at: 6 },
    after: same,
    does: [['notifyLifestyleChange', { id: 2, created_at: 6 }, false]],
  },
  { kind: Lifestyle, what: 'the same', before: { id: 1 }, report: { id: 1 }, after: same },
])('news of kind $kind: $what', ({ kind, before = null, report, extra, after, does = [] }) => {
  const next = kinds[kind].rule(report, { state: before, time: now, extra });
  expect(next).toEqual(after === same ? report : after);
  expect(done).toEqual(does);
});

test('posts are no news for somebody who still waits for approval', () => {
  createStores().selfStore.userInfo!.flag_check = 1;
  expect(kinds[NewWorldMoment].rule(post(1, 5, 8), { state: null, time: now })).toBeUndefined();
});
