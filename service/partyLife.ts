import { PackType } from '../src/models/chat';
import { PacketFlag, PartyStatus } from '../src/models/party';
import type { Backend } from './backend';
import { worldNotice } from './chat/world';
import { clubNotice } from './clubs';
import { refund } from './money';
import { chatInfo, hostFor, isGuest, leads, partyChanged, partyNotice, pictureOf } from './parties';
import { baseOf } from './people';
import type { Party } from './records';
import { reviewed } from './reviews';
import type { Member } from './state';

/** How a party comes into being, begins and ends. */

const hour = 3600;
/** After so long it is over, whatever its host does. */
const longest = 12 * hour;

/** What a club's party costs is the club's owner's to pay, whoever gives it. */
export const payerOf = (backend: Backend, { owner, club_id }: Pick<Party, 'owner' | 'club_id'>): Member =>
  backend.member(backend.state.clubs[club_id]?.owner ?? owner);

/** The staff looks at every party, and at every change of one. `before` is what a refused change goes back to. */
export const partyReviews = reviewed<{ before?: Partial<Party> }>('party', {
  refused: { en: 'Your event was not approved', zh: '您的聚会未通过审核' },
  decide(backend, { subject, wanted: { before } }, approved) {
    const party = backend.state.parties[subject];
    if (before) {
      party.status = PartyStatus.Approved;
      if (approved) tellChanges(backend, party, before);
      else takeBack(backend, party, before);
    } else if (approved) publish(backend, party);
    else {
      party.status = PartyStatus.Rejected;
      refund(backend, payerOf(backend, party), party.packet_money, 'back_diamond');
    }
    partyChanged(backend, party);
  },
});

/** Others learn of a change when it is approved. */
export const seenBy = (backend: Backend, party: Party, reader: string): Party =>
  leads(party, reader) ? party : { ...party, ...partyReviews.waiting(backend, party.id)?.wanted.before };

function publish(backend: Backend, party: Party): void {
  const now = backend.clock.seconds();
  party.created_at = now; // for everybody else
  party.reminded = hoursBefore(party, now);
  party.status = PartyStatus.Approved;
  if (!party.appoint_time) begin(backend, party);
  partyNotice(backend, party, 1);
  for (const id of backend.post.everybodyHere())
    backend.post.news(7, { new_party: newsOf(backend, [party], id) }, [id]);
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

/** The newest parties, for a reader's badge. */
export const newsOf = (backend: Backend, parties: Party[], reader: string) => ({
  created_at: parties[0].created_at,
  list: parties.map((party) => ({ id: party.id, user_id: hostFor(backend, party, reader).id })),
});

/** The world is invited to it. */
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

function takeBack(backend: Backend, party: Party, before: Partial<Party>): void {
  const more = party.packet_money - (before.packet_money ?? party.packet_money);
  Object.assign(party, before);
  refund(backend, payerOf(backend, party), more, 'back_diamond');
}

function begin(backend: Backend, party: Party): void {
  party.status = PartyStatus.Started;
  party.started_at = backend.clock.seconds();
}

/** Of the hours at which guests are reminded, the last one that has come. */
const hoursBefore = ({ appoint_time }: Party, now: number) =>
  [1, 2, 24].find((hours) => appoint_time - now <= hours * hour);

/** What time does to a party. */
export function keepParty(backend: Backend, party: Party): void {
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

/** A reward that nobody was there to receive goes back to who has paid it. */
export function finish(backend: Backend, party: Party): void {
  party.status = PartyStatus.Ended;
  partyNotice(backend, party, 11);
  if (!party.packet_money || party.packet_flag === PacketFlag.Sended) return;
  const payer = payerOf(backend, party);
  refund(backend, payer, party.packet_money, 'back_diamond');
  const content = { type: PackType.Party, return_diamond: party.packet_money };
  if (isGuest(party, payer.id)) partyNotice(backend, party, 16, content, [payer.id]);
}
