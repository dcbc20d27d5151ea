import { clubApi } from '../../../api/clubApi';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { ClubApplicationStatus as Status, ClubApplicationType as Type } from '../../../models/club';
import { dialogOf } from '../../../services/overlay/dialogOf';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { isMe } from '../../../services/user/isMe';
import type { ClubNotificationItem } from '../../../stores/club/ClubNotificationStore';
import { onlyTheOthers, tooManyClubs } from '../refusals';

/** Returns whoever sent an application or invitation. */
export const personOf = ({ type, user_id, nickname, vip, invite_info }: ClubNotificationItem) =>
  type === Type.Apply ? { user_id, nickname, vip } : invite_info;

const failed = (content: TextKey, title: TextKey = 'temporaryApplicationFailure') => ({
  title,
  content,
  button: 'onlyConfirm' as const,
});

const common: Refusals = {
  'Gender Limit': () => ui.ask(dialogOf('temporaryApplicationFailure', onlyTheOthers(), 'onlyConfirm')),
  'User Num Limit': failed('clubReachedMaximum', 'joinInClubUnsuccessfully'),
  'Already In Club': 'alreadyInClub',
  'Club Disbanded': 'theClubWasDismissed',
};

const refusals: Record<Type, Refusals> = {
  [Type.Invite]: {
    ...common,
    'Club Num Limit': tooManyClubs('onlyConfirm'),
    'Max Club Num': { content: 'maximumNumberShort', button: 'onlyConfirm' },
    'Out Of Date': 'clubInvitePast',
  },
  [Type.Apply]: {
    ...common,
    'Club Num Limit': failed('herJoinedClubMaxLimit'),
    'Max Club Num': { content: 'herJoinedClubMaxLimit', button: 'onlyConfirm' },
    'Out Of Date': 'clubApplyPast',
  },
};

/**
 * The refusals which show that an application or invitation was settled already, by another club manager or
 * by expiry.
 */
const settled: Record<string, Status | undefined> = {
  'Already In Club': Status.Passed,
  'Out Of Date': Status.Past,
  'Club Disbanded': Status.Past,
};

/** Accepts an application or invitation. Its status changes only after the service has agreed. */
export async function accept({ id, type }: ClubNotificationItem): Promise<void> {
  const { clubNotificationStore } = createStores();
  const kind = type === Type.Invite ? Type.Invite : Type.Apply;
  clubNotificationStore.modifyLoadingStatus(id, true);
  try {
    await (kind === Type.Invite ? clubApi.acceptInvitation(id) : clubApi.acceptApplication(id));
    clubNotificationStore.modifyStatus(id, Status.Passed);
  } catch (failure) {
    const status = settled[(failure as Error).message];
    if (status !== undefined) clubNotificationStore.modifyStatus(id, status);
    tellRefusal(failure, refusals[kind]);
  } finally {
    clubNotificationStore.modifyLoadingStatus(id, false);
  }
}

/**
 * Whether the applicant or invited member belongs to the club already, although the application or invitation
 * is still open.
 */
function isInside({ user_id, club_id }: ClubNotificationItem): boolean {
  const { selfStore, clubMemberListStore } = createStores();
  if (isMe(user_id)) return selfStore.isMyClubOrJoinClub(String(club_id));
  return clubMemberListStore.getClubMembers(String(club_id)).some(({ id }) => sameId(id, user_id));
}

/**
 * Returns the current status of an application or invitation. An open one has expired when its club no longer
 * exists, and is accepted when the person has joined already.
 */
export function statusOf(item: ClubNotificationItem): Status {
  const status = Number(item.status);
  if (status !== Status.Applying) return status;
  if (!item.club_name) return Status.Past;
  return isInside(item) ? Status.Passed : status;
}

/**
 * Whether the member can write another message about an application or invitation. Whoever wrote first has to
 * wait for a reply. When the club no longer exists, nobody but the applicant could read a message.
 */
export const canReply = ({ club_name, msgChatList: [first, second] = [] }: ClubNotificationItem): boolean =>
  Boolean(club_name) && (second !== undefined || !isMe(first?.sender));

/**
 * Returns the text for the status of an application or invitation. `self` is true for the member who sent it,
 * and false for the one who decides.
 */
export function statusText(item: ClubNotificationItem, self: boolean): TextKey | undefined {
  const isInvitation = item.type === Type.Invite;
  const texts: Record<number, TextKey> = {
    [Status.Applying]: self ? (isInvitation ? 'waitingFor' : 'pending') : isInvitation ? 'accept' : 'pass',
    [Status.Passed]: isInvitation ? 'accepted' : 'passedNew',
    [Status.Rejected]: 'refused',
    [Status.Past]: 'expiredNew',
  };
  return texts[statusOf(item)];
}
