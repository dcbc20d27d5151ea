import type { AvatarFrame } from './user/UserBase';

/** Numeric settings: the VIP grades that some features need, and prices in diamonds or yuan. */
export type Amount =
  | 'black_card_diamond_receive'
  | 'black_card_money_cost'
  | 'change_club_name_diamond'
  | 'club2_min_vip_grade'
  | 'club3_min_vip_grade'
  | 'club_ad_game_praise_diamond'
  | 'club_open_private_mode_vip'
  | 'club_task_praise_diamond'
  | 'competition_like_prices'
  | 'gold_card_diamond_receive'
  | 'gold_card_money_cost'
  | 'hide_user_address_vip'
  | 'launch_game_vip_restrict'
  | 'launch_questionnaire_vip_restrict'
  | 'mask_diamond_receive'
  | 'mask_diamond_receive2'
  | 'mask_money_cost'
  | 'mask_money_cost2'
  | 'open_multiple_club_diamond'
  | 'party_anonymous_vip'
  | 'quick_diamond_receive'
  | 'quick_money_cost'
  | 'recharge_diamond_receive'
  | 'recharge_rmb_cost'
  | 'silver_card_diamond_receive'
  | 'silver_card_money_cost'
  | 'upgrade_super_club_vip'
  | 'user_invisible_vip_restrict'
  | 'vip_bubble_vip'
  | 'world_moment_like_prices'
  | 'world_moment_prices'
  | 'world_packet_max_num'
  | 'worldchat_diamond_cost_1'
  | 'worldchat_diamond_cost_8';

export interface FrameOffer {
  id: number;
  type: AvatarFrame;
  /** When the avatar frame expires, in seconds since 1970. */
  over_time: number;
}

/** The settings that the service sends to all apps. Any setting may be missing. */
export interface BackendConfig extends Partial<Record<Amount, number>> {
  avatar_frame?: FrameOffer[];
  /** The membership card shown first: 1 silver, 2 gold, 3 black. */
  default_card?: number;
  /** 1 lets snow fall over the app. */
  flag_snow?: number;
  web_share_thumb_url?: string;
  web_share_page_url?: string;
}
