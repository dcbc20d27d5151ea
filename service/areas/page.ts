import type { Call } from '../backend';

/** Returns one page of a list. A limit of 0 returns the whole list. */
export function page<Item>(
  all: Item[],
  { pos, limit = '10' }: Call['query'],
): { list: Item[]; total: number } {
  const from = Number(pos) || 0;
  const most = Number(limit) || all.length;
  return { list: all.slice(from, from + most), total: all.length };
}

/**
 * Returns the items that existed when the first page was requested, so that new ones don't shift later pages.
 * Some requests give that time in seconds, others in milliseconds.
 */
export function before<Item extends { created_at: number }>(all: Item[], time: string | undefined): Item[] {
  const asked = Number(time);
  if (!asked) return all;
  const seconds = asked > 1e11 ? asked / 1000 : asked;
  return all.filter(({ created_at }) => created_at <= seconds);
}
