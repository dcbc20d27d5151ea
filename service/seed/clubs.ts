import { Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import type { Backend } from '../backend';
import { deliverToClub } from '../chat/club';
import { join, newClub } from '../clubs';
import { earn } from '../money';
import { newPacket } from '../packets';
import type { Club } from '../records';
import { idOf } from './people';

interface Seed {
  name: string;
  notice: string;
  owner: number;
  members: number[];
  money: number;
  /** The newest messages; `to` is the member who is mentioned. */
  talk: [from: number, text: string, to?: number][];
}

const clubs: Seed[] = [
  {
    name: 'Old House Society',
    notice: 'Lane houses, tiled floors and the people who save them.',
    owner: 1,
    members: [2, 3, 4, 5, 7, 9, 12, 16, 20],
    money: 20,
    talk: [
      [9, 'The stair rail of number 14 is back from the carpenter.'],
      [3, '@Leo Marchetti Saturday at ten? I bring the long tape measure.', 1],
    ],
  },
  {
    name: '周末山野',
    notice: '每个周末都在路上，带上水和好心情。',
    owner: 4,
    members: [1, 2, 6, 10, 12, 18, 22, 26, 28],
    money: 50,
    talk: [
      [10, '这周走云栖那条线，人少。'],
      [4, '我带炉子和咖啡，谁带杯子？'],
    ],
  },
  {
    name: 'Night Kitchen',
    notice: 'Recipes after ten. No photos before everybody has eaten.',
    owner: 5,
    members: [1, 3, 8, 15, 17, 29, 31, 33],
    money: 20,
    talk: [[15, 'Tonight: onions, butter, patience.']],
  },
  {
    name: '江南听琴',
    notice: '一期一会，以琴会友。',
    owner: 8,
    members: [1, 2, 6, 14, 20, 30, 36],
    money: 100,
    talk: [[20, '周五晚上老地方，带上你的新弦。']],
  },
  {
    name: 'Harbour Sailing Crew',
    notice: 'Wind from the east? We are out.',
    owner: 25,
    members: [13, 19, 35, 37, 31, 3],
    money: 100,
    talk: [[13, 'Five knots from the east. Who is free at four?']],
  },
  {
    name: '深夜读书会',
    notice: '读到哪里算哪里。',
    owner: 22,
    members: [18, 24, 30, 34, 42, 12],
    money: 20,
    talk: [[34, '第三章读完了，不敢睡。']],
  },
  {
    name: 'Gallery Friends',
    notice: 'First Thursdays.',
    owner: 37,
    members: [1, 17, 23, 39, 9],
    money: 200,
    talk: [],
  },
];

export function seedClubs(backend: Backend): void {
  const now = backend.clock.seconds();
  clubs.forEach(({ name, notice, owner, members, money }, index) => {
    const created_at = now - (60 - 7 * index) * 86_400;
    const fields = { name, notice, created_at, packet_money: money, send_time_id: 1 + (index % 6) };
    const club = newClub(backend, idOf(owner), fields);
    for (const member of members) join(club, idOf(member), created_at + 86_400);
    club.assistant = [idOf(members[1])];
    if (index === 3) club.flag_super_club = Flag.yes;
    for (const days of [3, 2, 1]) seedPacket(backend, club, now - days * 86_400);
  });
}

/** A daily packet of which everybody has taken his share. */
function seedPacket(backend: Backend, club: Club, created_at: number): void {
  const receivers = Object.keys(club.members).filter((id) => id !== club.owner);
  const amount = club.packet_money;
  newPacket(backend, club.owner, {
    type: PackType.Everyday,
    club: club.id,
    total_money: amount * receivers.length,
    total_num: receivers.length,
    left: [],
    taken: receivers.map((user) => ({ user, cents: amount * 100, at: created_at * 1000 })),
    created_at,
    expires_at: created_at + 3600,
    over: true,
  });
  for (const id of receivers) earn(backend.member(id), amount * backend.settings.diamondsPerYuan);
}

/** The newest messages of each club, which its members haven't read yet. */
export function seedClubTalk(backend: Backend): void {
  const minute = 60_000;
  const now = backend.clock.now();
  clubs.forEach(({ name, talk }, place) => {
    const club = Object.values(backend.state.clubs).find((one) => one.name === name)!;
    talk.forEach(([from, text, to], index) => {
      const at = now - (25 * (place + 1) - 4 * index) * minute;
      const msg = {
        id: `seed-club-${place}-${index}`,
        msg: { text, realText: text, atUserIdArr: to ? [idOf(to)] : [] },
        msg_type: 1,
      };
      deliverToClub(backend, backend.member(idOf(from)), club, msg, at);
    });
  });
}
