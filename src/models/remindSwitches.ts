/** Whether the app asks for each confirmation: 0 means "ask again", 1 "don't ask again". */
export const askAgainDefaults = {
  world_channel_pay_text: 0,
  world_channel_pay_audio: 0,
  club_task_owner: 0,
  club_task_member: 0,
  world_wall_like: 0,
  world_wall_post: 0,
  competition_like_prices: 0,
  autoCreateClubFlag: 0,
  club_task_praise_confirm: 0,
  club_adv_task_praise_confirm: 0,
  club_adv_task_reject_confirm: 0,
};
export type RemindSwitch = keyof typeof askAgainDefaults;
export type RemindSwitches = Record<RemindSwitch, number>;
