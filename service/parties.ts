import { Flag } from '../src/core/enums';
import { PacketFlag, PartyJoinStatus, PartyStatus, SigninFlag } from '../src/models/party';
import type { Backend } from './backend';
import { baseOf } from './people';
import type { Party, PartyGuest } from './records';
import { missing, Refusal } from './refusal';
import type { Member } from './state';

export function partyOf(backend: Backend, id: unknown): Party {
  const party = backend.state.parties[String(id)];
  if (!party) throw missing('Party');
  return party;
}

export const isGuest = ({ guests }: Party, id: string): boolean =>
  guests[id]?.status === PartyJoinStatus.Approved;

export const guestIds = (party: Party): string[] =>
  Object.keys(party.guests).filter((id) => isGuest(party, id));

/** Without the member who made the party. */
export const joined = (party: Party): number => guestIds(party).length - 1;

export function guestOf(party: Party, me: Member): PartyGuest {
  if (!isGuest(party, me.id)) throw new Refusal('U R Not Member');
  return party.guests[me.id];
}

export const pictureOf = (backend: Backend, { picture }: Party) => backend.address(picture);

/** What phones keep of a party whose chat they are in. */
export const chatInfo = (backend: Backend, party: Party, me: string) => ({
  id: party.id,
  name: party.name,
  join_num: joined(party),
  appoint_time: party.appoint_time,
  status: party.status,
  packet_flag: party.packet_flag,
  packet_status: party.packet_flag,
  head_pic_url: pictureOf(backend, party),
  small_pic_url: pictureOf(backend, party),
  owner_id: party.owner,
  assistant_id: party.assistant,
  signin_flag: party.guests[me]?.signin_flag ?? SigninFlag.NoSign,
  flag_top: party.guests[me]?.flag_top ?? Flag.no,
  flag_no_disturb: party.guests[me]?.flag_no_disturb ?? Flag.no,
  user: baseOf(backend, backend.member(party.owner)),
});

/** A notice that stands in the party's chat; `type` says which one. */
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
