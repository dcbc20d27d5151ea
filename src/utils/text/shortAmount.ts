import { inChinese } from '../../i18n/translate';

/** Shortens an amount: "12.9k", "1.2万". What doesn't fit is cut off, never rounded up. */
export function shortAmount(amount: number | string | null | undefined): string {
  const whole = Math.floor(Number(amount) || 0);
  const [unit, sign] = inChinese() ? [10_000, '万'] : [1000, 'k'];
  return whole < unit ? String(whole) : `${Math.floor(whole / (unit / 10)) / 10}${sign}`;
}
