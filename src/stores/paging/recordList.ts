import { PagedList } from './PagedList';

/**
 * Records of money, the newest first. They have no id, and two equal ones are two rows. When a later page doesn't begin
 * with something older than what the list ends with, the first page tells how many have come on top since.
 */
export function recordList<Row, Answer extends { list: Row[] } = { list: Row[] }>(
  load: (pos: number, limit: number) => Promise<Answer>,
  /** What of a record never changes, its time first. */
  factsOf: (row: Row) => [time: string | number, ...unknown[]],
): PagedList<Row, Answer> {
  const facts = (rows: Row[]) => rows.map((row) => factsOf(row).join());

  async function countNews(held: string[], limit: number): Promise<number> {
    const first = held.slice(0, limit);
    const now: string[] = [];
    for (;;) {
      const page = facts((await load(now.length, limit)).list);
      now.push(...page);
      const news = now.findIndex((_, at) => first.every((one, place) => now[at + place] === one));
      if (news >= 0) return news;
      if (page.length < limit) return 0; // not the same records any more
    }
  }

  const paged: PagedList<Row, Answer> = new PagedList<Row, Answer>({
    firstMayBeShort: true,
    async load({ pos, limit, first }) {
      const answer = await load(pos, limit);
      const [next] = answer.list;
      const last = paged.list.at(-1);
      if (first || !next || !last || factsOf(next)[0] < factsOf(last)[0]) return answer;
      const news = await countNews(facts(paged.list), limit);
      return news ? load(pos + news, limit) : answer;
    },
  });
  return paged;
}
