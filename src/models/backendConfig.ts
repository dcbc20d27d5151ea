import type { AvatarFrame } from './user/UserBase';

/** Prices in diamonds, limits and switches that the service sets for everybody. */
export interface BackendConfig {
  /** So many yuan buy so many diamonds. */
  recharge_rmb_cost: number;
  recharge_diamond_receive: number;

  change_club_name_diamond: number;
  open_multiple_club_diamond: number;
  club_task_praise_diamond: number;
  club_ad_game_praise_diamond: number;
  competition_like_prices: number;
  /** One text and one voice message in the world channel. */
  worldchat_diamond_cost_1: number;
  worldchat_diamond_cost_8: number;
  world_moment_prices: number;
  world_moment_like_prices: number;
  world_packet_max_num: number;

  /** The VIP grades from which something is allowed. */
  club2_min_vip_grade: number;
  club3_min_vip_grade: number;
  launch_game_vip_restrict: number;
  launch_questionnaire_vip_restrict: number;
  user_invisible_vip_restrict: number;
  party_anonymous_vip: number;
  hide_user_address_vip: number;
  upgrade_super_club_vip: number;
  club_open_private_mode_vip: number;
  vip_bubble_vip: number;

  /** Membership cards: yuan, and the diamonds that come with each. "mask" is black, "mask…2" gold, "quick" silver. */
  mask_money_cost: number;
  mask_diamond_receive: number;
  mask_money_cost2: number;
  mask_diamond_receive2: number;
  quick_money_cost: number;
  quick_diamond_receive: number;
  /** The same during registration. */
  black_card_money_cost: number;
  black_card_diamond_receive: number;
  gold_card_money_cost: number;
  gold_card_diamond_receive: number;
  silver_card_money_cost: number;
  silver_card_diamond_receive: number;
  /** The card shown first: 1 silver, 2 gold, 3 black. */
  default_card: number;

  /** 1 lets it snow. */
  flag_snow: number;
  /** Frames on offer, and when each ends in seconds. */
  avatar_frame: { id: number; type: AvatarFrame; over_time: number }[];
  /** A shared competition entry: its picture and its page. */
  web_share_thumb_url: string;
  web_share_page_url: string;
}
