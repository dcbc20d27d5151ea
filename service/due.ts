import { drawAnimals, remindOfDraw } from './areas/animals';
import { closeOldRequests } from './areas/clubRequests';
import { defendFirstPlace } from './areas/competitions';
import { endGame, playFreeGame, startGame } from './areas/games';
import { settleDuePayouts } from './areas/payouts';
import { closeQuestionnaire } from './areas/questions';
import { closeRequest } from './areas/requests';
import type { Backend } from './backend';
import { runClubCalendar } from './clubCalendar';
import { refund } from './money';
import { expirePacket } from './packets';
import { updateParty } from './partyLife';
import type { GiftRecord } from './records';
import { approveOverdueReviews } from './reviews';

const day = 86_400;

/** Does everything that is due by now. Runs every second, and at once when a test moves the clock. */
export function doWhatIsDue(backend: Backend): void {
  const { state, clock } = backend;
  const now = clock.seconds();
  approveOverdueReviews(backend);
  for (const packet of Object.values(state.packets))
    if (!packet.over && now >= packet.expires_at) {
      expirePacket(backend, packet);
      startGame(backend, packet);
    }
  for (const game of Object.values(state.games)) endGame(backend, game);
  for (const gift of Object.values(state.gifts)) if (gift.state === 'wrapped') ageGift(backend, gift, now);
  for (const request of Object.values(state.friendRequests))
    if (request.status === 0 && now - request.created_at >= day) closeRequest(backend, request, -2);
  for (const party of Object.values(state.parties)) updateParty(backend, party);
  for (const questionnaire of Object.values(state.questionnaires))
    if (!questionnaire.over && now >= questionnaire.expires_at) closeQuestionnaire(backend, questionnaire);
  settleDuePayouts(backend);
  remindOfDraw(backend);
  if (now >= state.animals.draw_at) drawAnimals(backend);
  if (now >= state.competition.end_time) defendFirstPlace(backend);
  closeOldRequests(backend);
  for (const club of Object.values(state.clubs)) {
    runClubCalendar(backend, club);
    playFreeGame(backend, club);
  }
  backend.checkedAt = clock.now();
}

/** Reminds the receiver of an unopened gift after one day, and refunds it after two. */
function ageGift(backend: Backend, gift: GiftRecord, now: number): void {
  const age = now - gift.created_at;
  const content = { gift_record_id: gift.id };
  if (age >= 2 * day) {
    gift.state = 'expired';
    refund(backend, backend.member(gift.from), gift.diamonds, 'back_diamond');
    for (const [one, other] of [
      [gift.to, gift.from],
      [gift.from, gift.to],
    ])
      backend.post.command(one, 'private_system_msg', other, { type: 6, content });
  } else if (age >= day && !gift.warned) {
    gift.warned = true;
    backend.post.command(gift.to, 'private_system_msg', gift.from, { type: 5, content });
  }
}
