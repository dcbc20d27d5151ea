import { type RankListRow, userApi } from '../../api/userApi';
import { config } from '../../core/config';
import { FileCacheType } from '../../core/enums';
import { sameId } from '../../core/sameId';
import type { UserBase } from '../../models/user';
import { cachePicture } from '../../services/file/cachePicture';
import { PagedList, RefreshState } from '../paging/PagedList';

export type RankTab = 'tab1' | 'tab2';

/** The length of a ranking. One request loads all its rows. */
const places = 99;

const { rankListImgScaleSize_414_414: large, rankListImgScaleSize_207_207: small } = config.imgSize;
/** In the rankings, members with a VIP value above this one have a large picture. */
const smallUpTo = 1000;

/** The suffix for the URL of a member's picture, depending on the place in the ranking. */
export const rankThumb = ({ vip }: RankListRow, place: number) =>
  place === 1 || vip > smallUpTo ? large : small;

const ranking = (type: number) =>
  new PagedList<RankListRow>({
    limit: places,
    load: ({ limit }) => userApi.getRankList(type, limit, 0),
    onPage({ list }, { state }) {
      if (state !== RefreshState.PreLoad) return;
      for (const [at, row] of list.slice(0, 10).entries())
        cachePicture(row.avatar + rankThumb(row, at + 1), FileCacheType.Cache);
    },
  });

/** The most admired women (`tab1`) and the most generous members (`tab2`). */
export class RankListStore {
  readonly results: Record<RankTab, PagedList<RankListRow>> = { tab1: ranking(2), tab2: ranking(3) };

  getRankList(tab: RankTab, state: RefreshState): Promise<void> {
    return this.results[tab].load(state);
  }

  /** Loads both lists, with their first avatars, before the page is opened. */
  preload(): void {
    for (const list of Object.values(this.results)) list.load(RefreshState.PreLoad);
  }

  /** Updates a member in both lists when the app has learned a new name or avatar. */
  updateUserInfo({ id, avatar, nickname, vip }: UserBase): void {
    for (const rows of Object.values(this.results))
      if (rows.list.some((row) => sameId(row.user_id, id)))
        rows.update((row) => (sameId(row.user_id, id) ? { ...row, avatar, nickname, vip } : row));
  }
}
