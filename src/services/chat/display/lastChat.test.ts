import { beforeAll, describe, expect, test } from 'vitest';
import { createStores } from '../../../core/registry';
import { speak } from '../../../i18n/testing';
import type { Chat } from '../../../models/chat/Chat';
import { ChatSystemMsgType as Notice } from '../../../models/chat/ChatSystemMsgType';
import { ChatContentType as Kind, PackReceiveFlag, PackType } from '../../../models/chat/enums';
import { lastChatClub, lastChatPrivate, lastChatWorld } from './lastChat';

const me = '7';
const leo = { id: '8', nickname: 'Leo' };

beforeAll(() => {
  const syncGetUser = (id: string) => (id === leo.id ? leo : undefined);
  const backendConfig = { recharge_rmb_cost: 1, recharge_diamond_receive: 10 };
  Object.assign(createStores(), { userStore: { syncGetUser }, appStore: { backendConfig } });
});

const message = (contentType: Kind, content: object, sender = leo.id) =>
  ({ owner: me, sender, contentType, content }) as Chat;
const notice = (type: Notice, data?: object) => message(Kind.System, { type, data }, 'system');

const summaries = {
  private: (chat: Chat) => lastChatPrivate(chat, leo),
  club: lastChatClub,
  world: lastChatWorld,
};

function inBoth(read: () => string) {
  speak('en');
  const english = read();
  speak('zh');
  return [english, read()];
}

test.each<[keyof typeof summaries, Chat, english: string, chinese: string]>([
  ['private', message(Kind.Text, { text: '[:gifcool:]' }), '[Cool]', '[酷]'],
  ['private', message(Kind.Text, { text: 'one\r\ntwo' }), 'one two', 'one two'],
  ['private', message(Kind.Image, { fileId: '5' }), '[Emoji]', '[表情]'],
  [
    'private',
    message(Kind.Image, { fileId: '5', personalTaskSubmit: {} }),
    'Submitted [photo] icebreaker',
    '提交了[图片]任务',
  ],
  ['private', message(Kind.Gift, {}, me), '[You sent a gift]', '[你送出一份礼物]'],
  ['private', message(Kind.Recall, {}, me), "You've recalled a message", '你撤回了一条消息'],
  ['private', message(Kind.Recall, {}), '"Leo" recalled a message', '"Leo" 撤回了一条消息'],

  ['club', message(Kind.Text, { text: ' hi ' }), 'Leo:hi', 'Leo:hi'],
  ['club', message(Kind.Text, { text: 'hi' }, 'nobody known'), ':hi', ':hi'],
  ['club', message(Kind.Video, { clubTaskSubmit: {} }), 'Leo: [Icebreaker Video]', 'Leo：[任务视频]'],
  ['club', message(Kind.Packet, { type: PackType.Reward }), 'Leo: [Bonus Hongbao]', 'Leo：[福利红包]'],
  [
    'club',
    message(Kind.Packet, { type: PackType.Adventure, totalMoney: 20 }),
    'Leo created a ¥20 Truth or Dare game',
    'Leo发起了¥20冒险游戏',
  ],
  ['club', message(Kind.Gift, {}), '', ''],

  ['world', message(Kind.Text, { text: '[:gifcool:]' }), '[:gifcool:]', '[:gifcool:]'],
  ['world', message(Kind.Text, { text: '  ' }), '', ''],
  ['world', message(Kind.Image, {}), 'sent a message', '发了一条消息'],
  ['world', notice(Notice.ClubTask), 'sent a message', '发了一条消息'],
])('the last message of a %s conversation: %j', (where, chat, ...texts) => {
  expect(inBoth(() => summaries[where](chat))).toEqual(texts);
});

test('only a private conversation has a text when it is empty', () => {
  speak('en');
  expect([lastChatPrivate(null), lastChatClub(null), lastChatWorld(undefined)]).toEqual([
    'No new messages',
    '',
    '',
  ]);
});

describe('notices', () => {
  const { OtherReceive, ReceiveOther } = PackReceiveFlag;
  const self = { id: Number(me), nickname: 'Me' };

  test.each<[kind: keyof typeof Notice, data: object | undefined, english: string, chinese: string]>([
    ['PrivateNotFriend', undefined, 'User is not your friend.', '对方不是你的好友'],
    [
      'PrivateRewardTask',
      { taskApprove: { reward: 105, task_context: 'Sing' } },
      'Leo Hongbao received ￥10.5 for completing the icebreaker challenge. Sing',
      'Leo送你一个￥10.5的红包，奖励你完成任务：Sing',
    ],
    [
      'PrivateRewardPacketExpire',
      undefined,
      'Hongbao was not opened in 24 hours and was sent back to you',
      '红包24小时内未领取，已退回余额',
    ],
    [
      'PrivateRewardPacketExpire',
      { return_diamond: 30 },
      "Reward Hongbao wasn't opened in 24 hours and was refunded. 30 diamonds were returned to your balance.",
      '任务红包24小时内未领取， 30 颗钻石已退回余额',
    ],
    [
      'ClubOtherReceivePacket',
      { packReceiveFlag: OtherReceive, user: leo, type: PackType.Task, packet_remain_num: 0 },
      'Leo opened your Reward Hongbao, all Hongbaos were snatched.',
      'Leo领取了你的任务红包，红包已领完',
    ],
    [
      'PartyOtherReceivePacket',
      { packReceiveFlag: ReceiveOther, user: leo, type: PackType.PartyReward, packet_remain_num: 0 },
      "You opened Leo's Bonus Hongbao",
      '你领取了Leo的福利红包',
    ],
    [
      'ClubOtherReceivePacket',
      { packReceiveFlag: OtherReceive, user: self, type: PackType.Everyday, packet_remain_num: 3 },
      'You have opened your own Daily Hongbao',
      '你领取了自己的每日红包',
    ],
    [
      'OtherJoinAdventureGame',
      { packReceiveFlag: ReceiveOther, user: leo },
      "You did Leo's Truth or Dare challenge",
      '你参与了Leo的冒险游戏',
    ],
    // A sentence that begins with a Hebrew name is read from left to right, too.
    [
      'BeClubSecretary',
      { user: { id: '9', nickname: 'שרה' } },
      '\u200E\u2068שרה\u2069 has been appointed Club Secretary.',
      '恭喜\u200E\u2068שרה\u2069成为群秘书',
    ],
    ['BeClubSecretary', { user: leo }, 'Leo has been appointed Club Secretary.', '恭喜Leo成为群秘书'],
    ['BeClubSecretary', { user: self }, 'You have been promoted to Group Secretary.', '你已成为群秘书'],
    [
      'ClubMemberRank',
      { user: leo, type: 3 },
      'Leo made it to the fortune ladder, come check it out!',
      'Leo登上实力榜，快来看看吧！',
    ],
    [
      'ClubMemberRank',
      { user: leo, type: 1, is_top: 1 },
      'Leo topped the Top 100 Men Club, show your support!',
      'Leo登上男士百强榜榜首，快来支持吧！',
    ],
    [
      'AdventureGameStart',
      { user: leo, users_new: [leo, undefined, { nickname: 'Mia' }] },
      'Truth or Dare has finished, Leo、Mia received highest reward(s) and must complete the challenge',
      '冒险游戏已结束，Leo、Mia获得“手气最佳”，需做指定视频任务',
    ],
    ['ClubAdvTaskResult', { user: leo, type: 3 }, '', ''],
    [
      'ClubTask',
      { task: { content_type: 2, content: 'Dance' } },
      "Club's daily icebreaker issued [Video] Dance",
      '俱乐部日常任务已发布 [视频]Dance',
    ],
    ['PartyMemberSignUp', { user: leo }, 'Leo checked in', 'Leo 已签到'],
    ['PartyMemberQuit', {}, '', ''],
    [
      'PartyStartNotify',
      { remain_hour: '24' },
      '24 hour(s) left. Please prepare for a potential traffic jam and be there on time. See you tomorrow!',
      '距离聚会开始还有24小时，请提前规划好时间，以免堵车迟到。我们明天见！',
    ],
    [
      'PartyAddressModify',
      { owner: leo, location: 'Pier 3', address: 'Bay Road' },
      'Leo changed the location of the event to Pier 3 (Address: Bay Road)',
      'Leo 将聚会地点改为Pier 3(地址：Bay Road)',
    ],
    ['WorldPacketInfo', {}, '', ''],
  ])('the text of %s with %j', (kind, data, ...texts) => {
    expect(inBoth(() => lastChatPrivate(notice(Notice[kind], data), leo))).toEqual(texts);
  });

  test.each<[kind: keyof typeof Notice, data: object | undefined, english: string, chinese: string]>([
    [
      'WorldPacketInfo',
      { sender: leo, packet: { type: PackType.Everyday, total_money: 5 }, club: { name: 'Tea' } },
      'Leo sent a ¥5 Daily Hongbao in Tea',
      'Leo 在Tea 发了一个¥5 的红包',
    ],
    ['WorldPacketInfo', { sender: leo, packet: {} }, 'sent a message', '发了一条消息'],
    [
      'WorldLikeInfo',
      { give_user: leo, user: self, like_num: 3 },
      'Leo received 3 likes in Corvida competition',
      'Leo在世界比赛中得到3个赞',
    ],
    [
      'WorldQuestionStart',
      { packet_money: 8 },
      'Take my personality test and win up to ¥8',
      '我发起了¥8的性格测试',
    ],
    ['LargeAmountAdventureGame', undefined, '', ''],
  ])('in the world channel: %s %j', (kind, data, ...texts) => {
    expect(inBoth(() => lastChatWorld(notice(Notice[kind], data)))).toEqual(texts);
  });

  test('no notice shows undefined values, whatever its data lack', () => {
    const kinds = Object.values(Notice).filter((kind) => typeof kind === 'number');
    const texts = kinds
      .flatMap((kind) => [notice(kind), notice(kind, {}), notice(kind, { user: {}, owner: {}, type: 1 })])
      .flatMap((chat) => Object.values(summaries).map((read) => read(chat)));
    expect(texts.filter((text) => /undefined|null|NaN|\[object/.test(text))).toEqual([]);
  });
});
