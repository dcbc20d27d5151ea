import { type FriendRequestRecord, friendApi } from '../../api/friendApi';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { ChatGiftStatus, ChatStatus, ChatType } from '../../models/chat/enums';
import { calcTotalTicket } from '../../models/chat/wire/privateCommands';
import type { Gift } from '../../models/gift';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { PagedList, RefreshState } from '../paging/PagedList';

export enum FriendRequestStatus {
  InProgress = 0,
  Approved = 1,
  Rejected = -1,
  Expired = -2,
}

export interface FriendRequest extends FriendRequestRecord {
  /** Whether the member has answered this friend request, and the service hasn't responded yet. */
  isLoading?: boolean;
}

/** A friend request as it arrives on the socket: the URLs of its pictures are percent-encoded. */
interface ArrivingRequest extends Omit<FriendRequestRecord, 'user'> {
  user: Omit<FriendRequestRecord['user'], 'user_id'> & { id: string | number };
}

/** How many friend requests are kept, to be shown at once when their list is opened again. */
const shownAtOnce = 10;

/** Friend requests to the member. Each comes with a gift, which the member gets by accepting. */
export class FriendRequestStore {
  readonly result = new PagedList<FriendRequest>({
    load: ({ pos, limit }) => friendApi.getFriendRequestList(pos, limit),
    keyOf: ({ id }) => id,
  });
  /** Whether the list of friend requests is on screen, and gets new ones. Otherwise a badge counts them. */
  isViewRequest = false;
  private isHandleRequest = false;

  clear(): void {
    this.result.clear(shownAtOnce);
  }

  getFriendRequestList = (state: RefreshState): Promise<void> => this.result.load(state);

  unshiftNewFriendRequest({ user, gift, ...request }: ArrivingRequest): void {
    if (!this.isViewRequest) return;
    const { id, avatar, ...person } = user;
    this.result.insert({
      ...request,
      gift: { ...gift, image: decodeURIComponent(gift.image) },
      user: { ...person, user_id: String(id), avatar: decodeURIComponent(avatar) },
    });
  }

  /** Changes all open friend requests from one person; those already accepted or refused stay. */
  private change(userId: string, change: Partial<FriendRequest>): void {
    this.result.update((request) =>
      request.user.user_id === userId && request.status === FriendRequestStatus.InProgress
        ? { ...request, ...change }
        : request,
    );
  }

  /** Accepts or refuses a friend request. The list changes when the service has responded. Never rejects. */
  async handleRequest({ id, user }: FriendRequest, accept: boolean): Promise<void> {
    if (this.isHandleRequest) return;
    this.isHandleRequest = true;
    this.change(user.user_id, { isLoading: true });
    let gifts: Gift[];
    try {
      ({ gifts } = await friendApi.handleFriendRequest({ id, result: accept ? 1 : -1 }));
    } catch (failure) {
      this.change(user.user_id, { isLoading: false });
      this.tellWhy(failure, id);
      return;
    } finally {
      this.isHandleRequest = false; // the next friend request can be answered while `welcome` runs
    }
    const status = accept ? FriendRequestStatus.Approved : FriendRequestStatus.Rejected;
    this.change(user.user_id, { isLoading: false, status });
    if (accept) await this.welcome(user.user_id, id, gifts);
  }

  /**
   * Called when a friend request couldn't be accepted or refused. Reloads the list, and shows the failure if
   * the request is still open.
   */
  private async tellWhy(failure: unknown, requestId: FriendRequest['id']): Promise<void> {
    await this.getFriendRequestList(RefreshState.HeaderRefreshing);
    const request = this.result.list.find(({ id }) => id === requestId);
    if (request?.status === FriendRequestStatus.InProgress) tellRefusal(failure);
  }

  /** Adds the new friend to the list and the opened gifts to the chat, before the service's events arrive. */
  private async welcome(userId: string, requestId: string | number, gifts: Gift[]): Promise<void> {
    const { selfStore, privateChatStore } = createStores();
    const chats = gifts.map((gift, position) =>
      chatBuilder.buildGift(
        userId,
        ChatType.Private,
        userId,
        {
          id: gift.id,
          image: gift.image,
          number: gift.number,
          totalTicket: calcTotalTicket(gift),
          status: ChatGiftStatus.Unwrapped,
          recordId: `${requestId}@${position}`,
        },
        gift.created_at,
        ChatStatus.Success,
      ),
    );
    // The friendship already exists. If a step fails, the service's events or the next start repeat it.
    const steps = [
      () => selfStore.localMergeFriendList(userId, Flag.no),
      () => selfStore.fetchFriendList(),
      () => chatBaseService.onReceive(privateChatStore, chats),
    ];
    for (const step of steps) await step().catch(() => {});
    selfStore.refresh();
  }
}
