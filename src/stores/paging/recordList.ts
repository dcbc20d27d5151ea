import { PagedList, RefreshState } from './PagedList';

/**
 * A list of money records, the newest first. They have no ids, and two equal records are two rows. New
 * records shift the later pages: when a page doesn't begin with a record older than the last row, the first
 * page is loaded again to count the new ones.
 */
export function recordList<Row, Answer extends { list: Row[] } = { list: Row[] }>(
  load: (pos: number, limit: number) => Promise<Answer>,
  /** The fields of a record that never change, its time first. */
  factsOf: (row: Row) => [time: string | number, ...unknown[]],
): PagedList<Row, Answer> {
  const facts = (rows: Row[]) => rows.map((row) => factsOf(row).join());

  /** Returns how many new records the service now has before the first rows of the list. */
  async function countNewRecords(shown: string[], limit: number): Promise<number> {
    const first = shown.slice(0, limit);
    const now: string[] = [];
    for (;;) {
      const page = facts((await load(now.length, limit)).list);
      now.push(...page);
      const news = now.findIndex((_, at) => first.every((one, place) => now[at + place] === one));
      if (news >= 0) return news;
      if (page.length < limit) return 0; // the service no longer has the list's first rows
    }
  }

  const paged: PagedList<Row, Answer> = new PagedList<Row, Answer>({
    firstMayBeShort: true,
    async load({ pos, limit, first, state }) {
      const answer = await load(pos, limit);
      const [next] = answer.list;
      const last = paged.list.at(-1);
      const isNext = !first && state === RefreshState.FooterRefreshing;
      if (!isNext || !next || !last || factsOf(next)[0] < factsOf(last)[0]) return answer;
      const news = await countNewRecords(facts(paged.list), limit);
      return news ? load(pos + news, limit) : answer;
    },
  });
  return paged;
}
