import type { partyApi } from '../../src/api/partyApi';
import { Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import {
  PacketFlag,
  PartyApplyStatus,
  type PartyChatInfoDto,
  type PartyDetail,
  PartyJoinStatus,
  type PartyListItem,
  PartyStatus,
  PartyType,
  SigninFlag,
} from '../../src/models/party';
import type { Answers, Backend, Call, Handler } from '../backend';
import { worldNotice } from '../chat/world';
import { clubNotice, isMember, managedClub } from '../clubs';
import { diamondsPerYuan, pay, refund, whole } from '../money';
import { newPacket } from '../packets';
import {
  addGuest,
  chatInfo,
  guestIds,
  guestOf,
  isGuest,
  joined,
  newParty,
  partyChanged,
  partyNotice,
  partyOf,
  pictureOf,
} from '../parties';
import { areFriends, baseOf, lookOf } from '../people';
import type { Party, PartyGuest } from '../records';
import { missing, Refusal } from '../refusal';
import type { Member } from '../state';
import { prices } from './app';
import { before, page } from './page';

const closed = [PartyStatus.Canceled, PartyStatus.Rejected, PartyStatus.Ended];

const ownParty = ({ backend, me }: Call, id: unknown): Party => {
  const party = partyOf(backend, id);
  if (party.owner !== me.id) throw new Refusal('U R Not Party Owner');
  return party;
};

/** The secretary runs a party with its owner. */
const ledParty = ({ backend, me }: Call, id: unknown, phrase = 'U R Not Party Owner'): Party => {
  const party = partyOf(backend, id);
  if (party.owner !== me.id && party.assistant !== me.id) throw new Refusal(phrase);
  return party;
};

/** What a club's party costs is the club's owner's to pay, whoever gives it. */
const payerOf = (backend: Backend, { owner, club_id }: Pick<Party, 'owner' | 'club_id'>): Member =>
  backend.member(backend.state.clubs[club_id]?.owner ?? owner);

/** Diamonds for the guests, none perhaps. */
const rewardOf = (sent: unknown) =>
  whole(sent ?? 0, 0, 10_000_000, new Refusal('invalid param packet_money', 400));

const payReward = (payer: Member, me: Member, diamonds: number): void =>
  pay(payer, diamonds, payer.id === me.id ? 'Diamond Not Enough' : 'Owner Diamond Not Enough');

/** The phrase carries the status that stands in the way. */
const checkStatus = ({ status }: Party, ...wrong: PartyStatus[]): void => {
  if (wrong.includes(status)) throw new Refusal(`Party Status ${status}`);
};

// ── Parties ─────────────────────────────────────────────────────────────────────────────────────────────────

function item(backend: Backend, party: Party, me: string): PartyListItem {
  const { id, type, status, name, num, city, location, appoint_time, tags, created_at } = party;
  return {
    ...{ id, type, status, name, num, city, location, appoint_time, tags, created_at },
    join_status: party.guests[me]?.status ?? PartyJoinStatus.NoApply,
    user: baseOf(backend, backend.member(party.owner)),
    small_pic_url: pictureOf(backend, party),
    big_pic_url: pictureOf(backend, party),
  };
}

function detailOf(backend: Backend, party: Party, me: string): PartyDetail {
  const { club_id, location_uid, address, description, packet_money, packet_flag } = party;
  const { ticket_hotel_flag, flag_anonymous } = party;
  return {
    ...item(backend, party, me),
    ...{ club_id, location_uid, address, description, packet_money, packet_flag },
    ...{ ticket_hotel_flag, flag_anonymous },
    user_id: party.owner,
    assistant: party.assistant ? { id: party.assistant } : undefined,
    join_num: joined(party),
    apply_num: Object.values(party.guests).filter(({ status }) => status === PartyJoinStatus.Applying).length,
    head_pic_url: pictureOf(backend, party),
  };
}

/** 1 those open to the reader, 2 the reader's own and joined ones. */
export const list: Answers<typeof partyApi.getPartyList> = ({ backend, me, query }) => {
  const all = before(Object.values(backend.state.parties), query.sync_time).toReversed();
  const mayCome = ({ type, club_id }: Party) =>
    type !== PartyType.club ||
    (backend.state.clubs[club_id] && isMember(backend.state.clubs[club_id], me.id));
  const wanted =
    query.type === '2'
      ? all.filter(({ guests }) => me.id in guests)
      : all.filter((party) => !closed.includes(party.status) && mayCome(party));
  const { list, total } = page(wanted, query);
  return { list: list.map((party) => item(backend, party, me.id)), total };
};

export const detail: Answers<typeof partyApi.getPartyDetail> = ({ backend, me, params }) =>
  detailOf(backend, partyOf(backend, params.id), me.id);

const fields = [
  ...(['name', 'description', 'city', 'location', 'location_uid', 'address', 'appoint_time'] as const),
  ...(['num', 'ticket_hotel_flag', 'flag_anonymous'] as const),
];

function checkFields({ backend, body }: Call, payer: Member): void {
  if (body.appoint_time && Number(body.appoint_time) < backend.clock.seconds())
    throw new Refusal('Can Not Be Earlier Than Now');
  if (Number(body.flag_anonymous) && payer.info.vip! < prices.party_anonymous_vip)
    throw new Refusal('vip grade low');
}

/** The world is invited to it. */
export function tellWorldOfParty(backend: Backend, party: Party): void {
  const { id, name, packet_money, flag_anonymous, owner } = party;
  const shown = {
    ...{ id, name, flag_anonymous, theme_img: pictureOf(backend, party) },
    packet_money: packet_money / diamondsPerYuan,
  };
  worldNotice(backend, 14, { party: shown, user: baseOf(backend, backend.member(owner)) });
}

/** The guests' reward is paid when the party is announced. */
export const create: Handler = (call) => {
  const { backend, me, body } = call;
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const club = Number(body.type) === PartyType.club ? managedClub(backend, me, body.club_id) : undefined;
  const payer = payerOf(backend, { owner: me.id, club_id: club?.id ?? '' });
  checkFields(call, payer);
  const packet_money = rewardOf(body.packet_money);
  payReward(payer, me, packet_money);
  const given = Object.fromEntries(fields.map((field) => [field, body[field]]).filter(([, value]) => value));
  const party = newParty(backend, me.id, {
    ...given,
    packet_money,
    type: Number(body.type) || PartyType.normal,
    club_id: club?.id ?? '',
    status: Number(body.appoint_time) ? PartyStatus.Approved : PartyStatus.Started,
  });
  partyNotice(backend, party, 1);
  const newest = { created_at: party.created_at, list: [{ id: party.id, user_id: me.id }] };
  backend.post.broadcast('online_broadcast', {
    type: 7,
    content: { new_party: newest },
    server_time: backend.clock.seconds(),
  });
  if (club)
    clubNotice(backend, club, 13, { party: chatInfo(backend, party, me.id), user: baseOf(backend, me) });
  else tellWorldOfParty(backend, party);
};

export const update: Answers<typeof partyApi.modifyParty> = (call) => {
  const { backend, me, params, body } = call;
  const party = ledParty(call, params.id);
  const payer = payerOf(backend, party);
  checkStatus(party, ...closed, PartyStatus.Started);
  checkFields(call, payer);
  const reward = rewardOf(body.packet_money ?? party.packet_money);
  const more = reward - party.packet_money;
  if (more < 0) throw new Refusal('Can Not Decrease Diamond');
  payReward(payer, me, more);
  const old = { ...party };
  party.packet_money = reward;
  for (const field of fields) if (body[field] !== undefined) Object.assign(party, { [field]: body[field] });

  const { appoint_time, location, address } = party;
  const owner = baseOf(backend, me);
  const packet_money = party.packet_money / diamondsPerYuan;
  if (appoint_time !== old.appoint_time)
    partyNotice(backend, party, 6, { owner, appoint_time, packet_money });
  else if (more) partyNotice(backend, party, 13, { owner, packet_money });
  if (location !== old.location || address !== old.address)
    partyNotice(backend, party, 14, { owner, location, address });
  partyChanged(backend, party);
  return { party: detailOf(backend, party, me.id), diamond_change: 0 };
};

/** `action` 2 calls the party off, 1 leaves it. */
export const leaveOrCancel: Handler = (call) => {
  const { backend, me, params, query } = call;
  if (query.action !== '1') return cancel(call);
  const party = partyOf(backend, params.id);
  const guest = guestOf(party, me);
  if (party.owner === me.id && !closed.includes(party.status)) throw new Refusal('Party Status Wrong');
  guest.status = PartyJoinStatus.Quit;
  partyNotice(backend, party, 5, { user: baseOf(backend, me) });
};

function cancel(call: Call): void {
  const { backend, me, params } = call;
  const party = ownParty(call, params.id);
  checkStatus(party, ...closed, PartyStatus.Started);
  party.status = PartyStatus.Canceled;
  refund(backend, payerOf(backend, party), party.packet_money, 'back_diamond');
  partyNotice(backend, party, 7, { owner: baseOf(backend, me) });
}

export const end: Handler = (call) => {
  const party = ledParty(call, call.params.id);
  checkStatus(party, ...closed);
  if (party.packet_money && party.packet_flag === PacketFlag.NoSend) throw new Refusal('Packet Unissued');
  party.status = PartyStatus.Ended;
  partyNotice(call.backend, party, 11);
};

// ── Guests ──────────────────────────────────────────────────────────────────────────────────────────────────

const wishes = (
  { id, user, be_present_flag, airline_ticket_flag, hotel_flag }: PartyGuest,
  backend: Backend,
) => {
  const member = backend.member(user);
  const { avatar_frame } = baseOf(backend, member);
  const { is_new } = member.info;
  return {
    ...{ id, be_present_flag, airline_ticket_flag, hotel_flag },
    is_new: is_new ?? Flag.no,
    user: { id: member.id, avatar_frame, ...lookOf(backend, member) },
  };
};

export const apply: Handler = ({ backend, me, body }) => {
  const party = partyOf(backend, body.party_id);
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  if (closed.includes(party.status)) throw new Refusal('Party Finished');
  if (isGuest(party, me.id)) throw new Refusal('Already In Party');
  if (party.guests[me.id]?.status === PartyJoinStatus.Applying) throw new Refusal('In Applying');
  const { be_present_flag, airline_ticket_flag, hotel_flag, remarks = '' } = body;
  const wanted = { be_present_flag, airline_ticket_flag, hotel_flag, remarks };
  addGuest(backend, party, me.id, { ...wanted, status: PartyJoinStatus.Applying });
  const applicant = baseOf(backend, me);
  for (const id of [party.owner, party.assistant])
    if (id) backend.post.notify(id, 'party_application', { party_id: party.id, applicant });
};

export const applications: Answers<typeof partyApi.getPartyApplyListNew> = (call) => {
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
  throw missing('Application');
};

function welcome(backend: Backend, party: Party, member: Member): void {
  const guest = party.guests[member.id] ?? addGuest(backend, party, member.id);
  guest.status = PartyJoinStatus.Approved;
  partyNotice(backend, party, 8, {}, [member.id]);
  const others = guestIds(party).filter((id) => id !== member.id);
  partyNotice(backend, party, 10, { user: baseOf(backend, member) }, others);
}

export const invite: Answers<typeof partyApi.inviteParty> = ({ backend, me, body }) => {
  const party = partyOf(backend, body.party_id);
  const ids = (text: unknown) =>
    String(text ?? '')
      .split(',')
      .filter(Boolean);
  const content = { party: chatInfo(backend, party, me.id), user: baseOf(backend, me) };
  const fail_users = ids(body.users).flatMap((id) => {
    if (backend.member(id).banned !== undefined) return { id, error_message: 'User Banned' };
    if (!areFriends(backend, me.id, id)) return { id, error_message: 'Not Friend' };
    backend.post.command(id, 'private_system_msg', me.id, { type: 9, content });
    return [];
  });
  const fail_clubs = ids(body.clubs).flatMap((id) => {
    const club = backend.state.clubs[id];
    if (!club || !isMember(club, me.id)) return { id, error_message: 'Not Club Member' };
    if (club.flag_freeze) return { id, error_message: 'Club frozen' };
    clubNotice(backend, club, 13, content);
    return [];
  });
  return { fail_users, fail_clubs };
};

/** Type 1 includes the owner and the secretary. */
export const guests: Answers<typeof partyApi.getPartyMemberList> = ({ backend, params, query }) => {
  const party = partyOf(backend, params.id);
  const all = guestIds(party).filter(
    (id) => query.type === '1' || (id !== party.owner && id !== party.assistant),
  );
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

// ── During the party ────────────────────────────────────────────────────────────────────────────────────────

export const signIn: Handler = ({ backend, me, body }) => {
  const party = partyOf(backend, body.party_id);
  const guest = guestOf(party, me);
  if (party.status !== PartyStatus.Started) throw new Refusal('Party Status Wrong');
  guest.signin_flag = SigninFlag.Signed;
  partyNotice(backend, party, 9, { user: baseOf(backend, me) });
};

/** Everybody who is present gets a share of what the owner paid in advance. */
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
    total_money: party.packet_money / diamondsPerYuan,
    total_num: Math.min(present.length, party.packet_money), // a small reward is for the quickest
    diamonds: party.packet_money,
    party: party.id,
  });
  const { id, type, total_money, total_num, memo } = packet;
  partyNotice(backend, party, 3, {
    sender: baseOf(backend, me),
    packet: { id, type, total_money, total_num, memo },
  });
};

/** Without what only the phone counts: it would take an own field of that name for the newer truth. */
export const chats = (({ backend, me }) => ({
  list: Object.values(backend.state.parties)
    .filter((party) => isGuest(party, me.id))
    .map((party) => chatInfo(backend, party, me.id)),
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

export const findPlaces: Answers<typeof partyApi.getAddressList> = ({ query }) => {
  const wanted = (query.content ?? '').toLowerCase();
  const found = places.filter((name) => name.toLowerCase().includes(wanted));
  const list = (found.length ? found : places).map((name) => ({
    uid: `place-${places.indexOf(name)}`,
    name,
    address: `${query.city ?? '上海市'} · ${name}`,
  }));
  return { list: page(list, query).list };
};
