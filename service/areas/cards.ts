import { randomInt } from 'node:crypto';
import type { userApi } from '../../src/api/userApi';
import { Gender } from '../../src/models/user';
import { grantCard } from '../applications';
import type { Backend, HandlerFor } from '../backend';
import type { CardCode } from '../records';
import { Refusal } from '../refusal';
import type { Member } from '../state';
import { timeText } from '../zone';
import { prices } from './app';

/** Membership cards that somebody gives away. Each has a code that can be redeemed once. */

const { silver_card_money_cost, silver_card_diamond_receive } = prices;
const { gold_card_money_cost, gold_card_diamond_receive } = prices;
const { black_card_money_cost, black_card_diamond_receive } = prices;
const grades = {
  1: { mask_money_cost: silver_card_money_cost, mask_diamond_receive: silver_card_diamond_receive },
  2: { mask_money_cost: gold_card_money_cost, mask_diamond_receive: gold_card_diamond_receive },
  3: { mask_money_cost: black_card_money_cost, mask_diamond_receive: black_card_diamond_receive },
};

export function newCard(
  backend: Backend,
  grade: CardCode['grade'],
  fields: Partial<CardCode> = {},
): CardCode {
  // Digits only: the page where codes are entered accepts nothing else.
  const code = String(randomInt(10_000_000, 100_000_000));
  backend.state.cards[code] = { code, grade, created_at: backend.clock.seconds(), ...fields };
  return backend.state.cards[code];
}

/** Gives a member a membership card of the given grade, and the card's diamonds. */
export function activate(backend: Backend, member: Member, grade: CardCode['grade']) {
  if (member.info.gender === Gender.woman) throw new Refusal('U R Girl');
  const kind = grade === 1 ? 'quick' : 'mask';
  if (member.register[`flag_${kind}`]) throw new Refusal('Already Purchased');
  grantCard(backend, member, kind);
  member.info.diamond += grades[grade].mask_diamond_receive;
  return { grade, ...grades[grade] };
}

export const isUnused = ({ used, mobile, reclaimed }: CardCode): boolean => !used && !mobile && !reclaimed;

export const redeem: HandlerFor<typeof userApi.submitInvitationCode> = ({ backend, me, body }) => {
  const card = backend.state.cards[String(body.code).trim()];
  if (card?.used === me.id) throw new Refusal('Already Purchased');
  if (!card || !isUnused(card)) throw new Refusal('Inviting code error');
  const activated = activate(backend, me, card.grade);
  card.used = me.id;
  return activated;
};

// ── Cards that members may give away ───────────────────────────────────────────────────────────────────────

const cardsOf = ({ state }: Backend, { id }: Member) =>
  Object.values(state.cards).filter(({ from }) => from === id);

/** Gives a member four cards to give away: unused, redeemed, given to a phone number, and taken back. */
export function giveCards(backend: Backend, member: Member): void {
  if (cardsOf(backend, member).length) return;
  const used = Object.keys(backend.state.members).find((id) => id !== member.id);
  for (const fields of [{}, { used }, { mobile: '139****0042' }, { reclaimed: true }])
    newCard(backend, 3, { from: member.id, ...fields });
}

/** The codes of the cards that the member was given to pass on, and still has. */
export const cardsGiven = (backend: Backend, member: Member): string[] =>
  cardsOf(backend, member)
    .filter(isUnused)
    .map(({ code }) => code);

export const cardToGive: HandlerFor<typeof userApi.getInvitationCardForStatus> = ({ backend, me }) => {
  const card = cardsOf(backend, me).find(isUnused);
  if (!card) return {};
  return { id: card.code, invitation_code: card.code, created_at: timeText(card.created_at * 1000) };
};

/** A member's cards to give away. `status`: 1 redeemed, 2 not given yet, 3 given away, -1 taken back. */
export const cards: HandlerFor<typeof userApi.getInvitationCardList> = ({ backend, me }) => {
  const list = cardsOf(backend, me).map(({ used, mobile, reclaimed }) => {
    if (used) return { status: 1, user_id: used, nickname: backend.member(used).info.nickname };
    if (mobile) return { status: 3, mobile };
    return { status: reclaimed ? -1 : 2 };
  });
  return { list, total: list.length };
};
