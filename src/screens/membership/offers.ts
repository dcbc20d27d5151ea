import type { BackendConfig } from '../../models/backendConfig';
import { PayTypeEnum } from '../../models/purchase';
import { cardPrice } from '../../services/spending/orders';

export type CardType = 'black' | 'gold' | 'silver';

export interface VipCardOffer {
  type: CardType;
  /** The price in yuan. */
  money: number;
  /** The diamonds that come with the card. */
  diamonds: number;
  payType: PayTypeEnum;
}

export type Cards = [CardType, PayTypeEnum][];

export const cardsInApp: Cards = [
  ['black', PayTypeEnum.mask],
  ['gold', PayTypeEnum.mask2],
  ['silver', PayTypeEnum.speedUp],
];
export const cardsToRegister: Cards = [
  ['black', PayTypeEnum.blackCard],
  ['gold', PayTypeEnum.goldCard],
  ['silver', PayTypeEnum.silverCard],
];

export interface Offers {
  list: VipCardOffer[];
  /** The index in `list` of the card that is shown first. */
  first: number;
}

/**
 * Converts the configured number of the first card, which counts from the silver one (1) to the black one
 * (3), to an index.
 */
const firstOf = (card: unknown) => ([1, 2, 3].includes(Number(card)) ? 3 - Number(card) : 0);

export const offersOf = (cards: Cards, config: BackendConfig): Offers => ({
  list: cards.map(([type, payType]) => ({ type, payType, ...cardPrice(config, payType) })),
  first: firstOf(config.default_card),
});
