import { worldWallApi } from '../../api/worldWallApi';
import type { WorldWallMessageCenterDetail } from '../../models/worldWall';
import { PagedList, RefreshState } from '../paging/PagedList';

type Notice = WorldWallMessageCenterDetail;

/** Likes and comments have no ids. These fields stay the same when a post is deleted or a member renamed. */
export const keyOfNotice = ({ type, moment_id, user, created_at, context, like_num }: Notice): string =>
  [type, moment_id, user.id, created_at, context, like_num].join();

/** Likes and comments on the member's posts. */
export class WorldWallNotificationStore {
  readonly result = new PagedList<Notice>({
    limit: 20,
    firstMayBeShort: true,
    atLeast: { [RefreshState.FirstLoad]: 1000 },
    load: ({ pos, limit }) => worldWallApi.getWorldWallMessageCenterList(pos, limit),
    keyOf: keyOfNotice,
  });

  clearWorldWallNotifictionList(): void {
    this.result.clear();
  }

  getMessageList = (state: RefreshState): Promise<void> => this.result.load(state);
}
