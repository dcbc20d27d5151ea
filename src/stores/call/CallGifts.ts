import type { Id } from '../../api/types';
import { VideoCallGiftFlag as Flag, VideoCallGiftQueue as Queue } from '../../models/call';
import { VideoCallGift } from './VideoCallGift';

/** A gift in a call. When its sender repeats it, `packetId` stays and `num` grows. */
export interface PacketedGift {
  giftId: Id;
  /** The other member of the call. */
  userId: string;
  name: string;
  image: string;
  num: number;
  packetId: Id;
  special: boolean;
}

/** The gifts that are on screen during a call: one in each of four places. */
export class CallGifts {
  /** The gift in each place. `VideoCallGiftQueue` has the indexes. */
  readonly places: (VideoCallGift | undefined)[] = [undefined, undefined, undefined, undefined];

  find = (giftId: Id, userId: string, flag: Flag) =>
    this.places.find((gift) => gift?.isEqual(giftId, userId, flag));

  /** Shows a gift. If the same gift is on screen already, only its count changes. */
  show({ giftId, userId, name, image, num, packetId, special }: PacketedGift, flag: Flag): void {
    const shown = this.find(giftId, userId, flag);
    if (shown) return shown.changeNumber(num);
    const queue = this.pickVideoCallQueue(flag, special);
    const leave = (gift: VideoCallGift) => {
      if (this.places[queue] === gift) this.places[queue] = undefined;
    };
    this.places[queue] = new VideoCallGift(packetId, giftId, userId, name, image, num, flag, queue, leave);
  }

  /** Returns the place for a new gift, after removing the gift that is there. */
  pickVideoCallQueue(flag: Flag, special: boolean): Queue {
    const queue = special ? Queue.Special : flag === Flag.Send ? Queue.Send : this.receivingQueue();
    this.places[queue]?.leave();
    return queue;
  }

  /** Returns the free one of the two places for received gifts; if both are taken, that of the older gift. */
  private receivingQueue(): Queue {
    const one = this.places[Queue.ReceiveOne];
    const two = this.places[Queue.ReceiveTwo];
    return one && (!two || one.compareCreateTime(two)) ? Queue.ReceiveTwo : Queue.ReceiveOne;
  }

  clear(): void {
    for (const gift of this.places) gift?.leave();
  }
}
