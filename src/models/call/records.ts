import type { Flag } from '../../core/enums';
import type { VideoCallGiftFlag, VideoCallGiftQueue, VideoSessionStatus } from './enums';

/** One call between the signed-in member and another. */
export interface VideoSession {
  id: string;
  /** The other member. */
  userId: string;
  status: VideoSessionStatus;
  isClose: boolean;
  /** Whether the signed-in member placed the call. */
  isRequest: Flag;
  /** True once the other side's first connection signal has come. */
  isExchangeReady: boolean;
}

/** A gift shown during a call, as listeners get it at each step. */
export interface VideoCallGift {
  /** Repeated sends of one gift count up in one packet; this is the packet's id. */
  id: number | string;
  giftId: number | string;
  userId: string;
  name: string;
  image: string;
  num: number;
  flag: VideoCallGiftFlag;
  queue: VideoCallGiftQueue;
  isLeave: boolean;
  createTime: number;
}
