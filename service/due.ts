import { PackType } from '../src/models/chat';
import { PartyStatus } from '../src/models/party';
import { drawAnimals, remindOfDraw } from './areas/animals';
import { sendTimes } from './areas/clubs';
import { crownWinner } from './areas/competitions';
import { playFreeGame, startGame } from './areas/games';
import { closeQuestionnaire } from './areas/questions';
import { close } from './areas/requests';
import type { Backend } from './backend';
import { dayOf, tellClub } from './clubs';
import { diamondsPerYuan, refund } from './money';
import { expirePacket, newPacket } from './packets';
import { partyNotice } from './parties';
import { baseOf, timeText } from './people';
import type { Club, GiftRecord } from './records';

const day = 86_400;

/** What happens because time has passed. Runs every second, and at once when the clock is moved. */
export function doWhatIsDue(backend: Backend): void {
  const { state, clock } = backend;
  const now = clock.seconds();
  for (const packet of Object.values(state.packets))
    if (!packet.over && now >= packet.expires_at) {
      expirePacket(backend, packet);
      startGame(backend, packet);
    }
  for (const gift of Object.values(state.gifts)) if (gift.state === 'wrapped') ageGift(backend, gift, now);
  for (const request of Object.values(state.friendRequests))
    if (request.status === 0 && now - request.created_at >= day) close(backend, request, -2);
  for (const party of Object.values(state.parties))
    if (party.status === PartyStatus.Approved && now >= party.appoint_time) {
      party.status = PartyStatus.Started;
      partyNotice(backend, party, 12);
    }
  for (const questionnaire of Object.values(state.questionnaires))
    if (!questionnaire.over && now >= questionnaire.expires_at) closeQuestionnaire(backend, questionnaire);
  remindOfDraw(backend);
  if (now >= state.animals.draw_at) drawAnimals(backend);
  if (now >= state.competition.end_time) crownWinner(backend);
  for (const club of Object.values(state.clubs)) {
    giveDailyPacket(backend, club);
    playFreeGame(backend, club);
  }
}

/** After a day the receiver is reminded, after another one the gift goes back. */
function ageGift(backend: Backend, gift: GiftRecord, now: number): void {
  const age = now - gift.created_at;
  const content = { gift_record_id: gift.id };
  if (age >= 2 * day) {
    gift.state = 'expired';
    refund(backend, backend.member(gift.from), gift.diamonds, 'back_diamond');
    backend.post.command(gift.to, 'private_system_msg', gift.from, { type: 6, content });
  } else if (age >= day && !gift.warned) {
    gift.warned = true;
    backend.post.command(gift.to, 'private_system_msg', gift.from, { type: 5, content });
  }
}

/** Every day at the club's hour. An owner who can't pay three times loses the club's functions. */
function giveDailyPacket(backend: Backend, club: Club): void {
  const now = backend.clock.now();
  const today = dayOf(now);
  const time = sendTimes.find(({ id }) => id === club.send_time_id)?.time ?? '';
  if (club.packet_day === today || timeText(now).slice(11) < time || club.flag_freeze) return;
  club.packet_day = today;
  const total_num = Object.keys(club.members).length - 1;
  if (!total_num) return;

  const owner = backend.member(club.owner);
  const total_money = club.packet_money * total_num;
  const diamonds = total_money * diamondsPerYuan;
  if (owner.info.diamond < diamonds) {
    club.unpaid++;
    if (club.unpaid >= 3) club.flag_freeze = 1;
    return;
  }
  club.unpaid = 0;
  owner.info.diamond -= diamonds;
  const type = PackType.Everyday;
  const packet = newPacket(backend, owner.id, { type, total_money, total_num, diamonds, club: club.id });
  tellClub(backend, club, 'group_packet', {
    club_id: club.id,
    sender: baseOf(backend, owner),
    packet: { id: packet.id, type, total_money, total_num },
    memo: '',
    message_no: `packet_${packet.id}`,
  });
}
