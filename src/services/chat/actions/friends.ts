import { friendApi } from '../../../api/friendApi';
import type { Id } from '../../../api/types';
import { type Flag, isYes } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ChatType } from '../../../models/chat/enums';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { getFriend } from '../../user/friendList';
import { chatBaseService } from '../chatBaseService';
import { bestEffort } from './refused';

export const friendActions = {
  getFriendTopAndMask(userId: Id) {
    const friend = getFriend(userId);
    return { isTop: isYes(friend?.flag_top), isMask: isYes(friend?.flag_mask) };
  },

  async setFriendTop(userId: string, flag: Flag): Promise<void> {
    const { selfStore, privateChatHistoryStore } = createStores();
    const { apiServerTime } = await friendApi.setFriendTop(userId, flag);
    const time = Number(apiServerTime) || TimeUtils.now();
    await bestEffort(selfStore.localMergeFriendListTop(userId, flag));
    await bestEffort(privateChatHistoryStore.setTop(userId, isYes(flag), time, ChatType.Private));
  },

  async setFriendMask(userId: string, flag: Flag): Promise<void> {
    await friendApi.setFriendMask(userId, flag);
    await bestEffort(createStores().selfStore.localMergeFriendList(userId, flag));
  },

  /** Ends the friendship, and deletes the conversation with the friend. */
  async deleteFriend(userId: string): Promise<void> {
    const { selfStore, videoCallStore } = createStores();
    // A call ends before the friendship does: the service passes on signals only between friends.
    if (videoCallStore.openSession?.userId === userId) videoCallStore.openSession.hangUp();
    await friendApi.deleteFriend(userId);
    await bestEffort(chatBaseService.removeChat(ChatType.Private, userId));
    await bestEffort(selfStore.localDeleteFriend(userId));
    bestEffort(selfStore.fetchFriendList()); // the member needn't wait for it: her list has changed already
  },
};
