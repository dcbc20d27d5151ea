export enum VideoSessionStatus {
  Request = 1,
  Response = 2,
  Call = 3,
}

export enum VideoCallCloseType {
  Cancel = 1,
  Decline = 2,
  Hangup = 3,
  Timeout = 4,
  Error = 5,
}

export enum VideoCallFailType {
  Vip = 1,
  SelfBusy = 2,
  OtherBusy = 3,
  SocketError = 4,
  NotFriend = 5,
  NotMicGranted = 6,
  NotCameroGranted = 7,
}

export enum VideoCallGiftFlag {
  Send = 1,
  Receive = 2,
}

/** The places on the screen where gifts appear during a call. `CallGifts.places` has these indexes. */
export enum VideoCallGiftQueue {
  Send = 0,
  ReceiveOne = 1,
  ReceiveTwo = 2,
  Special = 3,
}

export enum VideoCallGiftAnimateType {
  Enter = 1,
  UpdateNum = 2,
  Leave = 3,
}
