import type { VideoCallGiftFlag, VideoCallGiftQueue } from './enums';

/** A gift shown during a call, as listeners get it at each step. */
export interface VideoCallGiftStep {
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
