import type { Call } from '../backend';

/** One page of a list. A limit of 0 returns all of it. */
export function page<Item>(
  all: Item[],
  { pos, limit = '10' }: Call['query'],
): { list: Item[]; total: number } {
  const from = Number(pos) || 0;
  const most = Number(limit) || all.length;
  return { list: all.slice(from, from + most), total: all.length };
}

/**
 * The part of a list that existed at a time: later pages must match the first one. Some requests give that
 * time in seconds, others in milliseconds, as the header of the first response named it.
 */
export function before<Item extends { created_at: number }>(all: Item[], time: string | undefined): Item[] {
  const asked = Number(time);
  if (!asked) return all;
  const seconds = asked > 1e11 ? asked / 1000 : asked;
  return all.filter(({ created_at }) => created_at <= seconds);
}
