import { type ClubNotification, clubApi } from '../../api/clubApi';
import { createStores } from '../../core/registry';
import { inChinese, translate } from '../../i18n/translate';
import type { SpaceChat } from '../../models/chat';
import { ClubApplicationStatus } from '../../models/club';
import { randomId } from '../../platform/digest';
import { spaceChatService } from '../../services/club/spaceChatService';
import { sameId } from '../../utils/sameId';
import { PagedList, RefreshState } from '../paging/PagedList';

/** An application or an invitation, with what was written about it. */
export interface ClubNotificationItem extends ClubNotification {
  /** The oldest line first; none for an entry that came without a word. */
  msgChatList?: SpaceChat[];
  /** The member's consent is on its way. */
  isLoading?: boolean;
}

/** The words that came with the entry; a video speaks for itself, so the house says what it is about. */
function openingOf({ reason, file, club_name }: ClubNotification): string | undefined {
  if (reason) return reason;
  if (!file?.file_url) return undefined;
  const name = inChinese() ? `【${club_name}】` : ` [${club_name}]`;
  return translate('superClubApplyReason') + (club_name ? name : ''); // it may have ended
}

/** The thread's first line is the entry itself; it is stored nowhere. */
const firstLine = (entry: ClubNotification, content: string): SpaceChat => ({
  id: randomId(),
  owner: entry.user_id,
  sender: entry.invite_info?.user_id ?? entry.user_id,
  clubMsgId: String(entry.id),
  content,
  createTime: Number(entry.created_at),
});

function begun(entry: ClubNotification): ClubNotificationItem {
  const opening = openingOf(entry);
  return opening === undefined ? entry : { ...entry, msgChatList: [firstLine(entry, opening)] };
}

/** Nobody tells this phone whom a secretary sends away: whoever waits to be let in is no member any more. */
const isOutside = ({ club_id, user_id }: ClubNotification) =>
  createStores().clubMemberListStore.removeClubMember(String(club_id), user_id);

/** Short loads would flicker. */
const atLeast = {
  [RefreshState.FirstLoad]: 1000,
  [RefreshState.HeaderRefreshing]: 1000,
  [RefreshState.FooterRefreshing]: 1000,
};

/** The club message centre: who wants to join the member's clubs, and whom the member wants to join. */
export class ClubNotificationStore {
  readonly result = new PagedList<ClubNotificationItem>({
    load: async ({ pos, limit }) => {
      const { list, total } = await clubApi.getNotificationList(pos, limit);
      return { list: list.map(begun), total };
    },
    onPage: ({ list }) => {
      for (const entry of list) if (entry.status === ClubApplicationStatus.Applying) isOutside(entry);
      this.addReplies(list.map(({ id }) => id));
    },
    keyOf: ({ id }) => id,
    atLeast,
  });

  /** What the phone has stored follows as soon as it is read: nobody waits for it. */
  private async addReplies(ids: string[]): Promise<void> {
    const replies = await spaceChatService.getSpaceChatList(ids).catch(() => undefined);
    if (!replies) return; // readable without them
    this.result.update((entry) => {
      const stored = replies.get(entry.id)?.toReversed();
      if (!entry.msgChatList || !stored?.length) return entry;
      const [first, ...since] = entry.msgChatList;
      const fresh = since.filter((line) => !stored.some(({ id }) => id === line.id));
      return { ...entry, msgChatList: [first, ...stored, ...fresh] };
    });
  }

  clear = (): void => this.result.clear();
  /** The member has thrown all of them away. */
  removeAll = (): void => this.result.removeAll();

  getMessageCenterList = (state: RefreshState): Promise<void> => this.result.load(state);

  private change(id: string, how: (entry: ClubNotificationItem) => Partial<ClubNotificationItem>): void {
    this.result.update((entry) => (sameId(entry.id, id) ? { ...entry, ...how(entry) } : entry));
  }

  modifyStatus = (id: string, status: ClubApplicationStatus) => this.change(id, () => ({ status }));
  modifyLoadingStatus = (id: string, isLoading: boolean) => this.change(id, () => ({ isLoading }));

  /** A line that is there already, or that belongs to an entry without a thread, changes nothing. */
  addChat(id: string, line: SpaceChat): void {
    this.change(id, ({ msgChatList }) =>
      !msgChatList || msgChatList.some((known) => known.id === line.id)
        ? {}
        : { msgChatList: [...msgChatList, line] },
    );
  }
}
