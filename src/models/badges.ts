/** The badges of the main tabs before any news: counts, flags and pictures. */
export const initMainBubble = {
  home: {},
  chat: { friendRequestNum: 0, chatBubble: false },
  club: {
    clubChatBubble: false,
    messageCenterNum: 0,
    /** The ids of counted applications: if one is sent again, it isn't counted twice. */
    requests: [] as string[],
    newClubBubble: false,
  },
  discover: {
    lastWorldWallUserId: null as string | null,
    lastWorldWallAvatar: null as string | null,
    myWorldWallMsgNum: 0,
    myWorldWallLastMsgAvatar: null as string | null,
    taskHallShowNew: false,
    partyTab1Num: 0,
    lifestyle: false,
  },
  profile: { hyphenateNum: 0, notificationNum: 0, giveVipCardNum: 0, giveVipCardTabBubble: false },
  /** The ids of the last counted events: if the service repeats one, it isn't counted twice. */
  counted: { events: [] as string[] },
};
export type MainBubble = typeof initMainBubble;

/** What the service says about the newest club or lifestyle item. */
export interface Announced {
  created_at: number;
  user_id?: string | number;
}

/** Whether the buttons of a private chat show a dot, because there are new gifts to send. */
export interface GiftDots {
  addButtonFlag: boolean;
  sendGiftItemFlag: boolean;
}
