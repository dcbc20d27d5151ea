import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Client } from '../../../../tests/client';
import { freshWorlds, openClient, service } from '../../../../tests/world';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType as Kind, PackType } from '../../../models/chat/enums';
import { ClubTaskStatus } from '../../../models/club/enums';

const leo = '10001';
const yueran = '10002';

/** Signs a member in and opens the room of Leo's first club. Every dialog is confirmed. */
async function enter(id: string) {
  const client = await openClient({ answers: Array(9).fill('confirm') });
  const { clubCallbacks } = await import('./clubCallbacks');
  const { skipTask } = await import('./dailyTask');
  const { startGame } = await import('./truthOrDare');
  const { oneAtATime } = await import('../../../utils/oneAtATime');
  await client.signIn(id);
  const { clubChatStore: room, selfStore } = client.stores;
  const club = selfStore.allClubList.find(({ owner }) => owner?.id === leo)!.id;
  await client.chats.startChat(room, club);
  const newest = (kind: Kind): Chat | undefined =>
    room.message?.list.findLast(({ contentType }) => contentType === kind);
  const on = clubCallbacks(club, oneAtATime());
  return { ...client, club, room, on, skipTask, startGame, newest };
}

freshWorlds();
let a: Awaited<ReturnType<typeof enter>>;
let b: typeof a;
beforeEach(async () => {
  a = await enter(leo);
  b = await enter(yueran);
});

const did = ({ seen }: Client, what: string) =>
  seen.filter(([done]) => done === what).map(([, detail]) => detail);
const arrival = (client: typeof a, kind: Kind) =>
  vi.waitFor(() => {
    const chat = client.newest(kind);
    expect(chat).toBeDefined();
    return chat!;
  });
const diamonds = ({ stores }: Client) => Number(stores.selfStore.userInfo!.diamond);

test('two quick touches like and pay an answer once; after that it can no longer be rejected', async () => {
  await vi.waitFor(() => expect(b.room.clubTaskInfo).toBeDefined());
  const { task } = b.room.clubTaskInfo!;
  const path = join(b.folder, 'desk.png');
  writeFileSync(path, 'picture');
  await b.chats.sendImage(b.room, path, { task, status: ClubTaskStatus.NoComment });
  const answer = await arrival(a, Kind.Image);

  const before = diamonds(a);
  await Promise.all([a.on.praiseClubTask!(answer), a.on.praiseClubTask!(answer)]);
  expect(did(a, 'ask')).toEqual(['Like']);
  expect(diamonds(a)).toBe(before - 10);

  await a.on.rejectClubTask!(answer);
  expect(a.seen.at(-1)).toEqual(['toast', expect.stringContaining('Club Owner liked'), undefined]);
});

test('a like that the balance cannot pay offers more diamonds, and nothing is sent', async () => {
  const content = { clubTaskSubmit: { submit_id: 1, status: ClubTaskStatus.NoComment } };
  service.control.change(leo, { diamond: 9 });
  await a.stores.selfStore.updateUserInfoWithApi();
  await a.on.praiseClubTask!({ contentType: Kind.Image, id: 'x', content } as Chat);
  expect(did(a, 'show')).toEqual(['purchase']);
});

test('a member who skips the task pays the club, and the task is gone', async () => {
  await vi.waitFor(() => expect(b.room.clubTaskInfo).toBeDefined());
  const before = diamonds(b);
  await b.skipTask(b.club, b.room.clubTaskInfo!.task);
  expect(diamonds(b)).toBe(before - 50);
  await b.room.initClubTaskInfo();
  expect(b.room.clubTaskInfo).toBeUndefined();

  const packet = await arrival(a, Kind.Packet);
  await a.on.openPacket!(packet);
  expect(a.seen.at(-1)).toMatchObject(['show', 'openPacket', { clubId: a.club, type: PackType.Task }]);
});

test('a member who skips a task after midnight pays nothing, and reads that it has expired', async () => {
  await vi.waitFor(() => expect(b.room.clubTaskInfo).toBeDefined());
  const { task } = b.room.clubTaskInfo!;
  const before = diamonds(b);
  service.control.clock({ by: 24 * 3_600_000 });
  await b.skipTask(b.club, task);
  expect(did(b, 'toast').at(-1)).toBe('Icebreaker expired');
  expect(diamonds(b)).toBe(before);
});

test('members cannot open their own packets, but take part in a game they start; one game runs at a time', async () => {
  await a.startGame(a.club);
  expect(did(a, 'open')).toContain('StartClubGameScreen');

  const sum = { user_num: 2, total_money: 100 };
  await a.actions.sendPacket({ type: PackType.Reward, club_id: a.club, memo: 'Hi', ...sum });
  await a.on.openPacket!(await arrival(a, Kind.Packet));
  expect(a.seen.at(-1)).toEqual(['toast', expect.stringContaining("can't open your own"), undefined]);

  const game = { ...sum, adventure_type: 1, punish_num: 1, adventure_conetent: 'Sing' };
  await a.actions.sendPacket({ type: PackType.Adventure, club_id: a.club, ...game });
  await a.on.openPacket!(a.newest(Kind.Packet)!);
  expect(a.seen.at(-1)).toMatchObject(['show', 'openPacket', { type: PackType.Adventure }]);

  await b.startGame(b.club);
  expect(did(b, 'ask')).toEqual(['Truth or Dare In Progress']);
});
