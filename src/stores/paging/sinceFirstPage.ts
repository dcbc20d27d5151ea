import type { Answer } from '../../api/BaseApi';
import type { PageRequest } from './PagedList';

/** Asks for later pages with the time of the first one, in seconds: rows that are new since then move none of them. */
export function sinceFirstPage<Page>(
  ask: (pos: number, limit: number, syncTime?: number) => Promise<Answer<Page>>,
): (request: PageRequest) => Promise<Answer<Page>> {
  let syncTime: number | undefined;
  return async ({ pos, limit, first }) => {
    const page = await ask(pos, limit, first ? undefined : syncTime);
    if (first) syncTime = Number(page.apiServerTime) / 1000 || undefined;
    return page;
  };
}
