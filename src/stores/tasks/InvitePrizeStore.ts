import {
  type InviteeListReply,
  invitePrizeApi,
  type PendingInvitee,
  type RegisteredInvitee,
} from '../../api/invitePrizeApi';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { sharedRun } from '../../utils/sharedRun';

/** Whom the member invited and what that earned. It stays between visits of its page. */
export class InvitePrizeStore {
  /** Who has joined. */
  registered: InviteeListReply<RegisteredInvitee> | undefined = undefined;
  /** Who has opened the invitation only. */
  pending: InviteeListReply<PendingInvitee> | undefined = undefined;

  constructor() {
    observed(this, 'setInviteInfo');
  }

  /** Rejects when one of the two lists didn't come; both then stay as they were. */
  readonly load = sharedRun(async () => {
    const answers = await Promise.all([invitePrizeApi.getApplynewlist(0), invitePrizeApi.getApplynewlist(1)]);
    this.setInviteInfo(...answers);
  });

  /** A reward has been taken, or a tie undone: the lists and the member's diamonds changed. */
  refresh(): void {
    createStores().selfStore.refresh(); // the old balance, too
    this.load().catch(() => {}); // the old lists stay
  }

  private setInviteInfo(
    registered: InviteeListReply<RegisteredInvitee>,
    pending: InviteeListReply<PendingInvitee>,
  ): void {
    this.registered = registered;
    this.pending = pending;
  }
}
