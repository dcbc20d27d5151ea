/** The service defines the numbers of these enums: never change one. */

export enum ClubMsgType {
  OtherApply = 1,
  ApplyOther = 2,
  OtherInvite = 3,
  InviteOther = 4,
}

/** The review of what a member sent in for a club task. */
export enum ClubTaskStatus {
  NoComment = 0,
  Good = 1,
  Bad = 2,
  OverTime = 3,
}

export enum ClubEvent {
  DisableChat = 0,
  Banned = 1,
  Freeze = 2,
  TaskOver = 3,
  RemovedOut = 4,
  Released = 5,
  ReleasedSystemLackmoney = 6,
  ReleasedSystemNopeople = 7,
}

export enum ClubPacketStatus {
  NotSend = 0,
  CanReceive = 1,
  Received = 2,
  CanotReceive = 3,
}

export enum ClubMemberType {
  Normal = 0,
  Owner = 1,
  Secretary = 2,
}

/** The secretary's party task: not started, party created, party over. */
export enum ClubSecretaryTaskType {
  No = 1,
  Having = 2,
  Haved = 3,
}

export enum ClubApplicationType {
  Apply = 1,
  Invite = 2,
}

export enum ClubApplicationStatus {
  Applying = 0,
  Passed = 1,
  Rejected = -1,
  Past = -2,
}

/** Who submitted the picture or video in a club message, and whether the signed-in member reviews it. */
export enum TaskOwnerStatus {
  ISubmit = 0,
  SubmitToMe = 1,
  SubmitToOther = 2,
  NoSubmitId = 3,
}

export enum AdvTaskSubmitStatus {
  BeLaughed = -3,
  Reunsubmitted = -2,
  Unsubmitted = -1,
  Submitted = 1,
}
