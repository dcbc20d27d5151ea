import type { appApi } from '../../src/api/appApi';
import type { BackendConfig } from '../../src/models/backendConfig';
import { AvatarFrame } from '../../src/models/user/UserBase';
import type { Handler, HandlerFor } from '../backend';
import { Refusal } from '../refusal';
import { textFor } from '../texts';

/** Prices, limits and switches that the features read by name. */
export const prices = {
  change_club_name_diamond: 200,
  open_multiple_club_diamond: 1000,
  club_task_praise_diamond: 10,
  club_ad_game_praise_diamond: 10,
  competition_like_prices: 10,
  world_moment_prices: 20,
  world_moment_like_prices: 5,
  world_packet_max_num: 200,
  worldchat_diamond_cost_1: 5,
  worldchat_diamond_cost_8: 10,

  silver_card_money_cost: 298,
  silver_card_diamond_receive: 2980,
  gold_card_money_cost: 998,
  gold_card_diamond_receive: 9980,
  black_card_money_cost: 2998,
  black_card_diamond_receive: 29980,
  quick_money_cost: 298,
  quick_diamond_receive: 2980,
  // The price of the black card and the diamonds that come with it, then the same for the gold card.
  mask_money_cost: 2998,
  mask_diamond_receive: 29980,
  mask_money_cost2: 998,
  mask_diamond_receive2: 9980,

  club2_min_vip_grade: 6,
  club3_min_vip_grade: 14,
  club_open_private_mode_vip: 20,
  hide_user_address_vip: 25,
  launch_game_vip_restrict: 6,
  launch_questionnaire_vip_restrict: 6,
  party_anonymous_vip: 30,
  upgrade_super_club_vip: 14,
  user_invisible_vip_restrict: 20,
  vip_bubble_vip: 200,
} satisfies BackendConfig;

export const config: HandlerFor<typeof appApi.getBackendConfig> = ({ backend }) => ({
  ...prices,
  recharge_rmb_cost: 1,
  recharge_diamond_receive: backend.settings.diamondsPerYuan,
  default_card: 2,
  flag_snow: 0,
  // Phones show this frame around avatars until the competition ends.
  avatar_frame: [{ id: 1, type: AvatarFrame.Christmas2019, over_time: backend.state.competition.end_time }],
});

const examples = [
  ['打个招呼，说说你的名字。', 'Say hello, and your name.'],
  ['聊聊你喜欢的周末。', 'Tell us about a weekend you like.'],
  ['带我们看看你窗外的风景。', 'Show us the view from your window.'],
];

export const videoExamples: HandlerFor<typeof appApi.getCertifyVideoExample> = ({ backend, me }) => ({
  list: examples.map(([zh, en], index) => ({
    task_des: textFor(me, { en, zh }),
    video_url: backend.address(`/media/film/example-${index}.mp4`),
  })),
});

export const serverTime: Handler = () => undefined;

const maxReportLength = 200_000;

export const errorLog: Handler = ({ backend, body }) => {
  const report = JSON.stringify(body.error_info) ?? '';
  if (report.length > maxReportLength) throw new Refusal('Body Length Too Long');
  backend.reports.push({ path: '/logs/error_log', body });
  backend.log(`error report: ${report.slice(0, 300)}`);
};
