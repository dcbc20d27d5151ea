import { compareStructural, computed } from 'mobx';
import type { MainTab } from '../../core/navigation';
import { createStores } from '../../core/registry';

interface Badge {
  /** The number to show. For 0, `dot` decides whether there is a dot instead. */
  count: number;
  dot: boolean;
}

const none: Badge = { count: 0, dot: false };

/**
 * The badge of each tab. `showMainBubble` comes from the service, unread messages are counted on the phone.
 */
const rules: Record<MainTab, () => Badge> = {
  Home: () => none,

  Messages: () => {
    const { privateChatHistoryStore, bubbleStore } = createStores();
    const chat = bubbleStore.showMainBubble?.chat;
    const requests = chat?.friendRequestNum ?? 0;
    const dot = requests > 0 || chat?.chatBubble === true;
    return { count: privateChatHistoryStore.sumUnReadNum + requests, dot };
  },

  Club: () => {
    const { clubChatStore, bubbleStore } = createStores();
    const club = bubbleStore.showMainBubble?.club;
    const notices = club?.messageCenterNum ?? 0;
    const dot = notices > 0 || club?.clubChatBubble === true || club?.newClubBubble === true;
    return { count: clubChatStore.sumUnReadNum + notices, dot };
  },

  Discover: () => {
    const { partyChatStore, bubbleStore } = createStores();
    const discover = bubbleStore.showMainBubble?.discover;
    if (!discover) return none;
    const count = discover.myWorldWallMsgNum + partyChatStore.sumUnReadApplyNum;
    const { lastWorldWallAvatar, taskHallShowNew, partyTab1Num, lifestyle } = discover;
    const dot = count > 0 || lastWorldWallAvatar !== null || taskHallShowNew || partyTab1Num > 0 || lifestyle;
    return { count, dot };
  },

  Profile: () => {
    const { bubbleStore } = createStores();
    const profile = bubbleStore.showMainBubble?.profile;
    if (!profile) return none;
    const news = profile.notificationNum + profile.hyphenateNum + bubbleStore.invitePrizeBubbleNum;
    return { count: 0, dot: news > 0 };
  },
};

/**
 * `showMainBubble` changes with the news of any tab: `computed` keeps the other tabs from rendering again.
 */
export const badgeOf = (tab: MainTab): Badge => computed(rules[tab], { equals: compareStructural }).get();
