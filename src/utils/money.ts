import { thousands } from '../i18n/thousands';

/** Rounds down to the cent: nobody is promised more than is paid. */
export const toCents = (yuan: number): number => Math.floor(Number((100 * yuan).toFixed(6))) / 100;

const grouped = (amount: number, decimals: number): string =>
  thousands(amount.toFixed(decimals >= 1 && decimals <= 20 ? decimals : 2));

/** "¥1234.5" is "1,234.50". `undefined` for an empty text. */
export const formatMoney = (money: number | string, decimals = 2): string | undefined =>
  money === '' ? undefined : grouped(Number.parseFloat(String(money).replace(/[^\d.-]/g, '')), decimals);

/** Like `formatMoney`, but never rounded up. */
export const formatMoneyForWithdraw = (yuan: number | string, decimals = 2): string | undefined =>
  yuan === '' ? undefined : grouped(toCents(Number.parseFloat(String(yuan))), decimals);
