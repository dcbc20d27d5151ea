import { observable } from 'mobx';
import { worldWallApi } from '../../api/worldWallApi';
import { observed } from '../../core/observed';
import type { PostChange, WorldWallPost } from '../../models/worldWall';
import { PagedList, RefreshState } from '../paging/PagedList';

/**
 * The posts of the members whose pages were opened. All pages of one member, and the Profile tab, read the
 * same list: a like or a comment shows on each of them at once.
 */
export class HomePageStore {
  readonly allUserWorldWallList = observable.map<string, PagedList<WorldWallPost>>({}, { deep: false });
  /** How many open pages show each member, by the member's id. Members without an open page have no entry. */
  readonly userInfoUseNumMap = new Map<string, number>();

  constructor() {
    observed(this, 'removeWorldWallListWithUserId', 'entry');
  }

  // ── Members whose pages are open ──────────────────────────────────────────────────────────────────────────

  addUserInfoUse(userId: string): void {
    this.userInfoUseNumMap.set(userId, (this.userInfoUseNumMap.get(userId) ?? 0) + 1);
  }

  minusUserInfoUse(userId: string): void {
    const left = (this.userInfoUseNumMap.get(userId) ?? 0) - 1;
    if (left > 0) this.userInfoUseNumMap.set(userId, left);
    else this.userInfoUseNumMap.delete(userId);
  }

  removeWorldWallListWithUserId(userId: string): void {
    if (!this.userInfoUseNumMap.has(userId)) this.allUserWorldWallList.delete(userId);
  }

  // ── Posts ─────────────────────────────────────────────────────────────────────────────────────────────────

  entry(userId: string): PagedList<WorldWallPost> {
    const known = this.allUserWorldWallList.get(userId);
    if (known) return known;
    const entry = new PagedList<WorldWallPost>({
      limit: 5,
      keyOf: ({ id }) => id,
      atLeast: { [RefreshState.FirstLoad]: 1000, [RefreshState.FooterRefreshing]: 1000 },
      load: ({ pos, limit, since }) => worldWallApi.getWorldWallListWithUserId(pos, limit, userId, since),
    });
    this.allUserWorldWallList.set(userId, entry);
    return entry;
  }

  getWorldWallListWithUserId = (state: RefreshState, userId: string): Promise<void> =>
    this.entry(userId).load(state);

  change(userId: string, postId: string, change: PostChange): void {
    this.allUserWorldWallList.get(userId)?.update((post) => (post.id === postId ? change(post) : post));
  }

  deleteWorldWallItem(userId: string, postId: string): void {
    this.allUserWorldWallList.get(userId)?.remove(({ id }) => id === postId);
  }
}
