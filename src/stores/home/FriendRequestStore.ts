import { action, makeObservable, observable, observableRef } from 'mobx';
import type { FriendRequestRecord } from '../../api/friendApi';

/** A request as it arrives on the socket: its addresses are percent-encoded. */
export interface ArrivingRequest extends Omit<FriendRequestRecord, 'user'> {
  user: Omit<FriendRequestRecord['user'], 'user_id'> & { id: string | number };
}

/** The friend requests that the member received. Their loading and answering are not built yet. */
export class FriendRequestStore {
  list: FriendRequestRecord[] = [];
  /** Requests that came while the list was open: they push the service's own pages down. */
  newNum = 0;
  /** The list is on screen: a new request goes into it, and otherwise onto the badge. */
  isViewRequest = false;

  constructor() {
    makeObservable(this, {
      list: observableRef,
      newNum: observable,
      clear: action,
      unshiftNewFriendRequest: action,
    });
  }

  clear(): void {
    this.list = [];
    this.newNum = 0;
  }

  unshiftNewFriendRequest({ user, gift, ...request }: ArrivingRequest): void {
    if (!this.isViewRequest) return;
    const { id, avatar, ...person } = user;
    const arrived: FriendRequestRecord = {
      ...request,
      gift: { ...gift, image: decodeURIComponent(gift.image) },
      user: { ...person, user_id: String(id), avatar: decodeURIComponent(avatar) },
    };
    this.list = [arrived, ...this.list];
    this.newNum += 1;
  }
}
