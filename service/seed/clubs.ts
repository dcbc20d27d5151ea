import { Flag } from '../../src/core/enums';
import type { Backend } from '../backend';
import { join, newClub } from '../clubs';
import { idOf } from './people';

const clubs: { name: string; notice: string; owner: number; members: number[]; money: number }[] = [
  {
    name: 'Old House Society',
    notice: 'Lane houses, tiled floors and the people who save them.',
    owner: 1,
    members: [2, 3, 4, 5, 7, 9, 12, 16, 20],
    money: 20,
  },
  {
    name: '周末山野',
    notice: '每个周末都在路上，带上水和好心情。',
    owner: 4,
    members: [1, 2, 6, 10, 12, 18, 22, 26, 28],
    money: 50,
  },
  {
    name: 'Night Kitchen',
    notice: 'Recipes after ten. No photos before everybody has eaten.',
    owner: 5,
    members: [1, 3, 8, 15, 17, 29, 31, 33],
    money: 20,
  },
  {
    name: '江南听琴',
    notice: '一期一会，以琴会友。',
    owner: 8,
    members: [1, 2, 6, 14, 20, 30, 36],
    money: 100,
  },
  {
    name: 'Harbour Sailing Crew',
    notice: 'Wind from the east? We are out.',
    owner: 25,
    members: [13, 19, 35, 37, 31, 3],
    money: 100,
  },
  {
    name: '深夜读书会',
    notice: '读到哪里算哪里。',
    owner: 22,
    members: [18, 24, 30, 34, 42, 12],
    money: 20,
  },
  { name: 'Gallery Friends', notice: 'First Thursdays.', owner: 37, members: [1, 17, 23, 39, 9], money: 200 },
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
  });
}
