import { type NoticeRecord, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { PagedList, RefreshState } from '../paging/PagedList';

/** The service's notices for the member. Loading the newest ones removes the dot on the bell. */
export class NotificationListRequestStore {
  readonly result = new PagedList<NoticeRecord>({
    limit: 20,
    load: ({ pos, limit }) => userApi.getNoticeList(pos, limit),
    keyOf: (notice) => JSON.stringify(notice), // notices have no ids, and new ones move the old ones down
    onPage: (_, { first }) => first && createStores().bubbleStore.clearNotificationNum(),
    atLeast: { [RefreshState.FirstLoad]: 1000 },
  });

  notificationListRequestList = (state: RefreshState): Promise<void> => this.result.load(state);
}
