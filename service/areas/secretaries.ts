import type { clubApi } from '../../src/api/clubApi';
import { ClubMemberType } from '../../src/models/club';
import type { Backend, Handler, HandlerFor } from '../backend';
import { secretaryTask } from '../clubCalendar';
import { clubNotice, clubOf, isMember, nextPayday, ownClub } from '../clubs';
import { wholeNumber } from '../money';
import { baseOf } from '../people';
import type { Club } from '../records';
import { Refusal } from '../refusal';

/** A club's secretaries, who run it together with its owner, and their monthly packet. */

function checkPacket({ packet_amount, day }: Record<string, unknown>): void {
  if (day !== undefined) wholeNumber(day, 1, 31, new Refusal('Wrong Day', 400));
  if (packet_amount === undefined) return;
  wholeNumber(packet_amount, 500, Number.MAX_SAFE_INTEGER, new Refusal('Minimum red packet 500', 400));
  wholeNumber(packet_amount, 500, 10_000, new Refusal('Maximum red packet 10000', 400));
}

function setPacket(backend: Backend, { secretaries }: Club, fields: Record<string, unknown>): void {
  for (const field of ['day', 'packet_amount', 'flag_task'] as const)
    if (fields[field] !== undefined) secretaries[field] = Number(fields[field]);
  if (fields.day !== undefined) secretaries.pay_at = nextPayday(backend.clock.now(), secretaries.day);
}

/** `type` 2 appoints secretaries, 0 dismisses them. */
export const setSecretaries: HandlerFor<typeof clubApi.addClubSecretaries> = ({
  backend,
  me,
  query,
  body,
}) => {
  const club = ownClub(backend, me, query.club_id);
  const appoint = Number(body.type) === ClubMemberType.Secretary;
  const { day, packet_amount } = body;
  checkPacket(body);
  const ids = String(body.user_id)
    .split(',')
    .filter((id) => id !== club.owner && club.assistant.includes(id) !== appoint);
  for (const id of ids) if (!isMember(club, id)) throw new Refusal('Not Found', 404);
  club.assistant = appoint
    ? [...club.assistant, ...ids]
    : club.assistant.filter((assistant) => !ids.includes(assistant));
  setPacket(backend, club, { day, packet_amount });
  const user = ids.map((id) => baseOf(backend, backend.member(id)));
  if (ids.length) clubNotice(backend, club, appoint ? 20 : 24, { user });
  return { user_id: ids };
};

export const secretarySettings: HandlerFor<typeof clubApi.getClubSecretarySettingDetail> = ({
  backend,
  query,
}) => {
  const club = clubOf(backend, query.club_id);
  const { packet_amount, day, flag_task } = club.secretaries;
  const assistant = club.assistant.map((id) => ({ id }));
  return { packet_amount, day, flag_task, task_status: secretaryTask(backend, club), assistant };
};

export const updateSecretarySettings: Handler = ({ backend, me, params, body }) => {
  const club = ownClub(backend, me, params.id);
  checkPacket(body);
  setPacket(backend, club, body);
};
