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
  /** The member's answer is on its way. */
  isLoading?: boolean;
}

/** A request as it arrives on the socket: its addresses are percent-encoded. */
export interface ArrivingRequest extends Omit<FriendRequestRecord, 'user'> {
  user: Omit<FriendRequestRecord['user'], 'user_id'> & { id: string | number };
}

/** So many rows stand there when the list is opened again. */
const shownAtOnce = 10;

/** Who would like to be friends. Each request brings a gift, which belongs to whoever accepts. */
export class FriendRequestStore {
  readonly result = new PagedList<FriendRequest>({
    load: ({ pos, limit }) => friendApi.getFriendRequestList(pos, limit),
    keyOf: ({ id }) => id,
  });
  /** The list is on screen: a new request goes into it, and otherwise onto the badge. */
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

  /** All that somebody still waits for is answered together; what has an answer keeps it. */
  private change(userId: string, change: Partial<FriendRequest>): void {
    this.result.update((request) =>
      request.user.user_id === userId && request.status === FriendRequestStatus.InProgress
        ? { ...request, ...change }
        : request,
    );
  }

  /** Never rejects. Nothing has changed until the service has agreed. */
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
      this.isHandleRequest = false; // whoever answers fifty doesn't wait until the phone has made room for the first
    }
    const status = accept ? FriendRequestStatus.Approved : FriendRequestStatus.Rejected;
    this.change(user.user_id, { isLoading: false, status });
    if (accept) await this.welcome(user.user_id, id, gifts);
  }

  /** Perhaps it was too late: the list tells how the request stands, and only one that still waits needs a word. */
  private async tellWhy(failure: unknown, requestId: FriendRequest['id']): Promise<void> {
    await this.getFriendRequestList(RefreshState.HeaderRefreshing);
    const request = this.result.list.find(({ id }) => id === requestId);
    if (request?.status === FriendRequestStatus.InProgress) tellRefusal(failure);
  }

  /** The new friend stands in the list, and the gifts lie open in the chat, before the service's own news arrive. */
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
    // The friendship stands, whichever of these fails: each is repeated by the news or at the next start.
    const steps = [
      () => selfStore.localMergeFriendList(userId, Flag.no),
      () => selfStore.fetchFriendList(),
      () => chatBaseService.onReceive(privateChatStore, chats),
    ];
    for (const step of steps) await step().catch(() => {});
    selfStore.refresh();
  }
}
