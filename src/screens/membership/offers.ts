import { createStores } from '../../core/registry';
import { PayTypeEnum } from '../../models/purchase';

export type CardType = 'black' | 'gold' | 'silver';

/** A membership card that is for sale. */
export interface VipCardOffer {
  type: CardType;
  /** The price in yuan. */
  money: number;
  /** The diamonds that are included. */
  diamonds: number;
  /** Missing for the black card during registration, which only customer service sells. */
  payType?: PayTypeEnum;
}

type Rows = [type: CardType, money: string, diamonds: string, payType?: PayTypeEnum][];

/** The keys of prices and diamonds in the backend's configuration. */
const insideApp: Rows = [
  ['black', 'mask_money_cost', 'mask_diamond_receive', PayTypeEnum.mask],
  ['gold', 'mask_money_cost2', 'mask_diamond_receive2', PayTypeEnum.mask2],
  ['silver', 'quick_money_cost', 'quick_diamond_receive', PayTypeEnum.speedUp],
];
const whileRegistering: Rows = [
  ['black', 'black_card_money_cost', 'black_card_diamond_receive'],
  ['gold', 'gold_card_money_cost', 'gold_card_diamond_receive', PayTypeEnum.goldCard],
  ['silver', 'silver_card_money_cost', 'silver_card_diamond_receive', PayTypeEnum.silverCard],
];

export interface Offers {
  list: VipCardOffer[];
  /** The index of the card that is shown first. */
  first: number;
}

/**
 * Converts the configured number of the first card, which counts from the silver one (1) to the black one
 * (3), to an index.
 */
const firstOf = (card: unknown) => ([1, 2, 3].includes(Number(card)) ? 3 - Number(card) : 0);

const load = (rows: Rows) => async (): Promise<Offers> => {
  const config = (await createStores().appStore.updateBackendConifgWithApi()) as Record<string, unknown>;
  return {
    list: rows.map(([type, money, diamonds, payType]) => ({
      type,
      money: Number(config[money]),
      diamonds: Number(config[diamonds]),
      payType,
    })),
    first: firstOf(config.default_card),
  };
};

export const loadOffersInApp = load(insideApp);
export const loadRegistrationOffers = load(whileRegistering);
