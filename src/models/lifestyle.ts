import type { Flag } from '../core/enums';
import { isYes } from '../core/enums';

type Id = string | number;

export interface LifestyleImage {
  file_url: string;
  file_width: number;
  file_height: number;
}

export interface LifestyleTab {
  id: Id;
  name: string;
}

export enum CouponTypeEnum {
  AirportVVip = '1',
  AirportVip = '2',
}

/** A coupon that pays for one person of a reservation. */
export interface LifestyleCoupon {
  id: Id;
  name: string;
  coupon_config_id: CouponTypeEnum;
}

export enum LifestyleDetailType {
  Image = 'img',
  Title = 'title',
  Content = 'text',
}

export interface LifestyleContentBlock {
  type: LifestyleDetailType;
  /** The URL of a picture, or the text of a title or paragraph. */
  value: string;
  width?: number;
  height?: number;
}

/** A member who wants to go to a merchant. */
export interface LifestyleCollector {
  user_id: string;
  avatar: string;
  nickname?: string;
  vip?: number;
}

export interface LifestyleMerchantDetail {
  id: Id;
  name: string;
  address?: string;
  theme: LifestyleImage;
  /** A picture of the benefits that only members get. */
  privilege: LifestyleImage;
  banner: LifestyleImage[];
  content: LifestyleContentBlock[];
  collected_list: LifestyleCollector[];
  collected_num: number;
  is_collect: Flag;
  is_coupon: Flag | string;
  coupon: LifestyleCoupon[];
  /** 1 when the whole price is paid at once; otherwise `money` is a deposit. */
  is_buy: Flag | string;
  /** The price or deposit for each person, in yuan. */
  money?: number;
  /** The only time for which members can reserve, in seconds; missing when they choose the time. */
  default_time?: number;
  default_reserve_num?: number;
  quantifiers?: string;
  quantifiers_title?: string;
}

/** The fields that a merchant in a list has in `info`. */
type LifestyleMerchantInfo = Omit<LifestyleMerchantDetail, 'id' | 'theme' | 'collected_num' | 'coupon'>;

/** A merchant in a list. */
export interface LifestyleMerchant {
  id: Id;
  banner: LifestyleImage;
  theme: LifestyleImage;
  /** A short word that is shown on the merchant's picture. */
  type: string;
  privilege: string[];
  reserve_num: number;
  collected_num: number;
  coupon?: LifestyleCoupon[];
  info: LifestyleMerchantInfo;
}

/** The fields of a merchant that a reservation needs. */
export type BookedMerchant = Pick<LifestyleMerchant, 'id' | 'theme' | 'collected_num' | 'coupon' | 'info'>;

/** Converts a merchant from a list to the record that its own page shows. */
export const detailOf = ({
  id,
  theme,
  collected_num,
  coupon = [],
  info,
}: BookedMerchant): LifestyleMerchantDetail => ({ ...info, id, theme, collected_num, coupon });

/** A merchant that is offered as the place for a party. */
export interface LifestylePlace extends LifestyleMerchant {
  /** What other members say about the place. */
  evaluate: string;
  location: string;
  location_uid: string;
  address: string;
  city: string;
}

export interface LifestyleReservation {
  merchant_id: Id;
  name: string;
  num: number;
  /** Seconds. */
  reserve_time: number;
  user_coupon_id?: string;
}

export interface LifestyleOrder {
  id: Id;
  name: string;
  theme: LifestyleImage;
  banner: LifestyleImage;
  /** The state of the reservation: 1 being confirmed, 2 confirmed, 4 cancelled. */
  status: number;
  paid_money: number | string;
  unpaid_money: number | string;
  nickname: string;
  reserve_time: number;
  num: number;
  assistant_id: string;
}

export const hasCoupon = (
  { is_coupon }: Pick<LifestyleMerchantDetail, 'is_coupon'>,
  coupons?: unknown[],
): boolean => isYes(is_coupon) && !!coupons?.length;
