import { createStores } from '../../core/registry';
import type { Payload } from '../../models/payload';
import { AvatarFrame } from '../../models/user/UserBase';
import { ReddotType } from '../reddot/ReddotType';
import { reddotCacheManager } from '../reddot/reddotCacheManager';
import { worldChatService } from '../world/worldChatService';
import type { SocketEvents } from './SocketEvent';

type Handler = (content: Payload, serverTime: number) => unknown;

const redDot =
  (type: ReddotType, field: string, mark?: unknown): Handler =>
  (content, serverTime) =>
    reddotCacheManager.socketSync(type, content?.[field], serverTime, mark);

/** Handlers of the broadcasts to everybody who is online, by their type. */
const handlers: Record<number, Handler | undefined> = {
  1: (content, serverTime) => reddotCacheManager.socketSync(ReddotType.NewWorldMoment, content, serverTime),
  2: ({ pos, status }) => worldChatService.onStatus({ pos, status }),
  3: redDot(ReddotType.Gift, 'gift', 'add'),
  4: redDot(ReddotType.Gift, 'gift', 'remove'),
  6: redDot(ReddotType.MessageCenter, 'message_center'),
  7: redDot(ReddotType.NewParty, 'new_party'),
  8: redDot(ReddotType.NewClub, 'new_club'),
  9: redDot(ReddotType.RankingChampion, 'ranking_champion'),
  11: redDot(ReddotType.CharismaticStar, 'charismatic_star'),
  12: redDot(ReddotType.GuessSwitchs, 'guess_switchs'),
  13: redDot(ReddotType.WorldCompetition, 'world_competition', true),
  14: redDot(ReddotType.GuessGetDiamond, 'guess_getdiamond'),
  15: redDot(ReddotType.Lifestyle, 'lifestyle'),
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

/** Members who wait for approval only get the broadcasts about competitions. */
const beforeApproval = new Set([13, 18]);

export function broadcast({ type, content, server_time }: Payload): void {
  const { selfStore } = createStores();
  const kind = Number(type);
  if (!selfStore.userInfo || (!selfStore.isApproved() && !beforeApproval.has(kind))) return;
  Promise.resolve(handlers[kind]?.(content, server_time)).catch(() => {});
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
