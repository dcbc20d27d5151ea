import type { partyApi } from '../../src/api/partyApi';
import { Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import {
  PacketFlag,
  PartyApplyStatus,
  type PartyChatInfoDto,
  PartyJoinStatus,
  PartyStatus,
  SigninFlag,
} from '../../src/models/party';
import type { Backend, Call, Handler, HandlerFor } from '../backend';
import { clubNotice, isMember } from '../clubs';
import { newPacket } from '../packets';
import {
  addGuest,
  chatInfo,
  closed,
  guestIds,
  guestOf,
  hostFor,
  isGuest,
  isOpen,
  isPublic,
  joined,
  leads,
  ledParty,
  mayCome,
  ownParty,
  partyChanged,
  partyNotice,
  partyOf,
} from '../parties';
import { seenBy } from '../partyLife';
import { areFriends, baseOf, lookOf } from '../people';
import type { Party, PartyGuest } from '../records';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';
import { page } from './page';

/** What the guests of a party do: from applications and invitations to their chat and its packets. */

const wishes = (
  { id, user, be_present_flag, airline_ticket_flag, hotel_flag }: PartyGuest,
  backend: Backend,
) => {
  const member = backend.member(user);
  const { avatar_frame } = baseOf(backend, member);
  const { is_new } = member.info;
  return {
    id,
    be_present_flag,
    airline_ticket_flag,
    hotel_flag,
    is_new: is_new ?? Flag.no,
    user: { id: member.id, avatar_frame, ...lookOf(backend, member) },
  };
};

export const apply: Handler = ({ backend, me, body }) => {
  const party = partyOf(backend, body.party_id);
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  if (closed.includes(party.status)) throw new Refusal('Party Finished');
  if (isGuest(party, me.id)) throw new Refusal('Already In Party');
  if (!isOpen(party)) throw new Refusal('Party Status Wrong');
  if (!mayCome(backend, party, me.id)) throw new Refusal('U R Not Club Member');
  if (party.guests[me.id]?.status === PartyJoinStatus.Applying) throw new Refusal('In Applying');
  const { be_present_flag, airline_ticket_flag, hotel_flag, remarks = '' } = body;
  const wanted = { be_present_flag, airline_ticket_flag, hotel_flag, remarks };
  addGuest(backend, party, me.id, { ...wanted, status: PartyJoinStatus.Applying });
  const applicant = baseOf(backend, me);
  for (const id of [party.owner, party.assistant])
    if (id) backend.post.notify(id, 'party_application', { party_id: party.id, applicant });
};

export const applications: HandlerFor<typeof partyApi.getPartyApplyListNew> = (call) => {
  const { backend, params, query } = call;
  const party = ledParty(call, params.id);
  const all = Object.values(party.guests).filter(({ user }) => user !== party.owner);
  const { list, total } = page(all.toReversed(), query);
  return {
    total,
    list: list.map((guest) => ({
      ...wishes(guest, backend),
      remarks: guest.remarks,
      status: guest.status as PartyApplyStatus,
    })),
  };
};

export const answer: Handler = (call) => {
  const { backend, params, body } = call;
  for (const party of Object.values(backend.state.parties)) {
    const guest = Object.values(party.guests).find(({ id }) => id === params.id);
    if (!guest) continue;
    ledParty(call, party.id, 'U R Not Owner');
    if (closed.includes(party.status)) throw new Refusal('Party Status Wrong');
    if (guest.status !== PartyJoinStatus.Applying)
      throw new Refusal('Handled Already', 403, { error_status: guest.status });
    if (Number(body.result) === 1 && joined(party) >= party.num) throw new Refusal('Over Limit');
    if (Number(body.result) === 1) welcome(backend, party, backend.member(guest.user));
    else guest.status = PartyApplyStatus.Refused;
    return;
  }
  throw notFound('Application');
};

function welcome(backend: Backend, party: Party, member: Member): void {
  const guest = party.guests[member.id] ?? addGuest(backend, party, member.id);
  guest.status = PartyJoinStatus.Approved;
  partyNotice(backend, party, 8, {}, [member.id]);
  const others = guestIds(party).filter((id) => id !== member.id);
  partyNotice(backend, party, 10, { user: baseOf(backend, member) }, others);
}

export const invite: HandlerFor<typeof partyApi.inviteParty> = ({ backend, me, body }) => {
  const party = partyOf(backend, body.party_id);
  guestOf(party, me);
  if (!isPublic(party) || closed.includes(party.status)) throw new Refusal('Party Status Wrong');
  const ids = (text: unknown) =>
    String(text ?? '')
      .split(',')
      .filter(Boolean);
  const invitation = (to: string) => ({
    party: chatInfo(backend, party, to),
    user: me.id === party.owner ? hostFor(backend, party, to) : baseOf(backend, me),
  });
  const fail_users = ids(body.users).flatMap((id) => {
    if (backend.member(id).banned !== undefined) return { id, error_message: 'User Banned' };
    if (!areFriends(backend, me.id, id)) return { id, error_message: 'Not Friend' };
    backend.post.command(id, 'private_system_msg', me.id, { type: 9, content: invitation(id) });
    return [];
  });
  const fail_clubs = ids(body.clubs).flatMap((id) => {
    const club = backend.state.clubs[id];
    if (!club || !isMember(club, me.id)) return { id, error_message: 'Not Club Member' };
    if (club.flag_freeze) return { id, error_message: 'Club frozen' };
    for (const member of Object.keys(club.members))
      clubNotice(backend, club, 13, invitation(member), [member]);
    return [];
  });
  return { fail_users, fail_clubs };
};

/** Returns the guests of a party. `type`: 1 all of them, 2 all but the owner and the secretary. */
export const guests: HandlerFor<typeof partyApi.getPartyMemberList> = ({ backend, me, params, query }) => {
  const party = partyOf(backend, params.id);
  const hidden = party.flag_anonymous && !isGuest(party, me.id) ? party.owner : undefined;
  const all = guestIds(party).filter((id) => id !== hidden && (query.type === '1' || !leads(party, id)));
  return { list: page(all, query).list.map((id) => wishes(party.guests[id], backend)) };
};

export const kick: Handler = (call) => {
  const { backend, body } = call;
  const party = ledParty(call, body.party_id);
  for (const id of String(body.user_id).split(',')) {
    if (!isGuest(party, id) || id === party.owner) continue;
    party.guests[id].status = PartyJoinStatus.Kicked;
    partyNotice(backend, party, 4, {}, [id]);
  }
  partyChanged(backend, party);
};

export const report: Handler = ({ backend, me, body }) =>
  backend.log(`${me.info.nickname} reports member ${body.user_id} of party ${body.party_id}`);

// ── During the party ───────────────────────────────────────────────────────────────────────────────────────

export const signIn: Handler = ({ backend, me, body }) => {
  const party = partyOf(backend, body.party_id);
  const guest = guestOf(party, me);
  if (party.status !== PartyStatus.Started) throw new Refusal('Party Status Wrong');
  if (guest.signin_flag === SigninFlag.Signed) return; // a guest's arrival is announced only once
  guest.signin_flag = SigninFlag.Signed;
  partyNotice(backend, party, 9, { user: baseOf(backend, me) });
};

/** Sends the party's reward, which is paid already, as a packet for the guests who have signed in there. */
export const sendPacket: Handler = (call) => {
  const { backend, me, body } = call;
  const party = ownParty(call, body.party_id);
  if (party.status !== PartyStatus.Started) throw new Refusal('Party Status Wrong');
  if (party.packet_flag === PacketFlag.Sended || !party.packet_money) throw new Refusal('Has Sent');
  const present = guestIds(party).filter((id) => party.guests[id].signin_flag === SigninFlag.Signed);
  if (!present.length) throw new Refusal('User Number Limit');
  party.packet_flag = PacketFlag.Sended;
  const packet = newPacket(backend, me.id, {
    type: PackType.Party,
    total_money: party.packet_money / backend.settings.diamondsPerYuan,
    total_num: Math.min(present.length, party.packet_money), // a share is at least one diamond
    diamonds: party.packet_money,
    party: party.id,
  });
  const { id, type, total_money, total_num, memo } = packet;
  partyNotice(backend, party, 3, {
    sender: baseOf(backend, me),
    packet: { id, type, total_money, total_num, memo },
  });
};

/** The parties whose chats the member is in. Phones add `owner` and `unReadApplyNum` themselves. */
export const chats = (({ backend, me }) => ({
  list: Object.values(backend.state.parties)
    .filter((party) => isGuest(party, me.id) && isPublic(party))
    .map((party) => chatInfo(backend, seenBy(backend, party, me.id), me.id)),
})) satisfies (call: Call) => { list: Omit<PartyChatInfoDto, 'owner' | 'unReadApplyNum'>[] };

export const setChat: Handler = ({ backend, me, params, body }) => {
  const guest = guestOf(partyOf(backend, params.id), me);
  for (const field of ['flag_top', 'flag_no_disturb'] as const)
    if (body[field] !== undefined) guest[field] = Number(body[field]) ? Flag.yes : Flag.no;
};

const places = [
  'Long Bar',
  'Riverside Terrace',
  'The Botanist',
  '外滩十八号',
  '梧桐花园',
  '江畔会所',
  '云顶茶室',
];

export const findPlaces: HandlerFor<typeof partyApi.getAddressList> = ({ query }) => {
  const wanted = (query.content ?? '').toLowerCase();
  const found = places.filter((name) => name.toLowerCase().includes(wanted));
  const list = (found.length ? found : places).map((name) => ({
    uid: `place-${places.indexOf(name)}`,
    name,
    address: `${query.city ?? '上海市'} · ${name}`,
  }));
  return { list: page(list, query).list };
};
