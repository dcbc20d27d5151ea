import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { Payment } from '../../models/payment';
import { TimeUtils } from '../../utils/time/TimeUtils';
import type { Proof } from './payable';

/** Whether a record, whose time is in whole seconds, may have been made at or after the time of a payment. */
export const isSince = ({ time }: Payment, seconds: number | string): boolean =>
  Number(seconds) >= Math.floor(time / 1000);

export const clockTime = (seconds: number | string): string => {
  const date = new Date(Number(seconds) * 1000);
  return TimeUtils.formatHHMM(date.getHours(), date.getMinutes());
};

/**
 * A payment is proven if exactly one new record matches it. New records that don't match may come from the
 * member's other phone.
 */
export function proofIn<Row>(
  since: Row[],
  isSame: (row: Row) => boolean,
  shown: (row: Row) => string,
): Proof {
  if (!since.length) return 'no';
  return since.filter(isSame).length === 1 ? 'yes' : { shows: shown(since[0]) };
}

/** A page with fewer rows is the end of its list. */
const shortestPage = 10;
const mostPages = 5;

/** Thrown when a list is too long to be searched: that a row wasn't found then proves nothing. */
export class ListTooLong extends Error {}

/** Searches a list for one row, however few rows the service sends at a time. */
export async function findRow<Row>(
  load: (pos: number, limit: number) => Promise<{ list: Row[] }>,
  isIt: (row: Row) => boolean,
): Promise<Row | undefined> {
  for (let page = 0, pos = 0; page < mostPages; page++) {
    const { list } = await load(pos, 100);
    const found = list.find(isIt);
    if (found || list.length < shortestPage) return found;
    pos += list.length;
  }
  throw new ListTooLong();
}

/** Stands for a count whose list was too long to be searched. */
const uncounted = -2;
export const orUncounted = (failure: unknown): number => {
  if (failure instanceof ListTooLong) return uncounted;
  throw failure;
};

/** Proves a payment by how much the member's own count has grown since just before it was sent. */
export function proofByCount(
  { countBefore }: Payment,
  num: number,
  wanted: number,
  shown: TextKey = 'likesShown',
): Proof {
  if (countBefore === uncounted) throw new ListTooLong();
  const more = num - Number(countBefore);
  if (more === wanted) return 'yes';
  return more ? { shows: format(translate(shown), { num, before: countBefore }) } : 'no';
}
