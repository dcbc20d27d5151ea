import { Flag } from '../../src/core/enums';
import type { Payload } from '../../src/models/payload';
import type { Backend } from '../backend';
import { isMember } from '../clubs';
import { baseOf } from '../people';
import type { Club } from '../records';
import type { Member } from '../state';

/**
 * Sends a message to a club. The returned flags say why that failed: writing is off (`flag_chat` 0), the
 * sender is no member (`flag_banned` 1), or the club is frozen.
 */
export function sendToClub(backend: Backend, me: Member, { to, msg }: Payload) {
  const club = backend.state.clubs[String(to)];
  const flags = {
    flag_chat: club?.flag_chat ?? Flag.no,
    flag_banned: club && isMember(club, me.id) ? Flag.no : Flag.yes,
    flag_freeze: club?.flag_freeze ?? Flag.yes,
  };
  if (!flags.flag_chat || flags.flag_banned || flags.flag_freeze) return flags;
  deliverToClub(backend, me, club, msg, backend.clock.stamp());
  return flags;
}

export function deliverToClub(
  backend: Backend,
  from: Member,
  club: Club,
  msg: Payload,
  datetime: number,
): void {
  const send_user = baseOf(backend, from);
  const stamped = { from: from.id, to: club.id, msg: { ...msg, send_user }, datetime };
  for (const id of Object.keys(club.members)) if (id !== from.id) backend.post.send(id, 'club msg', stamped);
}
