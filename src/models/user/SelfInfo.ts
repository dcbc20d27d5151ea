import type { Flag } from '../../core/enums';
import type { Gender, UserBase } from './UserBase';

export interface Sport {
  id: number;
  ch_title: string;
  en_title: string;
}

/** A member's full record. Members fill in only some of the fields. */
export interface UserInfo extends UserBase {
  /** Missing until the member has chosen a gender. */
  gender?: Gender | null;
  signature?: string | null;
  /** "YYYY-MM-DD"; "0000-00-00" when not set. */
  birthday?: string | null;
  age?: number | null;
  zodiac?: string | null;
  city?: string | null;
  /** Centimetres. */
  stature?: number | null;
  /** Kilograms. */
  weight?: number | null;
  bwh?: string | null;
  education?: string | null;
  profession?: string | null;
  trade?: string | null;
  position?: string | null;
  school?: string | null;
  interest?: string | null;
  introduction?: string | null;
  pet_type?: string | null;
  pet_name?: string | null;
  smoking?: string | null;
  drinking?: string | null;
  annual_income?: string | null;
  asset?: string | null;
  lifestyle?: string | null;
  sports?: Sport[] | null;
  certify_video?: { video: string; thumb: string } | null;
  competition?: { submit_id: number | string; ranking: number } | null;
  is_new?: Flag | null;
  /** The two-letter codes of the countries. */
  visited_country?: string[] | null;
  /** 1 online, 2 offline. Missing in the member's own record. */
  flag_online?: number;
  /** "YYYY-MM-DD HH:mm:ss" */
  offline_at?: string;
  /** -1 when the member always appears to be offline. */
  flag_invisible?: number;
  /** -1 when the member hides where he is. */
  flag_address?: number;
}

/** The signed-in member's own record. */
export interface SelfInfo extends UserInfo {
  diamond?: number;
  ticket?: number;
  total_ticket?: number;
  /** Percent of a ticket’s value that is paid out. */
  withdraw_rate?: number;
  base_withdraw_rate?: number;
  mobile?: string;
  area_code?: string;
  language?: string;
  /**
   * The state of the member's registration: -1 rejected, 0 under way, 1 waiting for the audit, 2 approved.
   */
  flag_check?: number;
  rejected_reason?: string | null;
  /** The registration steps still open: 1 basic information, 2 photos, 3 verification video. */
  register_steps?: { step: number }[];
  information_flag?: Flag;
  /** 1 while a verification video is on record or under review. */
  flag_video?: Flag;
  flag_password?: Flag;
  flag_quick?: Flag;
  flag_mask?: Flag;
  flag_tourist_new?: Flag;
  flag_tourist_expire?: Flag;
}

/** How far a new member's registration has come. */
export interface RegisterInfo {
  gender?: Gender | null;
  liked_user_num?: number;
  /** The member's WeChat account; empty when none was given. */
  wechat?: string;
  /** 1 for a member whose membership card lets him register without photos and a video. */
  flag_mask?: Flag;
  /** 1 for a member whose membership card requires photos and a verification video. */
  flag_quick?: Flag;
}
