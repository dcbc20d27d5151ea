import { Flag } from '../src/core/enums';
import { PackType } from '../src/models/chat';
import { ClubSecretaryTaskType } from '../src/models/club';
import { PartyStatus } from '../src/models/party';
import { sendTimes } from './areas/clubs';
import { removeIdleMembers, taskOn } from './areas/clubTasks';
import type { Backend } from './backend';
import { clubNotice, nextPayday, release, tellClub } from './clubs';
import { newPacket } from './packets';
import { baseOf } from './people';
import type { Club } from './records';
import { dayLength, dayOf, timeText } from './zone';

/** Sends a club's daily packet, daily task and monthly pay when they are due. Ends an abandoned club. */
export function runClubCalendar(backend: Backend, club: Club): void {
  if (endAbandonedClub(backend, club)) return;
  if (!club.flag_freeze || club.unpaid >= mostUnpaid) giveDailyPacket(backend, club);
  if (club.flag_freeze) return;
  announceTask(backend, club);
  paySecretaries(backend, club);
}

const ends = [
  { since: 'frozen_at', days: 7, type: 2, holds: ({ flag_freeze }: Club) => flag_freeze },
  { since: 'alone_at', days: 3, type: 3, holds: ({ members }: Club) => Object.keys(members).length === 1 },
] as const;

/** Ends a club that was frozen, or had no member but its owner, for too long. Returns whether it did. */
function endAbandonedClub(backend: Backend, club: Club): boolean {
  const now = backend.clock.now();
  for (const { since, holds } of ends) club[since] = holds(club) ? (club[since] ?? now) : undefined;
  const end = ends.find(({ since, days }) => now - (club[since] ?? now) >= days * dayLength);
  if (end) release(backend, club, end.type);
  return !!end;
}

const hour = 3_600_000;

function announceTask(backend: Backend, club: Club): void {
  const now = backend.clock.now();
  const today = dayOf(now);
  if (club.task_day === today) return;
  // Nobody has missed a task whose day ended while the service was down, or was skipped by moving the clock.
  if (now - backend.checkedAt < hour) removeIdleMembers(backend, club, club.task_day);
  club.task_day = today;
  clubNotice(backend, club, 10, { task: taskOn(backend, club, now) });
}

/** Sends a packet with equal shares, paid by the club's owner. Returns false if he can't pay it. */
function sendPacket(
  backend: Backend,
  club: Club,
  type: PackType,
  amount: number,
  total_num: number,
): boolean {
  const owner = backend.member(club.owner);
  const total_money = amount * total_num;
  const diamonds = total_money * backend.settings.diamondsPerYuan;
  if (owner.info.diamond < diamonds) return false;
  owner.info.diamond -= diamonds;
  const left = Array.from({ length: total_num }, () => amount * 100);
  const fields = { type, total_money, total_num, diamonds, left, club: club.id };
  const packet = newPacket(backend, owner.id, fields);
  tellClub(backend, club, 'group_packet', {
    club_id: club.id,
    sender: baseOf(backend, owner),
    packet: { id: packet.id, type, total_money, total_num },
    memo: '',
    message_no: `packet_${packet.id}`,
  });
  return true;
}

const mostUnpaid = 3;

/** Sends the daily packet. If the owner can't pay it three times, the club is frozen until he can. */
function giveDailyPacket(backend: Backend, club: Club): void {
  const now = backend.clock.now();
  const today = dayOf(now);
  const time = sendTimes.find(({ id }) => id === club.send_time_id)?.time ?? '';
  if (club.packet_day === today || timeText(now).slice(11) < time) return;
  club.packet_day = today;
  const receivers = Object.keys(club.members).length - 1;
  if (!receivers) return;
  if (sendPacket(backend, club, PackType.Everyday, club.packet_money, receivers)) {
    club.unpaid = 0;
    club.flag_freeze = Flag.no;
  } else if (++club.unpaid >= mostUnpaid) club.flag_freeze = Flag.yes;
}

/** Pays the secretaries once a month; with `flag_task`, only if the club has held a party in that month. */
function paySecretaries(backend: Backend, club: Club): void {
  const { secretaries, assistant } = club;
  const now = backend.clock.now();
  if (now < secretaries.pay_at) return;
  secretaries.pay_at = nextPayday(now, secretaries.day);
  if (!assistant.length) return;
  const concerned = [club.owner, ...assistant];
  if (secretaries.flag_task && secretaryTask(backend, club) !== ClubSecretaryTaskType.Haved)
    clubNotice(backend, club, 25, {}, concerned);
  else if (!sendPacket(backend, club, PackType.Secretary, secretaries.packet_amount, assistant.length))
    clubNotice(backend, club, 22, {}, concerned);
}

/** Whether the club has held a party this month, has announced one, or neither. */
export function secretaryTask({ state, clock }: Backend, club: Club): ClubSecretaryTaskType {
  const month = (at: number) => timeText(at).slice(0, 7);
  const parties = Object.values(state.parties).filter(
    ({ club_id, created_at }) => club_id === club.id && month(created_at * 1000) === month(clock.now()),
  );
  if (parties.some(({ status }) => status === PartyStatus.Ended)) return ClubSecretaryTaskType.Haved;
  return parties.some(({ status }) => status >= PartyStatus.Approved)
    ? ClubSecretaryTaskType.Having
    : ClubSecretaryTaskType.No;
}
