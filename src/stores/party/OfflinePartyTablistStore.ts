import { partyApi } from '../../api/partyApi';
import type { ApiResponse } from '../../api/response';
import type { Page } from '../../api/types';
import { FileCacheType } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import type { PartyDetail, PartyListItem } from '../../models/party';
import { cachePicture } from '../../services/file/cachePicture';
import { LastLook } from '../paging/LastLook';
import { PagedList, type PageRequest, RefreshState } from '../paging/PagedList';

/** The tabs of the party list: parties open for sign-up, and those that the member gives or goes to. */
export type PartyListTab = 'tab1' | 'tab2';

const types = { tab1: 1, tab2: 2 } as const;

/**
 * Both lists of parties. They are kept when their page closes, so that it opens with the rows that it last
 * showed.
 */
export class OfflinePartyTablistStore {
  private readonly look = new LastLook(persisted.partiesSeen);

  readonly results = {
    tab1: this.listOf('tab1'),
    tab2: this.listOf('tab2'),
  };

  getPartyList = (tab: PartyListTab, state: RefreshState): Promise<void> => this.results[tab].load(state);

  /** Updates a party in both lists with the newer data of its own page. */
  refresh(party: PartyDetail): void {
    for (const paged of Object.values(this.results))
      paged.update((row) => (sameId(row.id, party.id) ? { ...row, ...party } : row));
  }

  private listOf(tab: PartyListTab) {
    // The member hasn't seen a list of parties that is loaded in advance.
    const isSeen = ({ state }: PageRequest) => tab === 'tab1' && state !== RefreshState.PreLoad;
    return new PagedList<PartyListItem, ApiResponse<Page<PartyListItem>>>({
      load: async (request) => {
        const { pos, limit, since } = request;
        const sync_time = since && since / 1000;
        const answer = await partyApi.getPartyList({ pos, limit, sync_time, type: types[tab] });
        return isSeen(request) ? this.look.marked(answer, request.first) : answer;
      },
      onPage: (answer, request) => isSeen(request) && this.markSeen(answer, request),
      keyOf: ({ id }) => id,
    });
  }

  private markSeen(answer: ApiResponse<Page<PartyListItem>>, { first }: PageRequest): void {
    if (first) createStores().bubbleStore.clearNewPartyNum();
    this.look.note(answer);
    for (const { big_pic_url } of answer.list) cachePicture(big_pic_url, FileCacheType.Cache);
  }
}
