import type { VideoCallGiftFlag, VideoCallGiftQueue } from './enums';

/** One step in the animation of a gift during a call. */
export interface VideoCallGiftStep {
  /** Stays the same when the member sends the gift again: only `num` grows. */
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
