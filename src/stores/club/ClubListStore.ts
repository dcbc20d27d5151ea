import { clubApi } from '../../api/clubApi';
import type { ApiResponse } from '../../api/response';
import type { Page } from '../../api/types';
import { persisted } from '../../core/persisted';
import type { ClubInfo } from '../../models/club';
import { LastLook } from '../paging/LastLook';
import { PagedList, type RefreshState } from '../paging/PagedList';

export enum ClubSearchType {
  Newest = 1,
  Wealthiest = 2,
  ByName = 3,
}

export interface FoundClub extends ClubInfo {
  /** Whether the club was created after the member last opened the list of clubs. */
  isNew?: boolean;
}

/** The clubs that a member can find, in the service's order. */
export class ClubListStore {
  private readonly look = new LastLook(persisted.clubsSeen);

  readonly result = {
    [ClubSearchType.Newest]: new PagedList<FoundClub, ApiResponse<Page<FoundClub>>>({
      limit: 20,
      load: async ({ pos, limit, first }) =>
        this.look.marked(await clubApi.getClubList(pos, limit, ClubSearchType.Newest), first),
      onPage: (answer) => this.look.note(answer),
      keyOf: ({ id }) => id,
    }),
    [ClubSearchType.Wealthiest]: new PagedList<FoundClub>({
      limit: 50,
      load: ({ pos, limit }) => clubApi.getClubList(pos, limit, ClubSearchType.Wealthiest),
      keyOf: ({ id }) => id,
    }),
    [ClubSearchType.ByName]: new PagedList<FoundClub, Page<FoundClub>, string>({
      limit: 20,
      load: ({ pos, limit, subject }) =>
        clubApi.getClubList(pos, limit, ClubSearchType.ByName, undefined, subject),
      keyOf: ({ id }) => id,
    }),
  };

  getClubList = (state: RefreshState, type: ClubSearchType): Promise<void> => this.result[type].load(state);
}
