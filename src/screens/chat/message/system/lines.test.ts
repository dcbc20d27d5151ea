import { describe, expect, expectTypeOf, test, vi } from 'vitest';
import { speak } from '../../../../i18n/testing';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { PackReceiveFlag, PackType, RankType } from '../../../../models/chat/enums';
import { flowing } from '../../../../services/chat/display/notices/line';
import { sentences } from '../../../../services/chat/display/notices/sentences';
import { sentenceOf } from './sentences';
import { worldLines } from './worldLines';

const me = { id: 7, nickname: 'Me' };
const leo = { id: '8', nickname: 'Leo' };
const ann = { id: '9', nickname: 'Ann' };
const club = { id: 3, name: 'Owls' };
const party = { id: 4, name: 'Dinner' };
const packet = { id: 5, total_money: 20 };
const { OtherReceive, ReceiveOther } = PackReceiveFlag;

const read = (type: Notice, data?: object, on: object = {}) =>
  sentenceOf({
    notice: { type, data },
    owner: '7',
    on,
    peer: leo,
  });

const text = (type: Notice, data?: object) => {
  const line = read(type, data);
  return line && flowing(line.pieces).map((piece) => piece.text);
};

describe('the sentences of notices', () => {
  test.each<[Notice, object | undefined, string, string?]>([
    [Notice.PrivateRewardPacketExpire, { return_diamond: 0 }, 'Hongbao was not opened in 24 hours'],
    [Notice.PrivateRewardPacketExpire, { return_diamond: 12 }, 'was refunded. 12 diamonds were'],
    [Notice.PartyStartNotify, { remain_hour: '24' }, '24 hour(s) left. Please prepare', '24'],
    [
      Notice.ClubOtherReceivePacket,
      { user: leo, type: PackType.Reward, packReceiveFlag: OtherReceive, packet_remain_num: 0 },
      'Leo opened your Bonus Hongbao, all Hongbaos were snatched.',
    ],
    [
      Notice.PartyOtherReceivePacket,
      { user: me, type: PackType.Party, packReceiveFlag: ReceiveOther, packet_remain_num: 0 },
      'You have opened your own Event Hongbao',
    ],
    [Notice.ClubMemberRank, { type: RankType.Male, is_top: '0', user: leo }, 'Leo made it to the Top 100'],
    [Notice.ClubTask, { task: { content_type: '1', content: 'a\nb' } }, '[ Album ] a b', '[ 图片 ] a b'],
    [Notice.ClubDailyTaskRefuse, { user: me }, 'Your icebreaker was failed'],
    [Notice.ClubDailyTaskRefuse, { user: leo }, "Leo's icebreaker was failed"],
    [Notice.AdventureGameStart, { users_new: [leo, ann] }, 'has finished, Leo、Ann received', 'Leo、Ann'],
    [
      Notice.WorldPacketInfo,
      { sender: leo, packet, club, party },
      'Leo sent a ￥20 Hongbao in the Owls club',
      'Leo 在 Owls 发了一个￥20元的红包',
    ],
    [
      Notice.WorldPartyPacketInfo,
      { sender: leo, packet, club: null, party },
      'Leo sent a ￥20 Hongbao in the Dinner event chat',
    ],
    [
      Notice.LargeAmountAdventureGame,
      { packet },
      'posted a ¥20 Truth or Dare game in',
      '在 发起了¥20的冒险游戏',
    ],
  ])('notice %i with %j reads: %s', (type, data, english, chinese = '') => {
    speak('en');
    expect(text(type, data)?.join('')).toContain(english);
    speak('zh');
    expect(text(type, data)?.join('')).toContain(chinese);
  });

  test('a notice without the data for its sentence renders nothing, and does not throw', () => {
    const mayBeEmpty = [
      Notice.DeliverAdventureGame,
      Notice.OtherJoinAdventureGame,
      Notice.LargeAmountAdventureGame,
      Notice.PacketRefunded,
      Notice.PrivateRewardPacketExpire,
    ];
    const telling = Object.entries({ ...sentences, ...worldLines })
      .filter(([type, say]) => typeof say === 'function' && !mayBeEmpty.includes(Number(type)))
      .filter(([type]) => read(Number(type)));
    expect(telling).toEqual([]);
    expect(read(Notice.ClubAdvTaskResult, { user: leo, type: 3 })).toBeUndefined();
    expect(read(Notice.PartyPacket, { user: leo })).toBeUndefined();
  });
});

type Tables =
  | typeof import('../../../../services/chat/display/notices/clubNotices')
  | typeof import('../../../../services/chat/display/notices/partyNotices')
  | typeof import('../../../../services/chat/display/notices/privateNotices')
  | typeof import('../../../../services/chat/display/notices/sentences')
  | typeof import('./clubCards')
  | typeof import('./orderCards')
  | typeof import('./privateCards')
  | typeof import('./worldCards')
  | typeof import('./worldLines');
type Kinds<Table> = Table extends object ? keyof Table[keyof Table] : never;

test('every type of notice has a sentence or a card, except a few obsolete ones', () => {
  type Old = Notice.PartyPacket | Notice.PartyNotInParty | Notice.ClubFreeGameEnd;
  expectTypeOf<Exclude<Notice, Kinds<Tables> | Old>>().toBeNever();
});

/**
 * Presses each piece of a notice's sentence. Returns the called callbacks with their arguments, by the text
 * of the piece; '' stands for the rest of the sentence.
 */
function touches(type: Notice, data: object) {
  const called: Record<string, unknown[]> = {};
  let piece = '';
  const on = new Proxy({}, { get: (_, name) => vi.fn((...aims) => (called[piece] = [name, ...aims])) });
  const line = read(type, data, on)!;
  for (const { text, press } of [{ text: '', press: line.press }, ...flowing(line.pieces)]) {
    piece = text;
    press?.();
  }
  return called;
}

test.each<[Notice, object, Record<string, unknown[]>]>([
  [
    Notice.ClubMemberRank,
    { type: RankType.Strength, is_top: 1, user: leo },
    { Leo: ['gotoHomeDetail', '8'], 'made it to the top on fortune ladder.': ['gotoRankListTab', 1] },
  ],
  [Notice.ClubMemberRank, { type: RankType.Male, is_top: 1, user: leo }, { Leo: ['gotoHomeDetail', '8'] }],
  [
    Notice.WorldPacketInfo,
    { sender: leo, packet, club: null, party },
    { Leo: ['gotoHomeDetail', '8'], Dinner: ['gotoPartyDetail', 4] },
  ],
  [
    Notice.WorldLikeInfo,
    { user: ann, give_user: leo, like_num: 2, submit_id: 6 },
    { '': ['gotoCompetitionSubmitDetail', 6], Leo: ['gotoHomeDetail', '8'] },
  ],
  [
    Notice.WorldLikeInfo,
    { user: ann, give_user: leo, like_num: 2 },
    { '': ['gotoCompetitionDetail'], Leo: ['gotoHomeDetail', '8'] },
  ],
  [Notice.DeliverAdventureGame, {}, {}],
])('a touch on notice %i with %j calls the right callback', (type, data, expected) => {
  speak('en');
  expect(touches(type, data)).toEqual(expected);
});
