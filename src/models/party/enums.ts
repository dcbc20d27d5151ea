/** The service defines the numbers of these enums, and the phone stores them: never change one. */

export enum PartyStatus {
  Canceled = -2,
  Rejected = -1,
  UnderCheck = 1,
  ModifyInfoAndUnderCheck = 2,
  Approved = 3,
  Started = 4,
  Ended = 5,
}

/** The service also sends -3 for a refused application. */
export enum PartyJoinStatus {
  Quit = -2,
  Kicked = -1,
  NoApply = 0,
  Applying = 1,
  Approved = 2,
}

export enum SigninFlag {
  NoSign = 0,
  Signed = 1,
  NoNeed = 2,
}

export enum PacketFlag {
  NoSend = 0,
  Sended = 1,
}

/** The service also sends 3, for a party that was created with a merchant's reservation. */
export enum PartyType {
  normal = 1,
  club = 2,
}

export enum PartyMemberType {
  Normal = 0,
  Owner = 1,
  Secretary = 2,
}

export enum PartyApplyStatus {
  Applying = 1,
  Accepted = 2,
  Refused = -3,
}
