import { Flag } from '../src/core/enums';
import { PacketFlag, PartyJoinStatus, PartyStatus, PartyType, SigninFlag } from '../src/models/party';
import { AvatarFrame } from '../src/models/user/UserBase';
import type { Backend, Call } from './backend';
import { isMember } from './clubs';
import { baseOf } from './people';
import type { Party, PartyGuest } from './records';
import { notFound, Refusal } from './refusal';
import type { Member } from './state';

export function partyOf(backend: Backend, id: unknown): Party {
  const party = backend.state.parties[String(id)];
  if (!party) throw notFound('Party');
  return party;
}

export const closed = [PartyStatus.Canceled, PartyStatus.Rejected, PartyStatus.Ended];

/** Whether members can apply to the party. While a change is being reviewed, they see it as it was before. */
export const isOpen = ({ status }: Party): boolean =>
  [PartyStatus.Approved, PartyStatus.ModifyInfoAndUnderCheck, PartyStatus.Started].includes(status);

/** Whether the member may come to the party: only a club's members can come to the club's parties. */
export const mayCome = ({ state }: Backend, { type, club_id }: Party, id: string): boolean =>
  type !== PartyType.club || (club_id in state.clubs && isMember(state.clubs[club_id], id));

/** Whether the staff has ever approved the party. */
export const isPublic = ({ status }: Party): boolean =>
  status !== PartyStatus.UnderCheck && status !== PartyStatus.Rejected;

export function ownParty({ backend, me }: Call, id: unknown): Party {
  const party = partyOf(backend, id);
  if (party.owner !== me.id) throw new Refusal('U R Not Party Owner');
  return party;
}

/** Whether the member runs the party, as its owner or its secretary. */
export const leads = ({ owner, assistant }: Party, id: string): boolean => owner === id || assistant === id;

export function ledParty({ backend, me }: Call, id: unknown, phrase = 'U R Not Party Owner'): Party {
  const party = partyOf(backend, id);
  if (!leads(party, me.id)) throw new Refusal(phrase);
  return party;
}

export const isGuest = ({ guests }: Party, id: string): boolean =>
  guests[id]?.status === PartyJoinStatus.Approved;

export const guestIds = (party: Party): string[] =>
  Object.keys(party.guests).filter((id) => isGuest(party, id));

/** How many guests there are, without the owner. */
export const joined = (party: Party): number => guestIds(party).length - 1;

export function guestOf(party: Party, me: Member): PartyGuest {
  if (!isGuest(party, me.id)) throw new Refusal('U R Not Member');
  return party.guests[me.id];
}

export const pictureOf = (backend: Backend, { picture }: Party) => backend.address(picture);

/** Returns the host as `reader` sees him: only guests know who gives an anonymous party. */
export function hostFor(backend: Backend, party: Party, reader = '') {
  const host = baseOf(backend, backend.member(party.owner));
  if (!party.flag_anonymous || isGuest(party, reader)) return host;
  const nickname = backend.state.members[reader]?.info.language === 'ch' ? '匿名用户' : 'Secret User';
  return { id: 'anonymous', nickname, avatar: '', vip: 0, avatar_frame: AvatarFrame.None };
}

/** The fields that phones store of a party whose chat the member is in. */
export const chatInfo = (backend: Backend, party: Party, me: string, host = hostFor(backend, party, me)) => ({
  id: party.id,
  name: party.name,
  join_num: joined(party),
  appoint_time: party.appoint_time,
  status: party.status,
  packet_flag: party.packet_flag,
  packet_status: party.packet_flag,
  head_pic_url: pictureOf(backend, party),
  small_pic_url: pictureOf(backend, party),
  owner_id: host.id,
  assistant_id: party.assistant,
  signin_flag: party.guests[me]?.signin_flag ?? SigninFlag.NoSign,
  flag_top: party.guests[me]?.flag_top ?? Flag.no,
  flag_no_disturb: party.guests[me]?.flag_no_disturb ?? Flag.no,
  user: host,
});

/** Sends a notice that guests see in the party's chat. `type` is the kind of notice. */
export function partyNotice(
  backend: Backend,
  party: Party,
  type: number,
  content: object = {},
  only = guestIds(party),
): void {
  for (const id of only) {
    const whole = { party: chatInfo(backend, party, id), join_num: joined(party), ...content };
    backend.post.notify(id, 'party_system_message', { party_id: party.id, type, content: whole });
  }
}

export const partyChanged = (backend: Backend, party: Party): void => {
  for (const id of guestIds(party))
    backend.post.notify(id, 'party_changed', { party: chatInfo(backend, party, id) });
};

export function addGuest(backend: Backend, party: Party, user: string, fields: Partial<PartyGuest> = {}) {
  const guest: PartyGuest = {
    id: String(backend.store.newId()),
    user,
    status: PartyJoinStatus.Approved,
    be_present_flag: 2,
    airline_ticket_flag: Flag.no,
    hotel_flag: Flag.no,
    remarks: '',
    at: backend.clock.seconds(),
    signin_flag: user === party.owner ? SigninFlag.NoNeed : SigninFlag.NoSign,
    flag_top: Flag.no,
    flag_no_disturb: Flag.no,
    ...fields,
  };
  party.guests[user] = guest;
  return guest;
}

export function newParty(backend: Backend, owner: string, fields: Partial<Party>): Party {
  const id = String(backend.store.newId());
  const party: Party = {
    id,
    owner,
    assistant: '',
    name: '',
    description: '',
    type: 1,
    club_id: '',
    status: PartyStatus.Approved,
    num: 10,
    city: '310100',
    location: '',
    location_uid: '',
    address: '',
    appoint_time: 0,
    packet_money: 0,
    payer: owner,
    packet_flag: PacketFlag.NoSend,
    ticket_hotel_flag: Flag.no,
    flag_anonymous: Flag.no,
    tags: '',
    picture: `/media/photo/party-${id}.png`,
    created_at: backend.clock.seconds(),
    guests: {},
    ...fields,
  };
  backend.state.parties[id] = party;
  addGuest(backend, party, owner);
  return party;
}
