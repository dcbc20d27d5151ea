import { PackType } from '../src/models/chat';
import { PacketFlag, PartyStatus } from '../src/models/party';
import type { Backend } from './backend';
import { worldNotice } from './chat/world';
import { clubNotice } from './clubs';
import { refund } from './money';
import {
  chatInfo,
  hostFor,
  isGuest,
  isOpen,
  leads,
  mayCome,
  partyChanged,
  partyNotice,
  pictureOf,
} from './parties';
import { baseOf } from './people';
import type { Party } from './records';
import { defineReview } from './reviews';

/** The life of a party: the staff reviews it, it begins, and it ends. */

const hour = 3600;
/** A party ends by itself after this time. */
const longest = 12 * hour;

/** Gives diamonds of a party's reward back to the member who has paid them. */
export const refundReward = (backend: Backend, party: Party, diamonds = party.packet_money): void =>
  refund(backend, backend.member(party.payer), diamonds, 'back_diamond');

/** The staff reviews every party and each change of one. A refusal restores the values in `before`. */
export const partyReviews = defineReview<{ before?: Partial<Party> }>('party', {
  refused: ({ before }) =>
    before
      ? { en: 'The change to your event was not approved', zh: '您对聚会的修改未通过审核' }
      : { en: 'Your event was not approved', zh: '您的聚会未通过审核' },
  decide(backend, { subject, wanted: { before } }, approved) {
    const party = backend.state.parties[subject];
    if (before) {
      party.status = PartyStatus.Approved;
      if (approved) tellChanges(backend, party, before);
      else undoChange(backend, party, before);
    } else if (approved) publish(backend, party);
    else {
      party.status = PartyStatus.Rejected;
      refundReward(backend, party);
    }
    partyChanged(backend, party);
  },
});

/** The party as `reader` sees it: only its owner and secretary see a change before it is approved. */
export const seenBy = (backend: Backend, party: Party, reader: string): Party =>
  leads(party, reader) ? party : { ...party, ...partyReviews.waiting(backend, party.id)?.wanted.before };

function publish(backend: Backend, party: Party): void {
  const now = backend.clock.seconds();
  party.created_at = now; // other members see the party from now on
  party.reminded = hoursBefore(party, now);
  party.status = PartyStatus.Approved;
  if (!party.appoint_time) begin(backend, party);
  partyNotice(backend, party, 1);
  for (const id of backend.post.connectedMembers())
    if (mayCome(backend, party, id)) backend.post.news(7, { new_party: newsFor(backend, id) }, [id]);
  const club = backend.state.clubs[party.club_id];
  if (!club) return tellWorldOfParty(backend, party);
  for (const id of Object.keys(club.members))
    clubNotice(
      backend,
      club,
      13,
      { party: chatInfo(backend, party, id), user: hostFor(backend, party, id) },
      [id],
    );
}

/**
 * The newest parties that the reader can join, for a badge. Phones compare the whole list with the last one.
 * Returns `undefined` if there is no party.
 */
export function newsFor(backend: Backend, reader: string) {
  const parties = Object.values(backend.state.parties)
    .filter((party) => isOpen(party) && mayCome(backend, party, reader))
    .sort((a, b) => b.created_at - a.created_at)
    .slice(0, 10);
  if (!parties.length) return undefined;
  const list = parties.map((party) => ({ id: party.id, user_id: hostFor(backend, party, reader).id }));
  return { created_at: parties[0].created_at, list };
}

export function tellWorldOfParty(backend: Backend, party: Party): void {
  const { id, name, packet_money, flag_anonymous } = party;
  const shown = { id, name, packet_money, flag_anonymous, theme_img: pictureOf(backend, party) };
  worldNotice(backend, 14, { party: shown, user: hostFor(backend, party) });
}

function tellChanges(backend: Backend, party: Party, before: Partial<Party>): void {
  const { appoint_time, location, address, packet_money } = party;
  const owner = baseOf(backend, backend.member(party.owner));
  if (appoint_time !== before.appoint_time)
    partyNotice(backend, party, 6, { owner, appoint_time, packet_money });
  else if (packet_money !== before.packet_money) partyNotice(backend, party, 13, { owner, packet_money });
  if (location !== before.location || address !== before.address)
    partyNotice(backend, party, 14, { owner, location, address });
}

function undoChange(backend: Backend, party: Party, before: Partial<Party>): void {
  const more = party.packet_money - (before.packet_money ?? party.packet_money);
  Object.assign(party, before);
  refundReward(backend, party, more);
}

function begin(backend: Backend, party: Party): void {
  party.status = PartyStatus.Started;
  party.started_at = backend.clock.seconds();
}

/**
 * Guests are reminded 24 hours, 2 hours and 1 hour before the party begins. Returns the newest of these times
 * that has come, or `undefined` before the first one.
 */
const hoursBefore = ({ appoint_time }: Party, now: number) =>
  [1, 2, 24].find((hours) => appoint_time - now <= hours * hour);

/** Begins and ends a party when it is time, and reminds its guests. */
export function updateParty(backend: Backend, party: Party): void {
  const now = backend.clock.seconds();
  if (party.status === PartyStatus.Started && now - (party.started_at ?? now) >= longest)
    return finish(backend, party);
  if (party.status !== PartyStatus.Approved) return;
  if (now >= party.appoint_time) {
    begin(backend, party);
    partyNotice(backend, party, 12);
    return;
  }
  const remain_hour = hoursBefore(party, now);
  if (remain_hour && remain_hour !== party.reminded) partyNotice(backend, party, 2, { remain_hour });
  party.reminded = remain_hour;
}

/** Ends a party. A reward that was never handed out goes back to the member who paid it. */
export function finish(backend: Backend, party: Party): void {
  party.status = PartyStatus.Ended;
  partyNotice(backend, party, 11);
  if (!party.packet_money || party.packet_flag === PacketFlag.Sended) return;
  refundReward(backend, party);
  const content = { type: PackType.Party, return_diamond: party.packet_money };
  if (isGuest(party, party.payer)) partyNotice(backend, party, 16, content, [party.payer]);
}
