import { compareStructural, computed } from 'mobx';
import type { MainTab } from '../../core/navigation';
import { createStores } from '../../core/registry';

interface Badge {
  /** A number to show; 0 leaves the place to the dot. */
  count: number;
  dot: boolean;
}

const none: Badge = { count: 0, dot: false };

/** What each tab has to tell. Counts of messages show before the badge tree is loaded. */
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
 * One record holds the news of all tabs. `computed` lets a badge render again only when its own values
 * change.
 */
export const badgeOf = (tab: MainTab): Badge => computed(rules[tab], { equals: compareStructural }).get();
