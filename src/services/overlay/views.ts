/**
 * The views that `OverlayUtil`, `ConfirmUtil` and `ActionSheetUtil` show. The UI kit renders the small ones;
 * features register the others under these names.
 */
import type { ExchangeOption } from '../../api/rechargeApi';
import type { AssetKey } from '../../core/asset';
import type { ChatOf } from '../../models/chat/Chat';
import type { PacketContent } from '../../models/chat/content';
import type { ChatContentType } from '../../models/chat/enums';
import type { GiftBoxLevel } from '../../models/gift';
import type { LifestyleCoupon } from '../../models/lifestyle';
import type { PayChannel, PayTypeEnum, ReserveTypeEnum } from '../../models/purchase';
import type { Anchor } from '../../platform/window/types';

/** Something that the member pays for with yuan. */
export interface Purchase {
  payType: PayTypeEnum;
  /** What is bought: a number of diamonds, or a merchant's name. */
  goods: string | number;
  /** The diamonds that come on top of the bought ones. */
  bonus?: number;
  /** Yuan to pay now. */
  actualMoney: number;
  /** The price before a coupon. */
  original_money?: number;
  /** The full price, where a part has been paid and the rest is paid now. */
  full_money?: number;
  reserveType?: ReserveTypeEnum;
  /** Details of the purchase, which are sent to the service unchanged. */
  details: object | null;
}

export interface PaySheet extends Purchase {
  /** Pays for what the member has read, through the service that she has chosen. Resolves when she can go on. */
  onPay: (offer: Purchase, channel: PayChannel) => Promise<void>;
}

export interface Pointing {
  from: { x: number; y: number; width: number; height: number };
  anchor: () => Anchor | null | undefined;
  align: 'start' | 'center' | 'end';
}

declare module '../../core/ui' {
  interface Views {
    loadingBox: { text?: string };
    successCard: { text: string; picture?: AssetKey; dark?: boolean };
    successLine: { text: string };
    actionSheet: { options: string[]; cancel: boolean; chosen?: number; onChoose: (index: number) => void };
    textPopover: Pointing & { text: string; direction: 'up' | 'down'; corner: number };

    vipUpgradeTip: Pointing;
    diamondsArrival: { diamonds: number; text: string };
    airportCoupon: { type: number | string; onOpen: () => void };
    /** Lets the member choose a coupon, or none. */
    couponPicker: {
      coupons: LifestyleCoupon[];
      chosen: LifestyleCoupon | undefined;
      onChoose: (coupon: LifestyleCoupon | undefined) => void;
    };
    purchase: {
      showLarge: boolean;
      /** Nobody should leave a call for the help centre. */
      isInCall: boolean;
      /** Opens the sheet for large deposits. On iPhones, `onLargeByAccount` is called instead. */
      onLarge: () => void;
      /** Leads to the app's WeChat account, which takes large deposits. */
      onLargeByAccount: () => void;
    };
    largeRecharge: { onChoose: () => void };
    payChannels: PaySheet;
    /** The box of a gift falls, opens, and shows what was in it; then the view closes by itself. */
    giftOpening: { giftPic: string; type: GiftBoxLevel };
    /** A red packet with the button that opens it, or with what has become of it. */
    openPacket: PacketContent & {
      senderId: string;
      /** Whether all shares of the packet have been taken. */
      hasReceivedOver: boolean;
      hasOutTime: boolean;
      /** After how many seconds the packet expires; only set for packets of the world channel. */
      redPacketExpireTime?: number;
      /** The message, which changes once its packet has been opened. */
      chat?: ChatOf<ChatContentType.Packet>;
      /** Only the id of the conversation that the packet was sent to is set; no id for the world channel. */
      clubId?: string;
      partyId?: string;
      privateUserId?: string;
    };
    /** The web page on which an order is paid. `onReturn` is called when the member has finished. */
    payPage: { url: string; frontURL: string; onReturn: () => void };
    giftPicker: { receiver_id: string; isFriend: boolean };
    /** What the member can exchange tickets for. */
    exchangeOptions: { onChoose: (option: ExchangeOption) => void };
    /** The sum that the member gets for the tickets, and tasks that would raise it. */
    withdrawConfirm: { withdrawMoney: number; onConfirm: (tickets: number) => void };
    wechatGroupShare: Record<never, never>;
    /** The member's own invitation, to be saved or shared. */
    inviteQr: Record<never, never>;
    /** The offer of the membership cards, over the whole window. */
    buyCards: object;
  }
}
