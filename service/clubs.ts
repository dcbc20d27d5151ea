import { Flag } from '../src/core/enums';
import { PartyStatus } from '../src/models/party';
import type { Backend } from './backend';
import { pay } from './money';
import type { Club } from './records';
import { notFound, Refusal } from './refusal';
import { decideReview } from './reviews';
import type { Member } from './state';
import { type Texts, textFor } from './texts';
import { dateOf, dayLength, dayOf, momentOf } from './zone';

export function clubOf(backend: Backend, id: unknown): Club {
  const club = backend.state.clubs[String(id)];
  if (!club) throw notFound('Club');
  return club;
}

export const isMember = ({ members }: Club, id: string): boolean => id in members;

export const isManager = ({ owner, assistant }: Club, id: string): boolean =>
  owner === id || assistant.includes(id);

function checkMayChange(mayChange: boolean, club: Club): Club {
  if (!mayChange) throw new Refusal('U R Not Club Owner');
  if (club.flag_freeze) throw new Refusal('Club Banned');
  return club;
}

export function ownClub(backend: Backend, me: Member, id: unknown): Club {
  const club = clubOf(backend, id);
  return checkMayChange(club.owner === me.id, club);
}

/** Returns a club that the member may manage, as its owner or a secretary. Throws for everybody else. */
export function managedClub(backend: Backend, me: Member, id: unknown): Club {
  const club = clubOf(backend, id);
  return checkMayChange(isManager(club, me.id), club);
}

/** The owner pays for what a club costs, also if a secretary asked for it. */
export const payForClub = (backend: Backend, { owner }: Club, me: Member, diamonds: number): void =>
  pay(backend.member(owner), diamonds, owner === me.id ? 'Diamond Not Enough' : 'Owner Diamond Not Enough');

export function newClub(backend: Backend, owner: string, fields: Partial<Club>): Club {
  const now = backend.clock.seconds();
  const club: Club = {
    id: String(backend.store.newId()),
    name: 'Club',
    notice: '',
    owner,
    assistant: [],
    members: {},
    gender_limit: 3,
    send_time_id: 1,
    packet_money: 20,
    created_at: now,
    flag_chat: Flag.yes,
    flag_freeze: Flag.no,
    flag_privacy: Flag.no,
    flag_super_club: Flag.no,
    flag_super_club_video: Flag.no,
    // A new club gets its first daily task and packet tomorrow.
    task_day: dayOf(backend.clock.now()),
    packet_day: dayOf(backend.clock.now()),
    unpaid: 0,
    // A new club's secretaries aren't paid on its first day.
    secretaries: {
      packet_amount: 500,
      day: 1,
      flag_task: Flag.no,
      pay_at: nextPayday(backend.clock.now() + dayLength, 1),
    },
    ...fields,
  };
  backend.state.clubs[club.id] = club;
  join(club, owner, now);
  return club;
}

/** The next 18:30 on the given day of a month, or on the last day of a shorter month. */
export function nextPayday(now: number, day: number): number {
  const [year, month] = dateOf(now);
  const inMonth = (month: number) => {
    const [, , last] = dateOf(momentOf(year, month + 1, 0));
    return momentOf(year, month, Math.min(day, last), 18, 30);
  };
  const next = inMonth(month);
  return next > now ? next : inMonth(month + 1);
}

export function join(club: Club, id: string, joined: number): void {
  club.members[id] = { joined, flag_disturb: Flag.no, task_ignore_flag: Flag.no };
}

export function leave(club: Club, id: string): void {
  delete club.members[id];
  club.assistant = club.assistant.filter((assistant) => assistant !== id);
}

/**
 * Ends a club, and refuses its parties that are still being reviewed. `type`: 1 the owner has left, 2 the club
 * was frozen for too long, 3 it had no other member.
 */
export function release(backend: Backend, club: Club, type: 1 | 2 | 3, except?: string): void {
  tellClub(backend, club, 'club_released', { club_id: club.id, type }, except);
  delete backend.state.clubs[club.id];
  for (const { id, subject, user } of Object.values(backend.state.reviews)) {
    const party = backend.state.parties[subject];
    if (party?.club_id !== club.id || party.status !== PartyStatus.UnderCheck) continue;
    const reason = textFor(backend.member(user), { en: 'the club has ended', zh: '俱乐部已解散' });
    decideReview(backend, id, false, reason);
  }
}

/** Sends an event to all members of the club, without `except`. */
export function tellClub(backend: Backend, club: Club, event: string, data: object, except?: string): void {
  for (const id of Object.keys(club.members)) if (id !== except) backend.post.notify(id, event, data);
}

/** Sends a notice that members see in the club's chat. `type` is the kind of notice. */
export const clubNotice = (
  backend: Backend,
  club: Club,
  type: number,
  content: object,
  only?: string[],
): void => {
  for (const id of only ?? Object.keys(club.members))
    backend.post.notify(id, 'club_system_message', { club_id: club.id, message: { type, content } });
};

/** Sends a notice with a text of the service, to each member in his language. */
export function clubLine(backend: Backend, club: Club, type: number, texts: Texts): void {
  for (const id of Object.keys(club.members))
    clubNotice(backend, club, type, { text: textFor(backend.member(id), texts) }, [id]);
}
