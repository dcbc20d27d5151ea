import { randomInt } from 'node:crypto';
import { PackType } from '../src/models/chat';
import type { Backend } from './backend';
import { worldNotice } from './chat/world';
import { clubNotice, isMember } from './clubs';
import { earn, refund } from './money';
import { isGuest, partyNotice } from './parties';
import { baseOf } from './people';
import type { Club, Packet } from './records';
import { notFound, Refusal } from './refusal';
import type { Member } from './state';

const minute = 60;
const hour = 60 * minute;

/** How long a packet of each type can be opened, in seconds. */
const lifetimes: Record<PackType, number> = {
  [PackType.Everyday]: hour,
  [PackType.Reward]: hour,
  [PackType.World]: 10 * minute,
  [PackType.Task]: hour,
  [PackType.Recharge]: 10 * minute,
  [PackType.PersonalTask]: 24 * hour,
  [PackType.Party]: 24 * hour,
  [PackType.PartyReward]: hour,
  [PackType.Match]: 10 * minute,
  [PackType.Adventure]: minute,
  [PackType.Secretary]: hour,
};

/** Packets of at least this many yuan are announced in the world channel. */
export const announcedFrom = 200;

/** Splits cents into random shares: at least one cent, and at most twice the average of what is left. */
export function shares(cents: number, count: number): number[] {
  const cut: number[] = [];
  for (let left = count; left > 1; left--) {
    const most = Math.min(Math.floor((2 * cents) / left), cents - (left - 1));
    const share = randomInt(1, Math.max(2, most + 1));
    cut.push(share);
    cents -= share;
  }
  return [...cut, cents];
}

export function newPacket(
  backend: Backend,
  sender: string,
  fields: Pick<Packet, 'type' | 'total_money' | 'total_num'> & Partial<Packet>,
): Packet {
  const now = backend.clock.seconds();
  const id = String(backend.store.newId());
  const packet: Packet = {
    id,
    sender,
    memo: '',
    diamonds: 0,
    left: shares(Math.round(fields.total_money * 100), fields.total_num),
    taken: [],
    created_at: now,
    expires_at: now + lifetimes[fields.type],
    ...fields,
  };
  backend.state.packets[id] = packet;
  return packet;
}

export function packetOf(backend: Backend, id: unknown): Packet {
  const packet = backend.state.packets[String(id)];
  if (!packet) throw notFound('Packet');
  return packet;
}

/** Whether a member gets no share of a daily packet, having joined the club less than a day before it. */
export const joinedTooLate = (club: Club, id: string, { created_at }: Packet): boolean =>
  created_at - club.members[id].joined < 24 * hour;

/** Throws unless the packet is for this member, or for a party or a club that the member belongs to. */
function checkReceiver(backend: Backend, me: Member, packet: Packet): void {
  if (packet.to && packet.to !== me.id) throw new Refusal('Not For You');
  const party = packet.party ? backend.state.parties[packet.party] : undefined;
  if (packet.party && !(party && isGuest(party, me.id))) throw new Refusal('Not In Party');
  if (party && packet.type === PackType.Party && !party.guests[me.id].signin_flag)
    throw new Refusal('No Signin At The Party');
  if (!packet.club) return;
  const club = backend.state.clubs[packet.club];
  if (!club || !isMember(club, me.id)) throw new Refusal('U R Not Club Member');
  if (club.flag_freeze) throw new Refusal('Club Banned');
  if (packet.type === PackType.Secretary && !club.assistant.includes(me.id))
    throw new Refusal('Not a secretary');
  if (packet.type !== PackType.Everyday) return;
  if (club.owner === me.id) throw new Refusal('Club Owner Limit');
  if (joinedTooLate(club, me.id, packet)) throw new Refusal('First Day Limit');
}

/** Throws if the member can't open the packet now. Each reason has its own message in the app. */
export function checkPacket(backend: Backend, me: Member, packet: Packet): void {
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  if (packet.taken.some(({ user }) => user === me.id)) throw new Refusal('Has Received Packet');
  // Only in truth or dare can the sender open the packet, too.
  if (packet.sender === me.id && packet.type !== PackType.Adventure)
    throw new Refusal('Can Not Receive Own Packet');
  checkReceiver(backend, me, packet);
  const more = { world_packet_overtime: lifetimes[packet.type] };
  if (!packet.left.length) throw new Refusal('No Remaining Packet');
  if (packet.over || backend.clock.seconds() >= packet.expires_at)
    throw new Refusal('Packet Expired Limit', 403, more);
}

/** Gives the next share to the member, as earnings. Returns its value in yuan. */
export function takeShare(backend: Backend, me: Member, packet: Packet): number {
  const cents = packet.left.shift()!;
  packet.taken.push({ user: me.id, cents, at: backend.clock.now() });
  earn(me, Math.round((cents * backend.settings.diamondsPerYuan) / 100));
  tellSender(backend, me, packet);
  return cents / 100;
}

function tellSender(backend: Backend, me: Member, packet: Packet): void {
  const user = baseOf(backend, me);
  const content = { packet_id: packet.id, type: packet.type, user, packet_remain_num: packet.left.length };
  const { post, state } = backend;
  if (packet.to)
    post.command(packet.sender, 'private_system_msg', me.id, {
      type: packet.type === PackType.Match ? 11 : 1,
      content,
    });
  else if (packet.party) partyNotice(backend, state.parties[packet.party], 15, content, [packet.sender]);
  else if (packet.club) {
    const notice = packet.type === PackType.Adventure ? 16 : 9;
    if (packet.sender !== me.id)
      clubNotice(backend, state.clubs[packet.club], notice, content, [packet.sender]);
  } else if (!packet.left.length) announceEnd(backend, packet, 2);
}

/** Announces in the world channel that a packet is over: 2 all shares are taken, 3 it has expired. */
const announceEnd = (backend: Backend, packet: Packet, type: 2 | 3) =>
  worldNotice(backend, type, {
    packet: { id: packet.id, type: packet.type, total_money: packet.total_money },
    sender: baseOf(backend, backend.member(packet.sender)),
  });

/**
 * Refunds the shares that nobody took to the member who has paid them, with a notice in the chat where the
 * packet was.
 */
export function expirePacket(backend: Backend, packet: Packet): void {
  packet.over = true;
  if (!packet.left.length) return;
  const cents = packet.left.reduce((sum, share) => sum + share, 0);
  const return_diamond = Math.floor((packet.diamonds * cents) / Math.round(packet.total_money * 100));
  const { post, state } = backend;
  const party = state.parties[packet.party ?? ''];
  // The reward of a club's party was paid by the club's owner, even if a secretary has sent it.
  const payer = packet.type === PackType.Party ? party.payer : packet.sender;
  refund(backend, backend.member(payer), return_diamond, 'back_packet');
  const content = { packet_id: packet.id, type: packet.type, return_diamond };
  if (packet.to) {
    const isPrize = packet.type === PackType.Match;
    post.command(packet.sender, 'private_system_msg', packet.to, { type: isPrize ? 12 : 2, content });
    // Notice 3 says that the packet expired after a day. A questionnaire's prize expires after ten minutes.
    if (!isPrize) post.command(packet.to, 'private_system_msg', packet.sender, { type: 3, content });
  } else if (party) {
    if (isGuest(party, payer)) partyNotice(backend, party, 16, content, [payer]);
  } else if (packet.club && state.clubs[packet.club]) {
    const club = state.clubs[packet.club];
    clubNotice(backend, club, 14, content, [packet.sender]);
    for (const id of Object.keys(club.members)) post.notify(id, 'group_packet_expire', { club_id: club.id });
  } else if (!packet.club) announceEnd(backend, packet, 3);
}
