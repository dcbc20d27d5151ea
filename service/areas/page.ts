import type { Call } from '../backend';

/** One page of a list. A limit of 0 asks for everything, none for a few. */
export function page<Item>(
  all: Item[],
  { pos, limit = '10' }: Call['query'],
): { list: Item[]; total: number } {
  const from = Number(pos) || 0;
  const most = Number(limit) || all.length;
  return { list: all.slice(from, from + most), total: all.length };
}

/**
 * Later pages belong to the list as it was when the first one was read. Some lists name that time in seconds, others
 * hand back the milliseconds of the answer's header.
 */
export function before<Item extends { created_at: number }>(all: Item[], time: string | undefined): Item[] {
  const asked = Number(time);
  if (!asked) return all;
  const seconds = asked > 1e11 ? asked / 1000 : asked;
  return all.filter(({ created_at }) => created_at <= seconds);
}
