import { worldWallApi } from '../../api/worldWallApi';
import type { WorldWallMessageCenterDetail } from '../../models/worldWall';
import { PagedList, RefreshState } from '../paging/PagedList';

/** Who liked or commented the member's posts. */
export class WorldWallNotificationStore {
  readonly result = new PagedList<WorldWallMessageCenterDetail>({
    limit: 20,
    firstMayBeShort: true,
    atLeast: { [RefreshState.FirstLoad]: 1000 },
    load: ({ pos, limit }) => worldWallApi.getWorldWallMessageCenterList(pos, limit),
    keyOf: (notice) => JSON.stringify(notice), // they have no ids, and new ones move them down
  });

  clearWorldWallNotifictionList(): void {
    this.result.clear();
  }

  getMessageList = (state: RefreshState): Promise<void> => this.result.load(state);
}
