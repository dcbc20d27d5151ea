import { ClubApplicationStatus, ClubApplicationType } from '../../src/models/club';
import type { Backend } from '../backend';
import type { ClubRequest } from '../records';
import { idOf } from './people';

/** Friend requests to the first member, and applications and invitations of clubs. */
export function seedRequests({ state, store, clock }: Backend): void {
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
}

/** Adds confirmed invitations: some members have brought others into the app. */
export function seedIntroductions({ state, store }: Backend): void {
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
}
