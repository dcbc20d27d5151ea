/** The badges of the main tabs while there is nothing new: counts, flags and pictures. */
export const initMainBubble = {
  home: {},
  chat: { friendRequestNum: 0, chatBubble: false },
  club: {
    clubChatBubble: false,
    messageCenterNum: 0,
    /** The ids of the requests to join a club that a badge counts: a repeated one isn't counted twice. */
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
  /** The ids of the last events that a badge has counted: a repeated event isn't counted twice. */
  counted: { events: [] as string[] },
};
export type MainBubble = typeof initMainBubble;

/** A club or lifestyle item that the service announces as the newest one. */
export interface Announced {
  created_at: number;
  user_id?: string | number;
}

/** Whether the buttons of a private chat show a dot, because there are new gifts to send. */
export interface GiftDots {
  addButtonFlag: boolean;
  sendGiftItemFlag: boolean;
}
