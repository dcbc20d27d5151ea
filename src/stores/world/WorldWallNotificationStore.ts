import { worldWallApi } from '../../api/worldWallApi';
import type { WorldWallMessageCenterDetail } from '../../models/worldWall';
import { PagedList, RefreshState } from '../paging/PagedList';

/** Likes and comments on the member's posts. */
export class WorldWallNotificationStore {
  readonly result = new PagedList<WorldWallMessageCenterDetail>({
    limit: 20,
    firstMayBeShort: true,
    atLeast: { [RefreshState.FirstLoad]: 1000 },
    load: ({ pos, limit }) => worldWallApi.getWorldWallMessageCenterList(pos, limit),
    // Likes and comments have no ids. These fields stay the same when a post is deleted or a member renamed.
    keyOf: ({ type, moment_id, user, created_at, context, like_num }) =>
      [type, moment_id, user.id, created_at, context, like_num].join(),
  });

  clearWorldWallNotifictionList(): void {
    this.result.clear();
  }

  getMessageList = (state: RefreshState): Promise<void> => this.result.load(state);
}
