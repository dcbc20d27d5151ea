import { PartyStatus } from '../../src/models/party';
import type { Backend } from '../backend';
import { newParty } from '../parties';
import type { Review, ReviewKind } from '../records';
import { idOf } from './people';

/** The numbers of three seeded members: their reviews wait for a decision through `/control/reviews`. */
const busy = 16;
const unknown = 27;
const applicant = 41;

/** The number of a seeded member with failed and pending payouts, cancelled and confirmed reservations. */
const unlucky = 33;

const hour = 3600;

export function seedWaiting(backend: Backend): void {
  const { state, store, clock } = backend;
  const now = clock.seconds();
  const ask = (kind: ReviewKind, place: number, wanted: object = {}, subject = idOf(place)): void => {
    const id = String(store.newId());
    const review: Review = { id, kind, user: idOf(place), subject, wanted, created_at: now, held: true };
    state.reviews[id] = review;
  };
  ask('application', applicant);
  ask('identity', unknown);
  backend.member(idOf(busy)).info.nickname_chances = 0;
  ask('nickname', busy, { nickname: '子安' });
  ask('profile', busy, { signature: '图纸之外，还有生活' });
  const task = Object.values(state.personalTasks).find(({ owner }) => owner === idOf(busy))!;
  ask('task', busy, { context: '画一扇你想推开的门' }, task.id);
  const place = {
    location: '梧桐花园',
    location_uid: 'place-梧桐花园',
    address: '北京市 · 梧桐花园',
    city: '北京市',
  };
  const fields = { ...place, packet_money: 500, appoint_time: now + 72 * hour, created_at: now - hour };
  const party = newParty(backend, idOf(busy), {
    ...fields,
    name: '屋顶电影夜',
    status: PartyStatus.UnderCheck,
  });
  ask('party', busy, {}, party.id);
  newParty(backend, idOf(busy), { ...fields, name: '没有名字的聚会', status: PartyStatus.Rejected });

  const paidOut = { user: idOf(unlucky), ticket: 2000, money: 120 };
  state.withdrawals.push(
    { ...paidOut, id: String(store.newId()), result: 'fail', created_at: (now - 50 * hour) * 1000 },
    { ...paidOut, id: String(store.newId()), created_at: (now - hour) * 1000 },
  );
  for (const [merchant, status, paid, unpaid] of [
    ['1', 4, 200, 0],
    ['5', 2, 176, 176],
    ['8', 2, 120, 0],
  ] as const) {
    const visit = { user: idOf(unlucky), merchant, status, paid, unpaid, name: 'Emily', num: 2 };
    state.reservations.push({ ...visit, id: String(store.newId()), time: now + 100 * hour });
  }
}
