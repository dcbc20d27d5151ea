import { action, makeObservable, observableRef } from 'mobx';
import type { UserBase } from '../../models/user';

/** Somebody whom the member invited and who has joined. */
export interface RegisteredInvitee {
  userinfo: UserBase;
  inviter_id: number | string;
  /** Diamonds earned so far, tasks still open, and rewards ready to be taken. */
  hasdiamonds: number;
  completed: number;
  recquantity: number;
}

/** Somebody who has opened the invitation in WeChat only. */
export interface PendingInvitee {
  invitationname: string;
  invitationavatar: string;
}

/** Whom the member invited and what that earned. Its loading is not built yet. */
export class InvitePrizeStore {
  registered: RegisteredInvitee[] = [];
  pending: PendingInvitee[] = [];

  constructor() {
    makeObservable(this, { registered: observableRef, pending: observableRef, clearInviteInfo: action });
  }

  clearInviteInfo(): void {
    this.registered = [];
    this.pending = [];
  }
}
