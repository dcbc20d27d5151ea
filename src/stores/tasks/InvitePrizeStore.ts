import {
  type InviteeListReply,
  invitePrizeApi,
  type PendingInvitee,
  type RegisteredInvitee,
} from '../../api/invitePrizeApi';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { sharedRun } from '../../utils/sharedRun';

/** The people whom the member has invited, and the rewards for that. Kept when the page closes. */
export class InvitePrizeStore {
  /** The invited people who have registered. */
  registered: InviteeListReply<RegisteredInvitee> | undefined = undefined;
  /** The invited people who have opened the invitation but not registered. */
  pending: InviteeListReply<PendingInvitee> | undefined = undefined;

  constructor() {
    observed(this, 'setInviteInfo');
  }

  /** Loads both lists of invited people. Rejects when one of them can't be loaded; both then stay. */
  readonly load = sharedRun(async () => {
    const answers = await Promise.all([invitePrizeApi.getApplynewlist(0), invitePrizeApi.getApplynewlist(1)]);
    this.setInviteInfo(...answers);
  });

  /** Called when the member has taken a reward, or no longer counts as the inviter of somebody. */
  refresh(): void {
    createStores().selfStore.refresh();
    this.load().catch(() => {}); // the old lists of invited people stay
  }

  private setInviteInfo(
    registered: InviteeListReply<RegisteredInvitee>,
    pending: InviteeListReply<PendingInvitee>,
  ): void {
    this.registered = registered;
    this.pending = pending;
  }
}
