import { action, makeObservable, observable } from 'mobx';
import { Flag } from '../../core/enums';
import { randomId } from '../../platform/digest';
import { VideoSessionStatus } from './enums';

/** One call between the signed-in member and another. */
export class VideoSession {
  /** Whether the signed-in member placed the call. */
  readonly isRequest: Flag;
  isClose = false;
  /** True once the other side's first connection signal has come. */
  isExchangeReady = false;

  constructor(
    readonly userId: string,
    public status: VideoSessionStatus,
    readonly id: string = randomId(),
  ) {
    this.isRequest = status === VideoSessionStatus.Request ? Flag.yes : Flag.no;
    makeObservable(this, { status: observable, isClose: observable, changeStatus: action, close: action });
  }

  changeStatus(status: VideoSessionStatus): void {
    this.status = status;
  }

  close(): void {
    this.isClose = true;
  }

  isEqual(userId: string, sessionId: string): boolean {
    return this.userId === userId && this.id === sessionId;
  }
}
