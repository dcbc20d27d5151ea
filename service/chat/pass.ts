import type { Payload } from '../../src/models/payload';
import { concerns } from '../areas/clubRequests';
import type { Backend } from '../backend';
import { areFriends } from '../people';
import type { Member } from '../state';

/**
 * Passes on what a club's manager and an applicant or invited person write to each other about joining the
 * club. Unlike all other events, this one is sent as JSON text.
 */
export function passReply(backend: Backend, me: Member, { to, msg }: Payload): string {
  const data = { from: me.id, to: String(to), msg };
  const request = backend.state.clubRequests[String(msg?.club_msg_id)];
  const isBetween = request && [me.id, data.to].every((id) => concerns(backend, request, id));
  if (!isBetween || (me.id === request.user) === (data.to === request.user)) return 'no relationship';
  backend.post.send(data.to, 'space msg', JSON.stringify({ data, datetime: backend.clock.stamp() }));
  return 's';
}

/**
 * STUN and TURN servers for calls. Phones in the same network find each other without them.
 */
const iceServers = JSON.parse(process.env.ICE_SERVERS ?? '[]');

/**
 * Passes on the signals with which two friends' phones start a video call. A member who has blocked the
 * caller gets none of them: the caller's phone rings until it gives up.
 */
export function passCall(backend: Backend, me: Member, { event, to, clientData }: Payload) {
  const receiver = String(to);
  if (!areFriends(backend, me.id, receiver)) return 'not friend';
  const signal = { event, from: me.id, timestamp: backend.clock.stamp(), clientData };
  if (!backend.state.blocks[receiver]?.includes(me.id)) backend.post.send(receiver, 'rtc', signal);
  return event === 'call' || event === 'accept' ? { iceServers } : 's';
}
