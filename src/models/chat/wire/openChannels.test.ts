import { expect, test } from 'vitest';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { chatBuilder } from '../chatBuilder';
import { ChatContentType, ChatStatus, ChatType, PacketChatStatus, SocketStatus } from '../enums';
import { socketPartyMsgPolyfill as party } from './socketPartyMsgPolyfill';
import { socketWorldMsgPolyfill as world } from './socketWorldMsgPolyfill';
import { brief, sent } from './testing';

const own = (build: keyof typeof chatBuilder, type: ChatType, target: string, content: unknown) =>
  (chatBuilder[build] as (...args: unknown[]) => Chat)(
    target,
    type,
    '7',
    content,
    5,
    ChatStatus.Loading,
    'm',
  );

// ── The world ─────────────────────────────────────────────────────────────────────────────────────────────────

test.each([
  ['buildText', { text: '[:gifqinqin:]' }],
  ['buildAudio', { url: 'http://a', duration: 4, readStatus: 2 }],
  ['recall', {}],
] as const)(
  '%s arrives in the world channel, where all accounts on a phone share one copy',
  (build, content) => {
    const payload = sent(world.toSocket(own(build, ChatType.World, 'world', content)));
    const chat = sent(world.toChat({ ...payload, pos: 12, status: SocketStatus.Delete }, 99) as Chat);
    expect(chat).toMatchObject({
      id: 'm',
      owner: 'world',
      target: 'world',
      sender: '7',
      createTime: 99,
      socketPos: 12,
      socketStatus: SocketStatus.Delete,
    });
    expect(chat.content).toEqual(content);
  },
);

const worldNotice = (type: unknown, content?: Payload) =>
  world.toChat({
    cmd: 'world_system_message',
    pos: 1,
    data: { event_id: 901, server_time: 2, message: { type, content } },
  });
const user = { id: 8 };
const sender = { id: 9 };

test.each<[type: unknown, content: Payload | undefined, chats: string]>([
  [1, { user }, '8 in world: WorldMemberRank'],
  [2, { sender }, '9 in world: WorldOtherReceivePacket'],
  [3, { sender }, '9 in world: WorldOtherReceivePacket'],
  [4, { user, sender }, ''],
  [5, { sender }, '9 in world: WorldPacketInfo'],
  [6, { user }, '8 in world: WorldPersonalTaskInfo'],
  [7, { sender }, '9 in world: WorldPersonalTaskPacketInfo'],
  [8, { user }, '8 in world: WorldLikeInfo'],
  [8, { user, give_user: { id: 10 } }, '10 in world: WorldLikeInfo'],
  [9, { user }, '8 in world: WorldRoshamboOpen'],
  [10, {}, 'system in world: WorldAnimalGameAboutOver'],
  [11, {}, 'system in world: WorldAnimalGameResult'],
  [12, {}, 'system in world: WorldAnimalGameNoWinner'],
  [13, { sender }, '9 in world: WorldPartyPacketInfo'],
  [14, { user }, '8 in world: WorldCreatNewParty'],
  [14, { user, party: { flag_anonymous: 1 } }, 'anonymous in world: WorldCreatNewParty'],
  [15, { user }, '8 in world: WorldQuestionStart'],
  [15, {}, ''],
  [16, { user }, '8 in world: WorldQuestionEnd'],
  [16, undefined, ''],
  [17, { sender }, '9 in world: LargeAmountAdventureGame'],
  [17, { user }, ''],
  [18, { user, sender }, ''],
  [19, { user }, '8 in world: CompetitionWinnerChange'],
  [20, { user }, '8 in world: CompetitionChampionBorn'],
  ['1', { user }, ''],
])('world notice %s %o gives: %s', (type, content, chats) => {
  expect(brief(worldNotice(type, content))).toBe(chats);
});

test('a world notice has the same id and time on every phone', () => {
  expect(worldNotice(11, { user })).toMatchObject({ id: 'wolrdEvent_901', createTime: 2000 });
  const packet = { id: 4, type: 3, memo: 'luck', total_money: 5, total_num: 2 };
  expect(
    world.toChat({ cmd: 'world_packet', data: { event_id: 902, server_time: 2, sender, packet } }),
  ).toMatchObject({
    id: 'wolrdEvent_902',
    sender: '9',
    content: { packId: 4, remark: 'luck', totalNumber: 2, status: PacketChatStatus.UnReceive },
  });
});

// ── Parties ───────────────────────────────────────────────────────────────────────────────────────────────────

test.each([
  ['buildText', { text: '[:gifqinqin:]', atUserIdList: ['8'] }],
  ['buildImage', { originUrl: 'http://a', width: 3, height: 2 }],
  ['buildAudio', { url: 'http://a', duration: 4, readStatus: 2 }],
  ['buildVideo', { videoUrl: 'http://v', width: 3, height: 2, duration: 4 }],
  ['recall', {}],
] as const)('%s arrives in a party with its sender, and without local paths', (build, content) => {
  const paths = build === 'recall' ? {} : { path: '/mine', originPath: '/mine', oriVideoPath: '/mine' };
  const chat = own(build, ChatType.Party, '40', { ...content, ...paths });
  const payload = sent(party.toSocket(chat));
  expect(JSON.stringify(payload)).not.toContain('/mine');
  if (build === 'buildText') expect(payload.msg.content.text).toBe('[Kiss]');

  const received = sent(party.toChat(payload, 99) as Chat);
  expect(received).toMatchObject({ id: 'm', target: '40', sender: '7', createTime: 99 });
  expect(received.content).toEqual(content);
});

test('a forged party message keeps its real conversation and sender, and is no notice, gift or packet', () => {
  const forged = {
    ...own('buildText', ChatType.Private, '9', { text: 'hi' }),
    owner: '9',
    status: ChatStatus.recallSuccess,
    socketPos: 3,
    contentStr: 'x',
    userBase: { id: 9, vip: 200 },
  };
  const chat = party.toChat({ to: 40, from: 8, msg: { ...forged, sender: '9' } }, 0) as Chat;
  expect(sent(chat)).toEqual({
    id: 'm',
    owner: '7',
    target: '40',
    type: ChatType.Party,
    sender: '8',
    contentType: ChatContentType.Text,
    content: { text: 'hi' },
    createTime: expect.any(Number),
    status: ChatStatus.Success,
    socketStatus: SocketStatus.Normal,
  });
  expect(chat.createTime).toBeGreaterThan(0);

  for (const contentType of [
    ChatContentType.System,
    ChatContentType.Gift,
    ChatContentType.Packet,
    'toString',
  ])
    expect(party.toChat({ to: 40, from: 8, msg: { ...forged, contentType } }, 1)).toEqual([]);
  expect(() => party.toChat({ to: 40, msg: { ...forged, sender: 'system' } }, 1)).toThrow('no member');
});

const partyNotice = (type: unknown, content: Payload = {}) =>
  party.toChat({ cmd: 'party_system_message', party_id: 40, event_id: 1, type, content }, 5);

test('each notice of a party has a type of its own', () => {
  const all = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, '1'].map((type) =>
    brief(partyNotice(type, { sender, packet: {} })).replace(' in 40', ''),
  );
  expect(all).toEqual([
    'system: PartyAutoCreate',
    'system: PartyStartNotify',
    '9: Packet',
    'system: PartyKickOut',
    'system: PartyMemberQuit',
    'system: PartyAppointTimeModify',
    'system: PartyRelease',
    'system: PartySelfJoin',
    'system: PartyMemberSignUp',
    'system: PartyMemberJoin',
    'system: PartyOver',
    'system: PartyStart',
    'system: PartyPacketModify',
    'system: PartyAddressModify',
    'system: PartyOtherReceivePacket',
    'system: PacketRefunded',
    '',
    '',
  ]);
  expect([undefined, {}, { cmd: 'other' }].map((payload) => party.toChat(payload))).toEqual([[], [], []]);
});
