import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import { ChatContentType, ChatStatus, PackType } from '../src/models/chat';
import { ChatSystemMsgType as Notice } from '../src/models/chat/ChatSystemMsgType';
import type { VideoContent } from '../src/models/chat/content';
import { ClubTaskStatus, type ClubTaskSubmit } from '../src/models/club';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();
let owner: Client;
let member: Client;
let club: string;
const room = ({ stores }: Client) => stores.clubChatStore;
const enter = (client: Client) => client.chats.startChat(room(client), club);

beforeEach(async () => {
  owner = await openClient();
  member = await openClient();
  await Promise.all([owner.signIn(leo), member.signIn(yueran)]);
  club = owner.stores.selfStore.createClubList[0].id;
  await Promise.all([enter(owner), enter(member)]);
});

function picked(name: string): string {
  const path = join(member.folder, name);
  writeFileSync(path, 'film');
  return path;
}

test("a club's room shows the day's task until it is answered, and again after a refusal", async () => {
  const task = () => room(member).clubTaskInfo?.task;
  await vi.waitFor(() => expect(task()).toBeDefined());
  const answer = { task: task()!, status: ClubTaskStatus.NoComment };
  await member.chats.sendImage(room(member), picked('desk.png'), answer);
  await vi.waitFor(() => expect(task()).toBeUndefined());

  const received = await vi.waitFor(() => {
    const last = room(owner).message!.list.at(-1)!;
    expect(last.sender).toBe(yueran);
    return last;
  });
  await owner.actions.rejectClubTask(received as Parameters<typeof owner.actions.rejectClubTask>[0]);
  await vi.waitFor(() => expect(task()).toBeDefined());

  room(member).setOffClubTask(true);
  room(member).clear();
  await enter(member);
  await room(member).initClubTaskInfo();
  expect(task()).toBeUndefined();
});

test('a room that replaces another one shows neither its task nor its draft', async () => {
  await vi.waitFor(() => expect(room(member).clubTaskInfo).toBeDefined());
  room(member).setTomorrowTaskInfo({ taskType: 1, taskContent: 'A photo of' });
  const other = member.stores.selfStore.joinClubList.find(({ id }) => id !== club)!.id;
  service.control.faults({ path: '/club_task', status: 500 });
  await member.chats.startChat(room(member), other);
  expect(room(member).clubTaskInfo).toBeUndefined();
  expect(room(member).clubTomorrowTaskInfo.taskContent).toBe('');
});

test("a like is counted once, also when the request for the member's own record fails meanwhile", async () => {
  await vi.waitFor(() => expect(room(member).clubTaskInfo?.task).toBeDefined());
  const task = room(member).clubTaskInfo!.task;
  await member.chats.sendImage(room(member), picked('desk.png'), { task, status: ClubTaskStatus.NoComment });
  const answer = () => room(member).message!.list.findLast(({ sender }) => sender === yueran)!;
  await vi.waitFor(() => expect(answer()?.status).toBe(ChatStatus.Success));

  service.control.faults({ path: '/users/info', status: 500 });
  const content = {
    message_id: answer().id,
    club_task_praise_diamond: 10,
    user: { id: leo, nickname: 'Leo' },
    defriend_user_id: yueran,
  };
  const message = { type: 19, content };
  service.control.event({ to: yueran, event: 'club_system_message', data: { club_id: club, message } });
  await vi.waitFor(() => expect(answer().content).toMatchObject({ clubTaskSubmit: { praise_diamonds: 10 } }));
  service.control.sockets(yueran, 'cut');
  await vi.waitFor(() => expect(service.control.waiting(yueran)).toEqual([]));
  expect(answer().content).toMatchObject({ clubTaskSubmit: { praise_diamonds: 10 } });
});

test('a player gets one notice of each event of a game: joining, the start, the end of the time', async () => {
  const game = {
    user_num: 2,
    total_money: 100,
    punish_num: 1,
    adventure_type: 1,
    adventure_conetent: 'Sing',
  };
  await owner.actions.sendPacket({ type: PackType.Adventure, club_id: club, ...game });
  const shown = () => room(member).message!.list.map(({ content }) => content as Record<string, unknown>);
  await vi.waitFor(() => expect(shown().at(-1)?.packId).toBeDefined());
  await member.actions.receivePacket(String(shown().at(-1)!.packId), club, room(member).chatType);
  service.control.clock({ by: 86_400_000 });
  const told = (type: Notice) => shown().filter((notice) => notice.type === type).length;
  await vi.waitFor(() => expect(told(Notice.AdventureGameStart)).toBe(1));
  expect(told(Notice.OtherJoinAdventureGame)).toBe(1);
  service.control.clock({ by: 600_000 });
  await vi.waitFor(() => expect(told(Notice.ClubAdvTaskResult)).toBe(1));
});

test("a truth-or-dare game waits for the player's video, also after a restart", async () => {
  const players = (client: Client) =>
    room(client).clubAdventureGameInfo?.users_new?.map(({ id }) => String(id));
  const game = {
    user_num: 1,
    total_money: 100,
    punish_num: 1,
    adventure_type: 1,
    adventure_conetent: 'Sing',
  };
  await owner.actions.sendPacket({ type: PackType.Adventure, club_id: club, ...game });
  const packet = await vi.waitFor(() => {
    const last = room(member).message!.list.at(-1)!.content as { packId?: string };
    expect(last.packId).toBeDefined();
    return last.packId!;
  });
  await member.actions.receivePacket(packet, club, room(member).chatType);
  await vi.waitFor(() => expect([owner, member].map(players)).toEqual([[yueran], [yueran]]));

  owner.kill();
  owner = await openClient({ folder: owner.folder });
  await owner.start();
  await enter(owner);
  await vi.waitFor(() => expect(players(owner)).toEqual([yueran]));

  const { adventure_game } = room(member).clubAdventureGameInfo!;
  const card = { ...adventure_game, content_type: 2, adventure_type: 1, expiry_time: undefined };
  await member.chats.sendVideo(room(member), {
    video: picked('song.mp4'),
    poster: picked('poster.png'),
    duration: 4000,
    needsCompression: false,
    clubAdventureGameSubmit: { adventure_game: card, status: ClubTaskStatus.NoComment },
  });
  await vi.waitFor(() => {
    expect(room(member).message!.list.at(-1)!.status).toBe(ChatStatus.Success);
    expect([owner, member].map(players)).toEqual([undefined, undefined]);
  });

  const answer = (client: Client) => room(client).message!.list.findLast(({ sender }) => sender === yueran);
  await vi.waitFor(() => expect(answer(owner)?.contentType).toBe(ChatContentType.Video));
  const { clubAdventureGameSubmit: submit } = answer(owner)!.content as VideoContent;
  const everybodySees = (clubAdventureGameSubmit: Partial<ClubTaskSubmit>) =>
    vi.waitFor(() => {
      for (const client of [owner, member])
        expect(answer(client)!.content).toMatchObject({ clubAdventureGameSubmit });
    });
  const { clubTaskApi } = await import('../src/api/clubTaskApi');
  await clubTaskApi.refuseClubAdvTask(submit!.submit_id!, answer(owner)!.id);
  await everybodySees({ status: ClubTaskStatus.Bad });
  await clubTaskApi.praiseClubTask(submit!.submit_id!, answer(owner)!.id, 2);
  await everybodySees({ praise_diamonds: 10, praise_users: [{ userId: leo, num: 1 }] });
});
