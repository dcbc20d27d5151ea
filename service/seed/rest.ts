import { FileType, Flag } from '../../src/core/enums';
import { ClubApplicationStatus, ClubApplicationType } from '../../src/models/club';
import { peopleFor } from '../../src/models/personalTask';
import { seedAnimals } from '../areas/animals';
import { giveCards, newCard } from '../areas/cards';
import { grantCoupon } from '../areas/lifestyle';
import type { Backend } from '../backend';
import { addNotice } from '../people';
import type { ClubRequest } from '../records';
import { idOf } from './people';

const tasks: [owner: number, context: string, kind: FileType.Image | FileType.Video, reward: number][] = [
  [1, 'Show me the most beautiful staircase you know.', FileType.Image, 100],
  [1, 'Ten seconds of rain on a window.', FileType.Video, 200],
  [4, '你见过的最高的地方', FileType.Image, 150],
  [7, 'Your best noodle soup.', FileType.Image, 80],
  [13, 'A toast to somebody absent.', FileType.Video, 300],
  [16, '画一座你想住的房子', FileType.Image, 100],
  [22, '用五秒钟说明今天的心情', FileType.Video, 200],
  [37, 'A picture that hangs a little crooked.', FileType.Image, 500],
];

/** Requests that wait, tasks, a competition: what is left to give every screen something to show. */
export function seedRest(backend: Backend): void {
  const { state, store, clock } = backend;
  const now = clock.seconds();

  [23, 26, 31].forEach((from, index) => {
    const id = String(store.newId());
    const apply_content = ['I liked your tiles.', '可以认识一下吗？', ''][index];
    const created_at = now - 3600 * (index + 1);
    const gift = { gift: 6 + index, number: 1 + index };
    state.friendRequests[id] = {
      id,
      apply_content,
      created_at,
      ...gift,
      from: idOf(from),
      to: idOf(1),
      status: 0,
    };
  });

  const { Apply, Invite } = ClubApplicationType;
  const { Applying, Passed } = ClubApplicationStatus;
  const requests: [
    owner: number,
    request: Pick<ClubRequest, 'type' | 'status' | 'user' | 'inviter' | 'reason'>,
  ][] = [
    [
      1,
      { type: Apply, status: Passed, user: idOf(16), reason: 'My grandmother lived in one of your houses.' },
    ],
    [25, { type: Invite, status: Applying, user: idOf(1), inviter: idOf(25), reason: '' }],
    [1, { type: Apply, status: Applying, user: idOf(29), reason: 'I draw old doors. May I come and look?' }],
  ];
  requests.forEach(([owner, request], index) => {
    const id = String(store.newId());
    const club = Object.values(state.clubs).find((one) => one.owner === idOf(owner))!.id;
    const created_at = now - 7200 * (requests.length - index);
    state.clubRequests[id] = { ...request, id, club, created_at, hidden: [] };
  });

  for (const [owner, context, content_type, reward] of tasks) {
    const task = String(store.newId());
    state.personalTasks[task] = {
      id: task,
      context,
      content_type,
      reward,
      owner: idOf(owner),
      shot: Flag.no,
      num: peopleFor(reward),
      submissions: [],
    };
  }
  // The first one has been answered already: one proof was rewarded, one waits for its host.
  const [first] = Object.values(state.personalTasks);
  for (const [place, like_flag, age] of [
    [20, 1, 90_000],
    [14, 0, 8_000],
  ]) {
    const [user, file] = [idOf(place), `proof-${place}`];
    state.files[file] = {
      id: file,
      owner: user,
      type: FileType.Image,
      name: '',
      signature: '',
      arrived: true,
      drawn: `/media/photo/${file}.png`,
      width: 900,
      height: 1200,
    };
    const { reward } = first;
    first.submissions.push({
      id: String(store.newId()),
      user,
      file,
      reward,
      created_at: now - age,
      like_flag,
    });
  }

  [
    [1, 9],
    [1, 14],
    [9, 20],
    [4, 1],
  ].forEach(([from, to]) => {
    state.introductions.push({
      id: String(store.newId()),
      from: idOf(from),
      to: idOf(to),
      status: 1,
      bought: 300,
    });
  });

  for (const [days, ticket, money] of [
    [40, 8000, 400],
    [9, 4000, 200],
  ])
    state.withdrawals.push({
      id: String(store.newId()),
      user: idOf(9),
      ticket,
      money,
      result: 'paid',
      created_at: (now - days * 86_400) * 1000,
    });

  for (let place = 1; place <= 9; place++)
    state.wanted[place] = Array.from({ length: 3 + ((place * 5) % 14) }, (_, index) =>
      idOf(2 + ((place + index * 2) % 38)),
    );

  state.competition = {
    id: store.newId(),
    created_at: now - 86_400,
    end_time: now + 6 * 86_400,
    entries: {},
  };
  [3, 5, 9, 12, 15, 21, 27].forEach((place, index) => {
    const user = idOf(place);
    state.competition.entries[user] = {
      id: String(store.newId()),
      user,
      file: `entry-${user}`,
      likes: { [idOf(4 + index)]: 30 - 4 * index, [idOf(16)]: 2 * index + 1 },
      masked: [],
      created_at: now - 80_000 + index * 5_000,
    };
  });

  // Everybody may read who knew the author best.
  const choices = (every: number) =>
    Object.fromEntries(
      Array.from({ length: 13 }, (_, place) => [place, 10 * place + Number(!(place % every))]),
    );
  const questionnaire = String(store.newId());
  state.questionnaires[questionnaire] = {
    id: questionnaire,
    user: idOf(2),
    money: 1000,
    answers: choices(2),
    guesses: { [idOf(1)]: choices(4), [idOf(9)]: choices(3), [idOf(14)]: choices(5) },
    expires_at: now - 3600,
    over: true,
  };

  for (const grade of [1, 2, 3] as const) newCard(backend, grade);
  giveCards(backend, backend.member(idOf(13)));

  for (const member of Object.values(state.members)) grantCoupon(backend, member);

  seedAnimals(backend);

  addNotice(backend, idOf(1), 'Welcome to Corvida.');
  addNotice(backend, idOf(1), 'Daniel Ashworth has joined your club.', idOf(13));
}
