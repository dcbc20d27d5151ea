import { expect, test } from 'vitest';
import { FileType } from '../../../core/enums';
import { ClubTaskStatus } from '../../club/enums';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { chatBuilder } from '../chatBuilder';
import { ChatContentType, ChatStatus, ChatType, PackType } from '../enums';
import { socketClubMsgPolyfill as wire } from './socketClubMsgPolyfill';
import { brief, sent } from './testing';

const task = { id: 3, content_type: FileType.Image };
const submitted = {
  task: { id: '3', content_type: FileType.Image },
  status: ClubTaskStatus.NoComment,
  submit_id: '4',
};

test.each([
  ['buildText', { text: 'hi', atUserIdList: [8, '9', {}] }, { text: 'hi', atUserIdList: ['8', '9'] }],
  [
    'buildImage',
    {
      originUrl: 'http://a?b',
      thumbnailPath: '/mine',
      width: 3,
      height: 2,
      clubTaskSubmit: {
        task,
        submit_id: 4,
        status: ClubTaskStatus.Good,
        praise_diamonds: 9,
        noticeServer: true,
      },
    },
    { originUrl: 'http://a?b', width: 3, height: 2, clubTaskSubmit: submitted },
  ],
  [
    'buildAudio',
    { url: 'http://a', path: '/mine', duration: 4 },
    { url: 'http://a', duration: 4, readStatus: 2 },
  ],
  [
    'buildVideo',
    {
      videoUrl: 'http://v',
      videoPath: '/mine',
      width: 3,
      height: 2,
      clubAdventureGameSubmit: { task, submit_id: 4 },
    },
    { videoUrl: 'http://v', width: 3, height: 2, clubAdventureGameSubmit: submitted },
  ],
  ['recall', {}, {}],
] as const)('%s arrives as it was sent, without local files and reviews', (build, content, expected) => {
  const chat = (chatBuilder[build] as (...args: unknown[]) => Chat)(
    30,
    ChatType.Club,
    '7',
    content,
    5,
    ChatStatus.Loading,
    'm',
  );
  const payload = sent(wire.toSocket(chat));
  expect(JSON.stringify(payload)).not.toContain('/mine');
  expect(payload).toMatchObject(build === 'recall' ? { from: 7, to: 30 } : { from: '7', to: '30' });

  const received = sent(wire.toChat(payload, 99) as Chat);
  expect(received).toMatchObject({ id: 'm', target: '30', sender: '7', type: ChatType.Club, createTime: 99 });
  expect(received.content).toEqual(expected);
});

test.each([
  ['10', { adventure_type: 1, punish_num: 2 }],
  [PackType.Reward, {}],
])('the message of a packet of type %s has the extra fields %o', (type, extraInfo) => {
  const packet = { id: 4, type, total_money: 5, adventure_type: 1, punish_number: 2 };
  const payload = {
    cmd: 'group_packet',
    club_id: 30,
    sender: { id: 8 },
    packet,
    memo: 'luck',
    message_no: 'no',
  };
  expect(wire.toChat(payload, 5)).toMatchObject({
    id: 'no',
    sender: '8',
    target: '30',
    contentType: ChatContentType.Packet,
    content: { packId: 4, remark: 'luck', totalMoney: 5, extraInfo },
  });
});

const notice = (type: unknown, content?: Payload) =>
  wire.toChat({ cmd: 'club_system_message', club_id: 30, event_id: 1, message: { type, content } }, 5);
const user = { id: 8 };
const adventure = { user, packet: { id: 4, sender: user }, last_receiver_id: 7 };
const answer = (contentType: ChatContentType, more: Payload = {}) => ({
  submit_id: 4,
  clientContent: {
    id: 'm',
    owner: '8',
    target: '8',
    type: ChatType.Private,
    sender: '8',
    contentType,
    content: { originPath: '/his' },
    ...more,
  },
});

test.each<[type: unknown, content: Payload | undefined, chats: string]>([
  ...[1, 3, 4, 5, 6, 7, 8].map((type): [number, undefined, string] => [
    type,
    undefined,
    'system in 30: ClubSystemMsg',
  ]),
  [2, { user }, 'system in 30: ClubMemberRank'],
  [9, { user }, 'system in 30: ClubOtherReceivePacket'],
  [10, {}, 'system in 30: ClubTask'],
  [11, { user }, 'system in 30: ClubRoshambo'],
  [12, { user }, '8 in 30: WorldRoshamboOpen'],
  [13, { user }, '8 in 30: PartyInvite'],
  [14, {}, 'system in 30: PacketRefunded'],
  [15, {}, 'system in 30: ClubAnimalGameDailyReport'],
  [16, {}, 'system in 30: OtherJoinAdventureGame'],
  [
    17,
    { ...adventure, type: 2, users_new: [user, user] },
    'system in 30: OtherJoinAdventureGame, system in 30: ClubAdvTaskMutiDeliverEnd',
  ],
  [
    17,
    { ...adventure, type: 2, users_new: [user] },
    'system in 30: OtherJoinAdventureGame, system in 30: AdventureGameStart',
  ],
  [17, { ...adventure, type: 1, last_receiver_id: 8 }, 'system in 30: AdventureGameStart'],
  [17, { ...adventure, type: 3 }, 'system in 30: ClubAdvTaskRestart'],
  [17, { ...adventure, type: 4 }, ''],
  [18, {}, 'system in 30: DeliverAdventureGame'],
  [19, { defriend_user_id: '7' }, 'system in 30: PraiseClubTask'],
  [19, { defriend_user_id: 8 }, 'nothing'],
  [20, { user: [{ id: 8 }, { id: 9 }] }, 'system in 30: BeClubSecretary, system in 30: BeClubSecretary'],
  [21, { user }, '8 in 30: PartyInvite'],
  [22, {}, 'system in 30: ClubSecretaryPacketSendFailed'],
  [23, answer(ChatContentType.Image), '8 in 30: Image'],
  [23, answer(ChatContentType.Video), '8 in 30: Video'],
  [23, answer(ChatContentType.Text), 'nothing'],
  [24, { user: [{ id: 8 }] }, 'nothing'],
  [24, { user: [{ id: 8 }, { id: 7 }] }, 'system in 30: RemoveClubSecretary'],
  [25, {}, 'system in 30: ClubSecretaryNotStartParty'],
  [26, { defriend_user_id: 7 }, 'system in 30: PraiseClubAdvTask'],
  [27, {}, 'system in 30: ClubAdvTaskResult'],
  [28, {}, 'system in 30: ClubDailyTaskRefuse'],
  [29, {}, 'system in 30: ClubUpdateSuperClub'],
  [29, undefined, 'nothing'],
  [30, {}, 'nothing'],
  ['1', {}, 'nothing'],
])('notice %s %o gives: %s', (type, content, chats) => {
  expect(brief(notice(type, content))).toBe(chats);
});

test('an answer to a task keeps its id, so that its sender stores it once, but no paths of the sender’s phone', () => {
  const chat = sent(notice(23, answer(ChatContentType.Image)) as Chat);
  expect(chat).toMatchObject({ id: 'm', owner: '7', content: { clubTaskSubmit: { submit_id: '4' } } });
  expect(JSON.stringify(chat)).not.toContain('/his');
  expect(() => notice(23, answer(ChatContentType.Image, { sender: 'system' }))).toThrow('no member');
});
