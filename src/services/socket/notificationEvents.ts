import { LoginChanged } from '../../api/ApiFailure';
import { ApiEvent, Flag, isYes, SocketEventType } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { eventConfig } from '../../core/eventConfig';
import { noteOwnChange } from '../../core/ownChanges';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ClubEvent, ClubTaskStatus } from '../../models/club';
import { PayUtils } from '../../models/PayUtils';
import { device } from '../../platform/device';
import { videoCallService } from '../call/videoCallService';
import { clubMessageService } from '../club/clubMessageService';
import { introduceService } from '../invite/introduceService';
import { OverlayUtil } from '../overlay/OverlayUtil';
import { settleOrders } from '../spending/journal';
import { isMe } from '../user/isMe';
import { worldWallService } from '../world/worldWallService';
import { badgeEvents, broadcast } from './broadcast';
import { parsed } from './parsed';
import type { SocketEvents } from './SocketEvent';

// biome-ignore lint/suspicious/noExplicitAny: each row reads the fields that its event carries
type Notice = (data: any) => unknown;

const stores = createStores;
const refreshSelf = () => stores().selfStore.refresh();
const refreshClubs = () => stores().selfStore.fetchJoinClubList();
const counted =
  (count: Notice): Notice =>
  (data) =>
    stores().bubbleStore.countOnce(data.event_id, () => count(data));
const countClubRequest = counted(({ msg }) => {
  stores().bubbleStore.addMessageCenterNum(1, msg?.id);
  eventConfig.emitClubRequestEvent(String(msg?.id));
});
const nothing = () => {};

function tellRefused(isName: boolean): void {
  eventConfig.emitProfileRefusedEvent(isName);
  if (isName) OverlayUtil.changeNicknameAgain();
}

const releases: Record<number, ClubEvent | undefined> = {
  1: ClubEvent.Released,
  2: ClubEvent.ReleasedSystemLackmoney,
  3: ClubEvent.ReleasedSystemNopeople,
};

/**
 * Events about the member, friends, clubs, parties and money. Each has an id and is handled once, whether it
 * arrives alone or in the batch of missed events.
 */
const notices: Record<string, Notice> = {
  // Bans, registrations, guests without a membership
  ban: ({ result, reason }) => result === 'banned' && eventConfig.emitApiEvent(ApiEvent.Ban, reason),
  verified_user_list_no: ({ num }) => stores().authStore.changeSequence(Number(num)),
  verified_user: (data) => stores().authStore.changeResult(data),
  user_tourist: (data) => stores().selfStore.touristInfoChange('statusChange', data),
  user_tourist_overdue: (data) => stores().selfStore.touristInfoChange('expired', data),

  // The member's own record and money
  /** The service has approved or refused a change of the member's profile. She is told of a refusal. */
  modify_approved: async (data) => {
    await refreshSelf();
    const isName = data.type === 'nickname';
    if (!isName) await persisted.isProfileWaiting().tryRemove();
    if (!data.is_approved) tellRefused(isName);
  },
  /** An order was paid, perhaps one that the member had given up: `settleOrders` finds it and tells her. */
  pay_result() {
    settleOrders();
    return refreshSelf();
  },
  /** Reloads the list of withdrawals, if it has been loaded: it shows the result. */
  withdraw_result() {
    const { records } = stores().alipayListStore;
    if (records.head) records.load();
    return refreshSelf();
  },
  back_packet: refreshSelf,
  back_diamond: refreshSelf,
  user_diamonds_arrival: (data) => {
    stores().selfStore.refresh();
    if (!(data.diamonds > 0)) return;
    if (PayUtils.isPayInTheApp(data.channel)) eventConfig.emitInAppRechargeEvent(data);
    else eventConfig.emitDiamondChangeEvent('add', data);
  },
  webpay_buy_card: ({ user_id }) => eventConfig.emitWebpayBuyCardEvent(user_id),
  gift_coupon: (data) => eventConfig.emitCouponChangeEvent('add', data),

  // Friends
  new_friend_apply: counted((data) => {
    const { friendRequestStore, bubbleStore } = stores();
    if (friendRequestStore.isViewRequest) friendRequestStore.unshiftNewFriendRequest(data);
    else bubbleStore.addFriendRequestNum(1);
  }),
  delete_friend: async ({ friend_id }) => {
    await stores().selfStore.localDeleteFriend(String(friend_id));
    await stores().selfStore.fetchFriendList();
  },
  become_friend: async ({ friend_id }) => {
    // The service's list of friends is loaded even if the local change failed: otherwise, a restart would
    // bring the old list back.
    await stores()
      .selfStore.localMergeFriendList(String(friend_id), Flag.no)
      .catch(() => {});
    await stores().selfStore.fetchFriendList();
  },
  /** The chat shows the gift as a message; a running call shows it too. */
  send_gift: ({ gift, user }) => {
    if (!gift?.gift_packet_id) return;
    const { id: giftId, name, image, packet_num: num, gift_packet_id: packetId } = gift;
    const special = isYes(gift.flag_video);
    const userId = String(user.user_id);
    videoCallService.onReceiveGift({ giftId, userId, name, image, num, packetId, special });
  },

  // Clubs
  apply_for_club: countClubRequest,
  apply_for_club_notice_assi: countClubRequest,
  invite_into_club: countClubRequest,
  apply_for_club_approved: refreshClubs,
  invite_into_club_approved: nothing,
  removed_out_from_club: ({ club_id }) =>
    stores().selfStore.removeClub(String(club_id), ClubEvent.RemovedOut),
  club_released: ({ club_id, type }) =>
    stores().selfStore.removeClub(String(club_id), releases[Number(type)]),
  club_changed: ({ club }) => {
    if (!club?.id) return;
    eventConfig.emitClubChangeEvent(club);
    refreshClubs();
    stores().clubInfoStore.setVideoApplySwitch(club.id, club.flag_super_club_video);
  },
  group_packet_expire: refreshClubs,
  club_task_submit_result: ({ result, message_no, operator_id }) => {
    if (Number(result) === -1)
      return stores().clubChatStore.updateClubTaskStatus(message_no, ClubTaskStatus.Bad, true, operator_id);
  },
  new_protection: ({ user_id, club, protection_time, server_time }) => {
    if (isMe(user_id) && club && protection_time && server_time)
      return stores().clubChatStore.saveClubTaskNewProtection(club.id, protection_time, server_time);
  },
  baojianchui_result: nothing,
  baojianchui_stake_detail: nothing,

  // Parties, the world, tasks, invitations
  party_application: ({ event_id, party_id, applicant }) => {
    stores().userStore.setUserByTrust(applicant);
    return stores().partyChatStore.setUnReadApplyNum(String(party_id), 1, event_id);
  },
  party_changed: ({ party }) => {
    stores().userStore.setUserByTrust(party.user);
    return stores().partyChatStore.onPartyChanged(party);
  },
  world_moment_msg: counted((data) => worldWallService.addMyWorldWallMsgNum(data)),
  world_baojianchui_exception_notify: nothing,
  new_person_task_available: () => stores().bubbleStore.handleTaskHallShowNew(true),
  personal_task_submit: nothing,
  personal_task_submit_approved: nothing,
  introduce_apply: (data) => introduceService.showIntroduceOverlay(data),
  introduce_apply_result: () => stores().inviteRecordRequestStore.updateInviteRecord(),
};

function sameDeviceLogout({ token }: { token?: string }): void {
  if (!token || token !== stores().selfStore.token) return; // the event is about an earlier login
  logError('same_device_logout');
  eventConfig.emitApiEvent(ApiEvent.TokenExpired);
}

/** Further events in a batch of missed ones. Outside a batch, they have handlers of their own. */
const batchNotices: Record<string, Notice> = {
  same_device_logout: sameDeviceLogout,
  group_packet: refreshClubs, // the packet itself comes with the club's messages
  club_system_message: (data) => clubMessageService.updateSystemMsg(data),
};

/** Ignored in a batch of missed events: the pages about them load the present state from the service. */
const ignoredInBatch = new Set(['verified_user_list_no', 'apply_for_club_notice_assi']);

const missedNotice = (event: string): Notice | undefined =>
  ignoredInBatch.has(event) ? undefined : (batchNotices[event] ?? notices[event]);

/**
 * Runs the handler of a notice and logs its errors: the event counts as handled all the same. Only
 * `LoginChanged` is thrown on: the member has signed out, and gets the event again when she is back.
 */
async function runNotice(notice: Notice | undefined, data: unknown): Promise<void> {
  try {
    await notice?.(data);
  } catch (failure) {
    if (failure instanceof LoginChanged) throw failure;
    logError('Socket offline event error:', failure);
  }
  noteOwnChange(false);
}

const once = { type: SocketEventType.SocketEvent, id: 'event_id' };

export const notificationEvents: SocketEvents = {
  ...Object.fromEntries(
    Object.entries(notices).map(([event, notice]) => [
      event,
      { once, handle: (data) => runNotice(notice, data) },
    ]),
  ),

  'event offline': {
    once: { ...once, id: 'data.event_id' },
    async handle(items: { event: string; data: unknown }[]) {
      const missed = items.toReversed().flatMap((item) => {
        try {
          const { event, data } = item;
          return [{ notice: missedNotice(event), data: parsed(data) }];
        } catch (failure) {
          // An event that fails is skipped: otherwise, the service would repeat the whole batch for ever.
          logError('Socket offline event error:', failure);
          return [];
        }
      });
      await Promise.all(missed.map(({ notice, data }) => runNotice(notice, data)));
    },
  },

  same_device_logout: { handle: sameDeviceLogout },
  rank_change: { handle: nothing },
  liveupdate: {
    silent: true,
    handle: ({ platform }: { platform: string }) => {
      if (platform === device.facts().platform) eventConfig.emitLiveUpdate(Math.random());
    },
  },
  online_broadcast: { handle: broadcast },
  ...badgeEvents,
};
