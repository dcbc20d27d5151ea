import type { Answer } from '../../api/answer';
import { clubApi } from '../../api/clubApi';
import type { Page } from '../../api/types';
import { kept } from '../../core/kept';
import type { ClubInfo } from '../../models/club';
import { PagedList, type RefreshState } from '../paging/PagedList';

export enum ClubSearchType {
  Newest = 1,
  Wealthiest = 2,
  ByName = 3,
}

export interface FoundClub extends ClubInfo {
  /** Created since the member last looked. */
  isNew?: boolean;
}

/** The clubs that a member can find, in the service's order. */
export class ClubListStore {
  /** When the member looked before, in the service's seconds: every page is compared with the same look. */
  private seen: number | undefined = undefined;

  readonly result = {
    [ClubSearchType.Newest]: new PagedList<FoundClub, Answer<Page<FoundClub>>>({
      limit: 20,
      load: ({ pos, limit, first }) => this.newest(pos, limit, first),
      onPage: ({ apiServerTime }) => apiServerTime && kept.clubsSeen.note(Number(apiServerTime) / 1000),
      keyOf: ({ id }) => id,
    }),
    [ClubSearchType.Wealthiest]: new PagedList<FoundClub>({
      limit: 50,
      load: ({ pos, limit }) => clubApi.getClubList(pos, limit, ClubSearchType.Wealthiest),
      keyOf: ({ id }) => id,
    }),
    [ClubSearchType.ByName]: new PagedList<FoundClub, Page<FoundClub>, string>({
      limit: 20,
      load: ({ pos, limit, question }) =>
        clubApi.getClubList(pos, limit, ClubSearchType.ByName, undefined, question),
      keyOf: ({ id }) => id,
    }),
  };

  getClubList = (state: RefreshState, type: ClubSearchType): Promise<void> => this.result[type].load(state);

  private async newest(pos: number, limit: number, first: boolean) {
    if (first) this.seen = await kept.clubsSeen.get();
    const since = this.seen ?? Number.POSITIVE_INFINITY;
    const answer = await clubApi.getClubList(pos, limit, ClubSearchType.Newest);
    const isNew = ({ created_at = 0 }: ClubInfo) => created_at >= since;
    return { ...answer, list: answer.list.map((club) => (isNew(club) ? { ...club, isNew: true } : club)) };
  }
}
