import { expect, test } from 'vitest';
import { FileType, ReadStatus } from '../../../core/enums';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { chatBuilder } from '../chatBuilder';
import { ChatContentType, ChatStatus, ChatType, PackType } from '../enums';
import { socketPrivateMsgPolyfill as wire } from './socketPrivateMsgPolyfill';
import { brief, selfStore, sent } from './testing';

const own = (build: keyof typeof chatBuilder, content: unknown) =>
  (chatBuilder[build] as (...args: unknown[]) => Chat)(
    '8',
    ChatType.Private,
    '7',
    content,
    5,
    ChatStatus.Loading,
    'm',
  );

/** Sends a message from member 7, and returns it as member 8 receives it. */
const across = (chat: Chat) => {
  const payload = sent(wire.toSocket(chat));
  expect(payload).toMatchObject({ from: 7, to: 8 });
  selfStore.userInfo = { id: '8' };
  const received = wire.toChat(payload, 99) as Chat;
  selfStore.userInfo = { id: '7' };
  return received;
};

test.each([
  ['buildText', { text: '[:gifqinqin:]', translateText: 'x' }, { text: '[:gifqinqin:]' }],
  [
    'buildImage',
    {
      originUrl: 'http://a?b',
      thumbnailUrl: 'http://a?b&c',
      originPath: '/mine',
      width: 30,
      height: 20,
      fileType: FileType.Gif,
      fileId: 'f',
    },
    {
      originUrl: 'http://a?b',
      thumbnailUrl: 'http://a?b&c',
      width: 30,
      height: 20,
      fileType: FileType.Gif,
      fileId: 'f',
    },
  ],
  [
    'buildAudio',
    { url: 'http://a', path: '/mine', duration: 4, readStatus: ReadStatus.Readed },
    { url: 'http://a', duration: 4, readStatus: ReadStatus.UnRead },
  ],
  [
    'buildVideo',
    {
      videoUrl: 'http://v',
      posterUrl: 'http://p',
      oriVideoPath: '/mine',
      width: 30,
      height: 20,
      duration: 4000,
    },
    { videoUrl: 'http://v', posterUrl: 'http://p', width: 30, height: 20, duration: 4000 },
  ],
  ['recall', {}, {}],
] as const)('%s arrives as it was sent, without the local files', (build, content, expected) => {
  const chat = own(build, content);
  expect(JSON.stringify(wire.toSocket(chat))).not.toContain('/mine');
  expect(sent(across(chat))).toMatchObject({
    id: 'm',
    owner: '8',
    target: '7',
    sender: '7',
    type: ChatType.Private,
    status: ChatStatus.Success,
    createTime: 99,
    contentType: chat.contentType,
  });
  expect(sent(across(chat)).content).toEqual(expected);
});

test('an emoticon is sent with its name, and a voice message with the format that older apps expect', () => {
  const content = (chat: Chat) => JSON.parse(wire.toSocket(chat).msg).content;
  expect(content(own('buildText', { text: '[:gifqinqin:]' })).text).toBe('[Kiss]');
  expect(content(own('buildAudio', {})).audioType).toBe('aac');
  expect(() => wire.toSocket(own('buildGift', {}))).toThrow('not support contentType');
});

const message = (type: unknown, content: unknown, id: unknown = 'm') =>
  wire.toChat({ from: 8, to: 7, msg: JSON.stringify({ id, type, content }) }, 5);

test('a message of an unknown kind is dropped', () => {
  for (const type of [5, 'constructor', '__proto__', null]) expect(message(type, {})).toEqual([]);
  expect(wire.toChat({ cmd: 'toString', from: 8, data: {} }, 5)).toEqual([]);
  expect(message(3, { img: 'http://g', num: 2 }, 77)).toMatchObject({
    id: 'oldgift_77',
    content: { number: 2 },
  });
});

test('a forged message neither passes for a gift nor reaches the files of this phone', () => {
  for (const id of ['7_8_new_gift_55', 'packetgift_1', 'event_1_8_1', 'x'.repeat(101)])
    expect(() => message(1, { text: 'hi' }, id)).toThrow('no message has the id');
  const picture = {
    origin: 'file:///data/me',
    origin_w: 'NaN',
    origin_h: -1,
    originPath: '/me',
    personalTaskSubmit: {},
  };
  expect(sent((message(2, picture) as Chat).content)).toEqual({ width: 174, height: 240 });
  expect(sent((message(3, { img: { uri: '/me' }, num: {} }) as Chat).content)).toEqual({ status: 2 });
  expect((message(1, { text: { toString: 'x' } }) as Chat).content).toEqual({});
  expect(((message(1, { text: 'x'.repeat(1e6) }) as Chat).content as Payload).text.length).toBeLessThan(1e5);
});

const gifts = [
  { id: 1, image: 'i', number: 2, name: 'n', value: 5, created_at: 11 },
  { id: 2, image: 'i', number: 1, name: 'n', value: 5, created_at: 12 },
];
const friend = { id: 9, nickname: '${nickname}' };
const approval = {
  sender: { id: 9 },
  task_approve: {},
  packet: { id: 4, memo: 'm', total_money: 5, total_num: 1 },
  message_no: 'no',
};
const order = { assistant_id: 20, user_id: 30, reserve_id: 12, index: 3 };
const match = { me_id: 7, he_id: 9, friend_resoult: 1, packet_id: 4, questionnaire_id: 6 };
const gift = { gift_record_id: 55, gift_level: 2, receiver_id: 9, gift: { image: 'i' } };
const command = (cmd: string, data: Payload) =>
  wire.toChat({ cmd, from: 8, data: { event_id: 1, ...data } }, 5);

test.each<[cmd: string, data: Payload, chats: string]>([
  [
    'become_friend',
    { type: '1', friend, friend_id: 8, gifts, flag_system: 1 },
    '7 in 8: Gift, 7 in 8: Gift, system in 8: PrivateSystemSendGift, 8 in 8: Text',
  ],
  ['become_friend', { type: 1 }, '8 in 8: Text'],
  ['become_friend', { type: 2 }, '8 in 8: Text'],
  ['become_friend', { type: 3, ...approval }, '8 in 8: Text, system in 8: PrivateRewardTask, 8 in 8: Packet'],
  ['become_friend', { type: '4', ...approval }, 'system in 8: PrivateRewardTask, 7 in 8: Packet'],
  ['become_friend', { type: 5, friend, gifts }, '9 in 9: Gift, 9 in 9: Gift, 9 in 9: Text'],
  ['become_friend', { type: 6 }, ''],
  ['personal_task_submit_approved', approval, 'system in 8: PrivateRewardTask, 9 in 8: Packet'],
  ['personal_task_submit', { personal_task: { content_type: '1' }, submit: { file: {} } }, '8 in 8: Image'],
  ['personal_task_submit', { personal_task: { content_type: 2 }, submit: { file: {} } }, '8 in 8: Video'],
  ['personal_task_submit', { personal_task: { content_type: 3 }, submit: { file: {} } }, ''],
  ['send_gift', { gift: { gift_packet_id: 3, packet_num: 2, value: 5 } }, '8 in 8: Gift'],
  ['send_gift', { gift: {} }, ''],
  ['private_system_msg', { type: 1 }, 'system in 8: PrivateOtherReceiveRewardPacket'],
  ['private_system_msg', { type: '2' }, 'system in 8: PrivateRewardPacketExpire'],
  ['private_system_msg', { type: 3 }, 'system in 8: PrivateOtherRewardPacketExpire'],
  ['private_system_msg', { type: 4, content: gift }, '8 in 8: Gift'],
  ['private_system_msg', { type: 5 }, 'system in 8: PrivateOtherGiftWillExpire'],
  ['private_system_msg', { type: 6 }, 'system in 8: PrivateOtherGiftExpire'],
  ['private_system_msg', { type: 7 }, 'system in 8: PrivateOhterOpenGift'],
  ['private_system_msg', { type: 8 }, '8 in 8: WorldRoshamboOpen'],
  ['private_system_msg', { type: 9 }, '8 in 8: PartyInvite'],
  [
    'private_system_msg',
    { type: 10, content: match },
    '9 in 9: Text, system in 9: PrivateMatch, 9 in 9: Packet',
  ],
  [
    'private_system_msg',
    { type: 10, content: { ...match, me_id: 9, he_id: '7', friend_resoult: 0 } },
    'system in 9: PrivateMatch, 7 in 9: Packet',
  ],
  ['private_system_msg', { type: 11 }, 'system in 8: PrivateOtherReceiveMatchPacket'],
  ['private_system_msg', { type: 12 }, 'system in 8: PrivateMatchPacketExpire'],
  ['private_system_msg', { type: 13, content: gift }, '7 in 9: Gift'],
  ['private_system_msg', { type: 14, content: order }, '20 in 20: PrivateSendOrderParty'],
  [
    'private_system_msg',
    { type: 14, content: { ...order, assistant_id: 7 } },
    '7 in 30: PrivateSendOrderParty',
  ],
  ['private_system_msg', { type: 15 }, '8 in 8: PrivateSendOrderTip'],
  ['private_system_msg', { type: 16, content: order }, '20 in 20: PrivateLifestyleRemainOrder'],
  ['private_system_msg', { type: 17 }, ''],
])('the command %s %o gives: %s', (cmd, data, chats) => {
  expect(brief(command(cmd, data))).toBe(chats);
});

test('a command that the service repeats makes messages with the same ids', () => {
  const ids = (cmd: string, data: Payload) => [command(cmd, data)].flat().map(({ id }) => id);
  const befriended = { type: 1, friend_id: 8, friend_apply_id: 3, gifts, flag_system: 1 };
  expect(ids('become_friend', befriended)).toEqual(ids('become_friend', befriended));
  expect(new Set(ids('become_friend', befriended)).size).toBe(4);
  // The sender's phone has already stored the gift under this id.
  expect(ids('private_system_msg', { type: 13, content: gift })).toEqual([
    chatBuilder.genGiftChatId('7', '9', 55),
  ]);
  expect(ids('private_system_msg', { type: 16, content: order })).toEqual(['lifestyle_12_ 3']);
});

test('gifts of a friend request have their value in tickets, and the greeting is in the language of the app', () => {
  const [first, , hello] = command('become_friend', { type: 5, friend, gifts, friend_apply_id: 3 }) as Chat[];
  expect(first).toMatchObject({ createTime: 11, content: { totalTicket: 10, recordId: '3@0' } });
  expect(hello.content).toEqual({ text: "Pleasure to meet you! I 'm ${nickname}" });
  expect(wire.calcTotalTicket(undefined)).toBe(0);
});

test('a match brings a packet that names the questionnaire', () => {
  const chats = command('private_system_msg', { type: 10, content: match }) as Chat[];
  expect(chats[2]).toMatchObject({
    contentType: ChatContentType.Packet,
    content: { packId: 4, type: PackType.Match, questionId: 6 },
  });
});
