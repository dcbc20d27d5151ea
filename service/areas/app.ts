import type { Call } from '../backend';
import { Refusal } from '../refusal';

/** Prices, limits and switches that the features read by name. */
export const prices = {
  recharge_rmb_cost: 1,
  recharge_diamond_receive: 10,
  change_club_name_diamond: 200,
  open_multiple_club_diamond: 1000,
  update_nickname_diamond_cost: 100,
  world_moment_prices: 20,
  competition_like_prices: 10,
  worldchat_diamond_cost_1: 5,
  worldchat_diamond_cost_8: 10,
};

export const config = () => ({ ...prices, flag_snow: 0, avatar_frame: [] });

export const serverTime = () => ({});

/** As much as one report may hold. */
const maxReport = 200_000;

export function errorLog({ backend, body }: Call) {
  const report = JSON.stringify(body.error_info) ?? '';
  if (report.length > maxReport) throw new Refusal('Body Length Too Long');
  backend.log(`error report: ${report.slice(0, 300)}`);
  return {};
}
