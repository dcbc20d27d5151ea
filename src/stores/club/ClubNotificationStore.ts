import { type ClubNotification, clubApi } from '../../api/clubApi';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { inChinese, translate } from '../../i18n/translate';
import type { SpaceChat } from '../../models/chat';
import { ClubApplicationStatus } from '../../models/club';
import { randomId } from '../../platform/digest';
import { spaceChatService } from '../../services/club/spaceChatService';
import { PagedList, RefreshState } from '../paging/PagedList';

/** An application to a club or an invitation into one, with the replies to it. */
export interface ClubNotificationItem extends ClubNotification {
  /** The text of the application or invitation, then the replies to it; `undefined` without a text. */
  msgChatList?: SpaceChat[];
  /** Whether the member has accepted the application or invitation, and the service hasn't responded yet. */
  isLoading?: boolean;
}

/** The text of an application or invitation. One with only a video gets a text that says what it is. */
function openingOf({ reason, file, club_name }: ClubNotification): string | undefined {
  if (reason) return reason;
  if (!file?.file_url) return undefined;
  const name = inChinese() ? `【${club_name}】` : ` [${club_name}]`;
  return translate('superClubApplyReason') + (club_name ? name : ''); // a dissolved club has no name
}

/** Makes the first line of a thread from the application or invitation itself. This line isn't stored. */
const firstLine = (entry: ClubNotification, content: string): SpaceChat => ({
  id: randomId(),
  owner: entry.user_id,
  sender: entry.invite_info?.user_id ?? entry.user_id,
  clubMsgId: String(entry.id),
  content,
  createTime: Number(entry.created_at),
});

function withFirstLine(entry: ClubNotification): ClubNotificationItem {
  const opening = openingOf(entry);
  return opening === undefined ? entry : { ...entry, msgChatList: [firstLine(entry, opening)] };
}

/**
 * The service doesn't tell this phone when a secretary removes a member. But an applicant can't be a member,
 * and is therefore removed from the club's list of members.
 */
const removeFromMembers = ({ club_id, user_id }: ClubNotification) =>
  createStores().clubMemberListStore.removeClubMember(String(club_id), user_id);

/** The club message centre: applications to the member's clubs, and invitations to other clubs. */
export class ClubNotificationStore {
  readonly result = new PagedList<ClubNotificationItem>({
    load: async ({ pos, limit }) => {
      const { list, total } = await clubApi.getNotificationList(pos, limit);
      return { list: list.map(withFirstLine), total };
    },
    onPage: ({ list }) => {
      for (const entry of list) if (entry.status === ClubApplicationStatus.Applying) removeFromMembers(entry);
      this.addReplies(list.map(({ id }) => id));
    },
    keyOf: ({ id }) => id,
    atLeast: { [RefreshState.FirstLoad]: 1000, [RefreshState.FooterRefreshing]: 1000 },
  });

  /** Adds the replies stored on this phone to the list, which is shown without waiting for them. */
  private async addReplies(ids: string[]): Promise<void> {
    const replies = await spaceChatService.getSpaceChatList(ids).catch(() => undefined);
    if (!replies) return; // the entries can be read without their replies
    this.result.update((entry) => {
      const stored = replies.get(entry.id)?.toReversed();
      if (!entry.msgChatList || !stored?.length) return entry;
      const [first, ...since] = entry.msgChatList;
      const fresh = since.filter((line) => !stored.some(({ id }) => id === line.id));
      return { ...entry, msgChatList: [first, ...stored, ...fresh] };
    });
  }

  clear = (): void => this.result.clear();
  /** Called after the member has deleted all applications and invitations. */
  removeAll = (): void => this.result.removeAll();

  getMessageCenterList = (state: RefreshState): Promise<void> => this.result.load(state);

  private change(id: string, how: (entry: ClubNotificationItem) => Partial<ClubNotificationItem>): void {
    this.result.update((entry) => (sameId(entry.id, id) ? { ...entry, ...how(entry) } : entry));
  }

  modifyStatus = (id: string, status: ClubApplicationStatus) => this.change(id, () => ({ status }));
  modifyLoadingStatus = (id: string, isLoading: boolean) => this.change(id, () => ({ isLoading }));

  /** Adds a reply to an application or invitation that has a text, unless the reply is there already. */
  addChat(id: string, line: SpaceChat): void {
    this.change(id, ({ msgChatList }) =>
      !msgChatList || msgChatList.some((known) => known.id === line.id)
        ? {}
        : { msgChatList: [...msgChatList, line] },
    );
  }
}
