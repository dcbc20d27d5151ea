import type { partyApi } from '../../src/api/partyApi';
import {
  PacketFlag,
  type PartyDetail,
  PartyJoinStatus,
  type PartyListItem,
  PartyStatus,
  PartyType,
} from '../../src/models/party';
import type { Backend, Call, Handler, HandlerFor } from '../backend';
import { managedClub } from '../clubs';
import { pay, wholeNumber } from '../money';
import {
  closed,
  guestOf,
  hostFor,
  isOpen,
  isPublic,
  joined,
  leads,
  ledParty,
  mayCome,
  newParty,
  ownParty,
  partyNotice,
  partyOf,
  pictureOf,
} from '../parties';
import { finish, partyReviews, refundReward, seenBy } from '../partyLife';
import { baseOf } from '../people';
import type { Party } from '../records';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';
import { prices } from './app';
import { before, page } from './page';

/** Reads how many diamonds the guests of a party will share; 0 for no reward. */
const rewardOf = (sent: unknown) =>
  wholeNumber(sent ?? 0, 0, 10_000_000, new Refusal('invalid param packet_money', 400));

const payReward = (payer: Member, me: Member, diamonds: number): void =>
  pay(payer, diamonds, payer.id === me.id ? 'Diamond Not Enough' : 'Owner Diamond Not Enough');

/** Throws if the party has one of the `wrong` statuses; the error names the party's status. */
const checkStatus = ({ status }: Party, ...wrong: PartyStatus[]): void => {
  if (wrong.includes(status)) throw new Refusal(`Party Status ${status}`);
};

// ── Parties ────────────────────────────────────────────────────────────────────────────────────────────────

function item(backend: Backend, party: Party, me: string): PartyListItem {
  const { id, type, status, name, num, city, location, appoint_time, tags, created_at } = party;
  return {
    id,
    type,
    status,
    name,
    num,
    city,
    location,
    appoint_time,
    tags,
    created_at,
    join_status: party.guests[me]?.status ?? PartyJoinStatus.NoApply,
    user: hostFor(backend, party, me),
    small_pic_url: pictureOf(backend, party),
    big_pic_url: pictureOf(backend, party),
  };
}

function detailOf(backend: Backend, party: Party, me: string): PartyDetail {
  const { club_id, location_uid, address, description, packet_money, packet_flag } = party;
  const { ticket_hotel_flag, flag_anonymous } = party;
  return {
    ...item(backend, party, me),
    club_id,
    location_uid,
    address,
    description,
    packet_money,
    packet_flag,
    ticket_hotel_flag,
    flag_anonymous,
    user_id: hostFor(backend, party, me).id,
    assistant: party.assistant ? { id: party.assistant } : undefined,
    join_num: joined(party),
    apply_num: Object.values(party.guests).filter(({ status }) => status === PartyJoinStatus.Applying).length,
    head_pic_url: pictureOf(backend, party),
  };
}

/**
 * Returns parties. `type`: 1 those to which the reader can apply, 2 those that the reader owns or has applied
 * to.
 */
export const list: HandlerFor<typeof partyApi.getPartyList> = ({ backend, me, query }) => {
  const all = before(Object.values(backend.state.parties), query.sync_time).toReversed();
  const wanted =
    query.type === '2'
      ? all.filter(({ guests }) => me.id in guests)
      : all.filter((party) => isOpen(party) && mayCome(backend, party, me.id));
  const { list, total } = page(wanted, query);
  return { list: list.map((party) => item(backend, seenBy(backend, party, me.id), me.id)), total };
};

export const detail: HandlerFor<typeof partyApi.getPartyDetail> = ({ backend, me, params }) => {
  const party = partyOf(backend, params.id);
  if (!isPublic(party) && !leads(party, me.id)) throw notFound('Party');
  return detailOf(backend, seenBy(backend, party, me.id), me.id);
};

const fields = [
  'name',
  'description',
  'city',
  'location',
  'location_uid',
  'address',
  'appoint_time',
  'num',
  'ticket_hotel_flag',
  'flag_anonymous',
] as const;

function checkFields({ backend, body }: Call, payer: Member, name: unknown): void {
  if (!String(name ?? '').trim()) throw new Refusal('invalid param name', 400);
  if (body.num !== undefined) wholeNumber(body.num, 2, 99, new Refusal('invalid param num', 400));
  if (body.appoint_time && Number(body.appoint_time) < backend.clock.seconds())
    throw new Refusal('Can Not Be Earlier Than Now');
  if (Number(body.flag_anonymous) && payer.info.vip! < prices.party_anonymous_vip)
    throw new Refusal('vip grade low');
}

/** Creates a party. The guests' reward is paid at once, and refunded if the staff refuses the party. */
export const create: Handler = (call) => {
  const { backend, me, body } = call;
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const club = Number(body.type) === PartyType.club ? managedClub(backend, me, body.club_id) : undefined;
  const payer = club ? backend.member(club.owner) : me;
  checkFields(call, payer, body.name);
  const packet_money = rewardOf(body.packet_money);
  payReward(payer, me, packet_money);
  const given = Object.fromEntries(fields.map((field) => [field, body[field]]).filter(([, value]) => value));
  const party = newParty(backend, me.id, {
    ...given,
    packet_money,
    payer: payer.id,
    type: Number(body.type) || PartyType.normal,
    club_id: club?.id ?? '',
    status: PartyStatus.UnderCheck,
  });
  partyReviews.ask(backend, me.id, party.id, {});
};

/** Changes a party. Its owner and secretary see that at once, others after the staff has approved it. */
export const update: HandlerFor<typeof partyApi.modifyParty> = (call) => {
  const { backend, me, params, body } = call;
  const party = ledParty(call, params.id);
  const payer = backend.member(party.payer);
  checkStatus(party, ...closed, PartyStatus.Started);
  checkFields(call, payer, body.name ?? party.name);
  const reward = rewardOf(body.packet_money ?? party.packet_money);
  if (reward < party.packet_money) throw new Refusal('Can Not Decrease Diamond');
  // A secretary who no longer manages the club can't spend its owner's diamonds any more.
  if (reward > party.packet_money && party.club_id && payer !== me) managedClub(backend, me, party.club_id);
  payReward(payer, me, reward - party.packet_money);
  const known = partyReviews.waiting(backend, party.id)?.wanted;
  const before = Object.fromEntries(
    [...fields, 'packet_money' as const].map((field) => [field, party[field]]),
  );
  party.packet_money = reward;
  for (const field of fields) Object.assign(party, { [field]: body[field] ?? party[field] });
  if (party.status === PartyStatus.Approved) party.status = PartyStatus.ModifyInfoAndUnderCheck;
  partyReviews.ask(backend, party.owner, party.id, known ?? { before });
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
  partyReviews.forget(backend, party.id);
  refundReward(backend, party);
  partyNotice(backend, party, 7, { owner: baseOf(backend, me) });
}

export const end: Handler = (call) => {
  const party = ledParty(call, call.params.id);
  checkStatus(party, ...closed);
  if (party.packet_money && party.packet_flag === PacketFlag.NoSend) throw new Refusal('Packet Unissued');
  finish(call.backend, party);
};
