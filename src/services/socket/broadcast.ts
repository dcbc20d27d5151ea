import { createStores } from '../../core/registry';
import type { Payload } from '../../models/payload';
import { AvatarFrame } from '../../models/user/UserBase';
import { ReddotType } from '../reddot/ReddotType';
import { reddotCacheManager } from '../reddot/reddotCacheManager';
import { worldChatService } from '../world/worldChatService';
import type { SocketEvents } from './onSocketEvent';

type Row = (content: Payload, serverTime: number) => unknown;

const dot =
  (type: ReddotType, field: string, mark?: unknown): Row =>
  (content, serverTime) =>
    reddotCacheManager.socketSync(type, content?.[field], serverTime, mark);

/** News for everybody who is online, by the number of their kind. */
const rows: Record<number, Row | undefined> = {
  1: (content, serverTime) => reddotCacheManager.socketSync(ReddotType.NewWorldMoment, content, serverTime),
  2: ({ pos, status }) => worldChatService.onStatus({ pos, status }),
  3: dot(ReddotType.Gift, 'gift', 'add'),
  4: dot(ReddotType.Gift, 'gift', 'remove'),
  6: dot(ReddotType.MessageCenter, 'message_center'),
  7: dot(ReddotType.NewParty, 'new_party'),
  8: dot(ReddotType.NewClub, 'new_club'),
  9: dot(ReddotType.RankingChampion, 'ranking_champion'),
  11: dot(ReddotType.CharismaticStar, 'charismatic_star'),
  12: dot(ReddotType.GuessSwitchs, 'guess_switchs'),
  13: dot(ReddotType.WorldCompetition, 'world_competition', true),
  14: dot(ReddotType.GuessGetDiamond, 'guess_getdiamond'),
  15: dot(ReddotType.Lifestyle, 'lifestyle'),
  16: (content) => {
    const { user_id = '', avatar_frame = AvatarFrame.None } = content?.user_avatar_frame ?? {};
    createStores().userStore.updateAvatarFrame(String(user_id), avatar_frame);
  },
  17: (content) => {
    if (content?.user_avatar_frame_over) createStores().userStore.resetAvatarFrame(content.avatar_frame);
  },
  18: (content, serverTime) =>
    reddotCacheManager.socketSync(ReddotType.WorldCompetition, { master: content }, serverTime),
};

/** Who still waits for approval hears of the competitions only. */
const beforeApproval = new Set([13, 18]);

export function broadcast({ type, content, server_time }: Payload): void {
  const { selfStore } = createStores();
  const kind = Number(type);
  if (!selfStore.userInfo || (!selfStore.isApproved() && !beforeApproval.has(kind))) return;
  Promise.resolve(rows[kind]?.(content, server_time)).catch(() => {});
}

const badge =
  (type: ReddotType): SocketEvents[string]['handle'] =>
  (payload) => {
    reddotCacheManager.socketSync(type, payload, payload.server_time);
  };

export const badgeEvents: SocketEvents = {
  message_center: { handle: badge(ReddotType.MessageCenter) },
  introduce_reward: { handle: badge(ReddotType.IntroduceReward) },
  give_vip_card: { handle: badge(ReddotType.GiveVipCard) },
  world_comp_my_sub_status: {
    handle: ({ my_submit_status, server_time }) => {
      const own = { my_submit_status };
      reddotCacheManager.socketSync(ReddotType.WorldCompetition, own, server_time, false);
    },
  },
};
