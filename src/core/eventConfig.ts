import type { VideoCallCloseType, VideoCallGiftAnimateType } from '../models/call/enums';
import type { VideoCallGiftStep } from '../models/call/records';
import type { SpaceChat } from '../models/chat/SpaceChat';
import type { ClubInfo } from '../models/club/ClubInfo';
import type { ClubEvent } from '../models/club/enums';
import type { PartyDetail, PartyMember } from '../models/party/Party';
import type { UserBase } from '../models/user/UserBase';
import type { PostChange } from '../models/worldWall';
import { type ApiEvent, accountEventType, type Flag, type TouristAuthType } from './enums';
import { observed } from './observed';
import { resetAtSignOut } from './resetAtSignOut';
import { sameId } from './sameId';
import { ownId } from './session';

interface DiamondEntry {
  num: number;
  tips: string;
}

interface CouponEntry {
  type: string | number;
  merchant_id: number | string;
}

type AccountChange =
  | (DiamondEntry & { showType: accountEventType.diamondArrive })
  | (CouponEntry & { showType: accountEventType.couponArrive });

/** The service's report of diamonds that have reached the member's account. */
interface DiamondArrival {
  user_id: string | number;
  diamonds: number;
  tips?: string;
  channel?: string;
}

interface CouponArrival {
  coupon_config_id: string | number;
  merchant_id: number | string;
}

/** The new prices that the service sends when it refuses a message to the world channel. */
interface WorldChatCost {
  worldchat_diamond_cost_1: number;
  worldchat_diamond_cost_8: number;
}

/** A photo of the member's own album has reached the service, was refused for good, or was deleted there. */
export type AlbumPhotoChange =
  | { type: 'refused'; data: { id: string } }
  | { type: 'uploaded'; data: { id: string; file_id: string; url: string; userId: string } }
  | { type: 'delete'; data: { file_id: string } };

/** A party has accepted a guest, or removed one. */
interface PartyGuestChange {
  partyId: string;
  type: 'add' | 'remove';
  item: PartyMember;
}

type ChatKind = 'private' | 'club' | 'world' | 'party';

type Mentioned = Pick<UserBase, 'id' | 'nickname'>;

/** What has happened to a post of the world wall. Several pages may show the same post. */
type WallNews =
  | { type: 'sendMsgSuccess' }
  | { type: 'changeMsg'; msgId: string; change: PostChange }
  | { type: 'deleteMsg'; msgId: string }
  /** The upload of one of the post's files has finished. */
  | { type: 'fileArrived'; msgId: string; sort: number }
  | { type: 'fileRefused'; msgId: string };

export class EventConfig {
  apiEvent?: { type: ApiEvent; params?: unknown; apiParams?: { touristAuthType?: TouristAuthType } } =
    undefined;
  clubEvent?: { id: string; type: ClubEvent } = undefined;
  worldChatEvent?: { reason: string; diamondCostObj?: WorldChatCost } = undefined;
  clearCacheEvent?: { id: string; done: number; total: number } = undefined;
  chatIsTipedEvent?: { type: ChatKind; isNeedTipFlag: boolean; user: Mentioned } = undefined;
  closeChatFooterEvent?: { time: number } = undefined;
  /** The card of a free game has flown to the "+" button of the chat, which then pulses. */
  chatMoreButtonStartAni?: { time: number } = undefined;
  notFriendAndLastTaskMsgEvent?: { id: string } = undefined;
  stopAudioByForeceEvent?: { time: number } = undefined;
  appStateEvent?: { state: string } = undefined;
  partyMemberListUIEvent?: PartyGuestChange = undefined;
  /** A party's details have changed, or the member's state in it, for example because she has checked in. */
  partyChangedEvent?: { id: string } = undefined;
  /** The member has edited a party of her own, and the service has accepted the changes. */
  partyModifySuccessfully?: { party: PartyDetail } = undefined;
  clubChangeEvent?: { club: ClubInfo } = undefined;
  /** The member has asked to join a club. */
  clubApplicationEvent?: { clubId: string } = undefined;
  /** Somebody would like to join one of the member's clubs, or invites the member into one. */
  clubRequestEvent?: { id: string } = undefined;
  liveUpdate?: number = undefined;
  videoCallCloseEvent?: {
    target: string;
    type: VideoCallCloseType;
    isActive: Flag;
    duration: number;
    isRequest: Flag;
    timestamp: number;
    sessionId: string;
  } = undefined;
  videoCallGiftAnimateEvent?: { type: VideoCallGiftAnimateType; videoCallGift: VideoCallGiftStep } =
    undefined;
  videoCallGifZoomEvent?: { type: 'zoomIn' | 'zoomOut' } = undefined;
  showLiveUpdateProgress?: { type: boolean } = undefined;
  spaceChatEvent?: SpaceChat = undefined;
  uploadEvent?: { path: string; sent: number; total: number } = undefined;
  userAlbumPhotoUIEvent?: AlbumPhotoChange = undefined;
  worldWallUIEvent?: WallNews = undefined;
  /** The staff has refused the member's new name (`isName`), or another change of her profile. */
  profileRefusedEvent?: { isName: boolean } = undefined;
  clubSecretarySettingEvent?: { clubId: string; packetAmount: number; day: number } = undefined;
  bindAlipayEvent?: { trueName: string; account: string } = undefined;
  diamondChangeEvent?: { changeNumArray: DiamondEntry[] } = undefined;
  /** The member has got a membership card: paid for on the web site, or with a payment confirmed late. */
  webpayBuyCardEvent?: object = undefined;
  couponChangeEvent?: { changeCouponArray: CouponEntry[] } = undefined;
  inAppRechargeEvent?: { data: DiamondArrival } = undefined;

  constructor() {
    observed(this, 'put');
  }

  private put(event: Partial<EventConfig>): void {
    Object.assign(this, event);
  }

  emitApiEvent = (type: ApiEvent, params?: unknown, apiParams?: { touristAuthType?: TouristAuthType }) =>
    this.put({ apiEvent: { type, params, apiParams } });
  clearApiEvent = () => this.put({ apiEvent: undefined });

  /** "add" queues a popup about a new coupon, "remove" takes it off the queue once it has been shown. */
  emitCouponChangeEvent(kind: 'add' | 'remove', data?: CouponArrival): void {
    const waiting = this.couponChangeEvent?.changeCouponArray ?? [];
    if (kind === 'remove') this.put({ couponChangeEvent: { changeCouponArray: waiting.slice(1) } });
    else if (data) {
      const entry = { type: data.coupon_config_id, merchant_id: data.merchant_id };
      this.put({ couponChangeEvent: { changeCouponArray: [...waiting, entry] } });
    }
  }

  /** "add" queues a popup about new diamonds, "remove" takes it off the queue once it has been shown. */
  emitDiamondChangeEvent(kind: 'add' | 'remove', data?: Pick<DiamondArrival, 'diamonds' | 'tips'>): void {
    const waiting = this.diamondChangeEvent?.changeNumArray ?? [];
    if (kind === 'remove') this.put({ diamondChangeEvent: { changeNumArray: waiting.slice(1) } });
    else if (data) {
      const entry = { num: data.diamonds, tips: data.tips || '' };
      this.put({ diamondChangeEvent: { changeNumArray: [...waiting, entry] } });
    }
  }

  /** Reports diamonds that have arrived, unless they are for another member, who used this phone before. */
  emitInAppRechargeEvent(data: DiamondArrival | undefined): void {
    if (data && sameId(data.user_id, ownId())) this.put({ inAppRechargeEvent: { data } });
  }

  emitWebpayBuyCardEvent(userId: string | number): void {
    if (sameId(userId, ownId())) this.put({ webpayBuyCardEvent: {} });
  }

  emitClubEvent = (id: string, type: ClubEvent) => this.put({ clubEvent: { id, type } });
  emitWorldChatEvent = (reason: string, diamondCostObj?: WorldChatCost) =>
    this.put({ worldChatEvent: { reason, diamondCostObj } });
  emitClearCacheEvent = (id: string, done: number, total: number) =>
    this.put({ clearCacheEvent: { id, done, total } });
  emitChatIsTipedEvent = (type: ChatKind, isNeedTipFlag: boolean, user: Mentioned) =>
    this.put({ chatIsTipedEvent: { type, isNeedTipFlag, user } });
  emitCloseChatFooterEvent = () => this.put({ closeChatFooterEvent: { time: Date.now() } });
  emitChatMoreButtonStartAni = () => this.put({ chatMoreButtonStartAni: { time: Date.now() } });
  emitNotFriendAndLastTaskMsgEvent = (id: string) => this.put({ notFriendAndLastTaskMsgEvent: { id } });
  emitStopAudioByForeceEvent = () => this.put({ stopAudioByForeceEvent: { time: Date.now() } });
  emitAppStateEvent = (state: string) => this.put({ appStateEvent: { state } });
  emitPartyMemberListUIEvent = (change: PartyGuestChange) =>
    this.put({ partyMemberListUIEvent: { ...change } });
  emitPartyChangedEvent = (id: string) => this.put({ partyChangedEvent: { id } });
  emitPartyModifySuccessfully = (party: PartyDetail) => this.put({ partyModifySuccessfully: { party } });
  emitClubChangeEvent = (club: ClubInfo) => this.put({ clubChangeEvent: { club } });

  emitClubApplicationEvent = (clubId: string) => this.put({ clubApplicationEvent: { clubId } });
  emitClubRequestEvent = (id: string) => this.put({ clubRequestEvent: { id } });

  /** Reports that the app has an update. `liveUpdate` must change: observers ignore an equal number. */
  emitLiveUpdate = (liveUpdate: number) => this.put({ liveUpdate });
  emitVideoCallCloseEvent = (
    target: string,
    type: VideoCallCloseType,
    isActive: Flag,
    duration: number,
    isRequest: Flag,
    timestamp: number,
    sessionId: string,
  ) =>
    this.put({ videoCallCloseEvent: { target, type, isActive, duration, isRequest, timestamp, sessionId } });
  emitVideoCallGiftAnimateEvent = (type: VideoCallGiftAnimateType, videoCallGift: VideoCallGiftStep) =>
    this.put({ videoCallGiftAnimateEvent: { type, videoCallGift } });
  emitVideoCallGifZoomEvent = (type: 'zoomIn' | 'zoomOut') => this.put({ videoCallGifZoomEvent: { type } });
  emitShowLiveUpdateProgress = (type: boolean) => this.put({ showLiveUpdateProgress: { type } });
  emitSpaceChatEvent = (spaceChat: SpaceChat) => this.put({ spaceChatEvent: spaceChat });
  emitUploadEvent = (path: string, sent: number, total: number) =>
    this.put({ uploadEvent: { path, sent, total } });
  emitUserAlbumPhotoUIEvent = (change: AlbumPhotoChange) =>
    this.put({ userAlbumPhotoUIEvent: { ...change } });
  emitProfileRefusedEvent = (isName: boolean) => this.put({ profileRefusedEvent: { isName } });
  emitWorldWallUIEvent = (news: WallNews) => this.put({ worldWallUIEvent: { ...news } });
  emitClubSecretarySettingEvent = (clubId: string, packetAmount: number, day: number) =>
    this.put({ clubSecretarySettingEvent: { clubId, packetAmount, day } });
  emitBindAlipayEvent = (trueName: string, account: string) =>
    this.put({ bindAlipayEvent: { trueName, account } });

  /** The coupons and diamonds that have arrived, in the order in which their popups appear. */
  get accountChangeData(): AccountChange[] {
    const diamonds = this.diamondChangeEvent?.changeNumArray ?? [];
    const coupons = this.couponChangeEvent?.changeCouponArray ?? [];
    return [
      ...diamonds.map((entry) => ({ ...entry, showType: accountEventType.diamondArrive as const })),
      ...coupons.map((entry) => ({ ...entry, showType: accountEventType.couponArrive as const })),
    ];
  }
}

export const eventConfig = resetAtSignOut(new EventConfig(), [
  'apiEvent',
  'appStateEvent',
  'liveUpdate',
  'showLiveUpdateProgress',
]);
