import { eventConfig } from '../../core/eventConfig';
import { monotonicNow } from '../../core/monotonicNow';
import {
  VideoCallGiftAnimateType as Step,
  type VideoCallGiftFlag,
  type VideoCallGiftQueue,
  type VideoCallGiftStep,
} from '../../models/call';

/** How long a gift is shown after it arrived, or after its count last changed. */
const displayTime = 8000;

/** A gift that is shown during a call. Emits an event when it appears, changes its count, or disappears. */
export class VideoCallGift implements VideoCallGiftStep {
  isLeave = false;
  readonly createTime = monotonicNow();
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    readonly id: number | string,
    readonly giftId: number | string,
    readonly userId: string,
    readonly name: string,
    readonly image: string,
    public num: number,
    readonly flag: VideoCallGiftFlag,
    readonly queue: VideoCallGiftQueue,
    private readonly leaveCallback?: (gift: VideoCallGift) => void,
  ) {
    this.timeoutLeave();
    this.announce(Step.Enter);
  }

  isEqual(giftId: number | string, userId: string, flag: VideoCallGiftFlag): boolean {
    return this.giftId === giftId && this.userId === userId && this.flag === flag;
  }

  compareCreateTime(other: VideoCallGift): boolean {
    return this.createTime > other.createTime;
  }

  changeNumber(num: number): void {
    if (this.isLeave) return;
    this.timeoutLeave();
    this.num = num;
    this.announce(Step.UpdateNum);
  }

  timeoutLeave(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.leave(), displayTime);
  }

  leave(): void {
    if (this.isLeave) return;
    clearTimeout(this.timer);
    this.isLeave = true;
    this.leaveCallback?.(this);
    this.announce(Step.Leave);
  }

  /** Listeners get a copy, because the gift itself goes on changing. */
  private announce(step: Step): void {
    const { id, giftId, userId, name, image, num, flag, queue, isLeave, createTime } = this;
    const copy = { id, giftId, userId, name, image, num, flag, queue, isLeave, createTime };
    eventConfig.emitVideoCallGiftAnimateEvent(step, copy);
  }
}
