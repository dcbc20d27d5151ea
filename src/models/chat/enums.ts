/** Payloads and stored messages contain the numbers of these enums: never change one. */

export enum ChatType {
  Private = 1,
  Club = 2,
  World = 3,
  WorldRoshambo = 4,
  Party = 5,
}

/** Stored messages contain these numbers. Payloads have others, which the files in `wire` convert. */
export enum ChatContentType {
  Recall = -1,
  Text = 1,
  Image = 2,
  Audio = 3,
  Video = 4,
  Gift = 5,
  Packet = 6,
  System = 7,
  VideoCallClose = 8,
}

export enum ChatStatus {
  Loading = 1,
  Success = 2,
  Fail = 3,
  recalling = 4,
  recallSuccess = 5,
  recallFailed = 6,
}

export enum ChatGiftStatus {
  Wrapped = 1,
  Unwrapped = 2,
  Expired = 3,
}

/** Whether the service has removed a message from the world channel. */
export enum SocketStatus {
  Normal = 1,
  Delete = 2,
}

/** Why somebody sent a red packet. */
export enum PackType {
  Everyday = 1,
  Reward = 2,
  World = 3,
  Task = 4,
  Recharge = 5,
  PersonalTask = 6,
  Party = 7,
  PartyReward = 8,
  Match = 9,
  Adventure = 10,
  Secretary = 11,
}

export enum TaskType {
  Image = 1,
  Video = 2,
}

/** Whether the signed-in member opened another member's red packet, or that member opened his. */
export enum PackReceiveFlag {
  ReceiveOther = 1,
  OtherReceive = 2,
}

export enum RankType {
  Male = 1,
  Female = 2,
  Strength = 3,
}

export enum PackReceiveStatus {
  ReceiveAll = 1,
  Timeout = 2,
}

export enum PacketChatStatus {
  UnReceive = 0,
  Receive = 1,
  Expire = 2,
  Snatched = 3,
  Ban = 4,
  Opened = 5,
  ExpireAndReturned = 6,
}
