import type { Payload } from '../../src/models/payload';
import type { Backend } from '../backend';
import { guestIds, isGuest } from '../parties';
import { baseOf } from '../people';
import type { Member } from '../state';

/** Returns 0 if the message was sent, a negative number if not. */
export function sendToParty(backend: Backend, me: Member, { to, msg }: Payload): number {
  const party = backend.state.parties[String(to)];
  if (!party || !isGuest(party, me.id)) return -1;
  const stamped = {
    from: me.id,
    to: party.id,
    msg: { ...msg, sender: me.id, target: party.id, userBase: baseOf(backend, me) },
    timestamp: backend.clock.stamp(),
  };
  for (const id of guestIds(party)) if (id !== me.id) backend.post.send(id, 'party:message', stamped);
  return 0;
}
