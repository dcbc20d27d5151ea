import { createStores } from '../../core/registry';
import type { RichText } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import type { Amount } from '../../models/backendConfig';
import { toCents } from '../../utils/money';

/**
 * Members pay in diamonds and read many amounts in yuan: numbers after "￥" are yuan, numbers beside a diamond
 * are diamonds. The service's configuration has the rate.
 */

const unknown = '…';

/** The diamonds that one yuan buys; `undefined` until the configuration is loaded. */
function diamondsPerYuan(): number | undefined {
  const { recharge_diamond_receive: diamonds, recharge_rmb_cost: yuan } =
    createStores().appStore.backendConfig ?? {};
  const rate = (diamonds ?? 0) / (yuan ?? 0);
  return rate > 0 && Number.isFinite(rate) ? rate : undefined;
}

/** Diamonds that so many yuan cost, never rounded down; 0 while the rate isn't known. */
export const yuanToDiamonds = (yuan: number | string): number =>
  Math.ceil(Number((Number(yuan) * (diamondsPerYuan() ?? 0)).toFixed(6)));

/** Yuan that so many diamonds are worth, down to the cent; 0 while the rate isn't known. */
export const diamondsToYuan = (diamonds: number | string): number =>
  toCents(Number(diamonds) / (diamondsPerYuan() ?? Number.POSITIVE_INFINITY));

const written = (amount: number) => (diamondsPerYuan() ? thousands(amount) : unknown);

/** A number of diamonds in yuan, as it is written after "￥". */
export const diamondsAsYuan = (diamonds: number | string | null | undefined): string =>
  diamonds == null ? '' : written(diamondsToYuan(diamonds));

/** Loads today's price from the service's configuration; `undefined` when that has no such price any more. */
export async function priceToday(key: Amount): Promise<number | undefined> {
  const { appStore } = createStores();
  await appStore.refreshBackendConfig();
  return appStore.backendConfig?.[key] ?? undefined;
}

export const yuanSign = '￥';

/** Writes an amount in yuan, as the whole app does. */
export const yuan = (amount: number | string | undefined): string => yuanSign + thousands(amount ?? '');

/** Writes a number of diamonds in words. */
export const diamondsInWords = (diamonds: number): string =>
  format(translate('diamondsNumber'), { num: diamonds });

/** A number of yuan in diamonds, as it is written beside a diamond. */
export const yuanAsDiamonds = (yuan: number | string): string => written(yuanToDiamonds(yuan));

/** A sentence with an emphasised price in diamonds between its two parts. */
export const withPrice = (before: TextKey, price: number, after: TextKey): RichText => [
  { text: translate(before) },
  { text: diamondsInWords(price), bold: true },
  { text: translate(after) },
];

export interface Terms {
  /** The text that says whether the price is paid once, daily or monthly, or adds to what was paid before. */
  text?: 'priceOnce' | 'priceMore' | 'priceOfClub' | 'priceDaily' | 'priceMonthly';
  /** For how many people the price is added up; without this, the text names the price of one. */
  people?: number;
  /** The club whose owner pays, whoever starts the action. */
  clubId?: string;
}

const forAll = {
  priceOnce: undefined,
  priceMore: undefined,
  priceOfClub: undefined,
  priceDaily: 'priceDailyAll',
  priceMonthly: 'priceMonthlyAll',
} as const;

/** Whether the owner of a club pays for what the member does there. */
export const isPaidByOwner = (clubId: string | undefined): boolean =>
  !!clubId && !createStores().selfStore.isMyClub(clubId);

/** What the reader agrees to pay, and whose diamonds they are if they aren't her own. */
export function priceText(diamonds: number, { text = 'priceOnce', people = 1, clubId }: Terms = {}): string {
  const sum = { price: diamondsInWords(diamonds * people), num: people };
  const price = format(translate((people > 1 && forAll[text]) || text), sum);
  return isPaidByOwner(clubId) ? `${price}\n${translate('ownerPays')}` : price;
}
