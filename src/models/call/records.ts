import type { VideoCallGiftFlag, VideoCallGiftQueue } from './enums';

/** One step in the animation of a gift during a call. */
export interface VideoCallGiftStep {
  /** The id of the gift's packet. The packet's count grows when the same gift is sent again. */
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
