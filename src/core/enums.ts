/** Enumerations that every layer shares. The numbers travel to the service and stand in stored rows. */

export enum RuntimeEnv {
  dev = 1,
  staging = 2,
  production = 3,
  stagingBk = 4,
  custom = 5,
}

export enum FileType {
  Image = 1,
  Video = 2,
  Audio = 3,
  Gif = 4,
  Poster = 9,
  Db = 10,
  OldAudio = 99,
}

export enum ReadStatus {
  Readed = 1,
  UnRead = 2,
}

/** How a handled socket event was recorded: as a plain event, or as one that became a chat message. */
export enum SocketEventType {
  SocketEvent = 1,
  SocketEvent2Msg = 2,
  /** The event has raised a total, such as a number of likes, and must not raise it again. */
  Counted = 3,
  /** Not an event, but a message that the member has deleted. It is ignored if the service repeats it. */
  Deleted = 4,
}

export enum FileCacheType {
  Common = 1,
  User = 2,
  Cache = 3,
  GifFrame = 4,
}

export enum Flag {
  no = 0,
  yes = 1,
}

/** Earlier versions have stored some flags as texts. */
export const isYes = (flag: unknown): boolean => Number(flag) === Flag.yes;
export const flagOf = (isSo: boolean): Flag => (isSo ? Flag.yes : Flag.no);

export enum FileTaskType {
  WorldWall = 1,
  UserAlbumPhoto = 2,
}

export enum FileDirectionType {
  Upload = 1,
  Download = 2,
}

export enum FileTaskStatus {
  Init = 1,
  Done = 2,
  Abandon = 3,
  Doing = 4,
}

/** The steps that prepare the signed-in state; their names stand in the error log. */
export enum ToAppStep {
  bubbleStoreLoadMainBubble = 'bubbleStoreLoadMainBubble',
  redDotStoreInitBubble = 'redDotStoreInitBubble',
  selfStoreFetchFriendList = 'selfStoreFetchFriendList',
  selfStoreFetchJoinClubList = 'selfStoreFetchJoinClubList',
  appStoreSetLang = 'appStoreSetLang',
  reddotCacheManagerInit = 'reddotCacheManagerInit',
  privateChatHistoryStoreInitHistory = 'privateChatHistoryStoreInitHistory',
  worldChatStoreInitBubble = 'worldChatStoreInitBubble',
  userStoreInit = 'userStoreInit',
  partyChatStoreInitPartyChatInfo = 'partyChatStoreInitPartyChatInfo',
  fileTaskServiceInit = 'fileTaskServiceInit',
  chatBaseServiceInit = 'chatBaseServiceInit',
  appStoreConnectSocket = 'appStoreConnectSocket',
  appStoreUpdateBackendConifgWithApi = 'appStoreUpdateBackendConifgWithApi',
}

/** Which prompt a guest sees when an action is for members only. */
export enum TouristAuthType {
  Common = 1,
  Friend = 2,
  Comment = 3,
  Lifestyle = 4,
}

export enum PayCallbackKey {
  PayCancel = 'PayCancel',
  rechargeSuccess = 'rechargeSuccess',
  silverCardRechargeSuccess = 'silverCardRechargeSuccess',
  vipRechargeSuccess = 'vipRechargeSuccess',
  reserveSuccess = 'reserveSuccess',
  fillSuccess = 'fillSuccess',
  uninstallWX = 'uninstallWX',
}

export enum TranslateStatus {
  Init = 0,
  Loading = 1,
  Success = 2,
  Fail = 3,
  Hide = 4,
}

export enum accountEventType {
  diamondArrive = 0,
  couponArrive = 1,
}

/** Failures that concern the whole app, whichever screen is open. */
export enum ApiEvent {
  TokenExpired = 0,
  Unstable = 1,
  Disconnect = 2,
  Ban = 3,
  ServerError = 4,
  TouristAuth = 5,
  /** No response came to a request, and sending it again might do its work twice. */
  Unclear = 6,
}

export enum LogoutType {
  Normal = 1,
  TokenExpired = 2,
  Ban = 3,
}

/** The state of a member's registration, which the staff has to approve. */
export enum Audit {
  Rejected = -1,
  Registering = 0,
  Waiting = 1,
  Approved = 2,
}
