import { animalsGameApi, type DrawRecord } from '../../api/animalsGameApi';
import { PagedList } from '../paging/PagedList';

/** The past draws, newest first. */
export class AnimalGameHistoryStore {
  readonly draws = new PagedList<DrawRecord>({
    load: ({ pos, limit }) => animalsGameApi.getGuessHistory(pos, limit),
    firstMayBeShort: true,
  });
}
