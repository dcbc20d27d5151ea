import { makeObservable, observable } from 'mobx';
import type { Flag } from '../../core/enums';
import type { VideoCallCloseType } from '../../models/call';

/** The one video call at a time. Calls can't begin yet, so the window never shows. */
export class VideoCallStore {
  isModalVisible = false;
  isMaxSize = true;

  constructor() {
    makeObservable(this, { isModalVisible: observable, isMaxSize: observable });
  }

  /** Ends any call and tells how long it was, in milliseconds: 0 without one. */
  closeVideoCall(_type: VideoCallCloseType, _isActive: Flag, _resetDelay: number): number {
    return 0;
  }
}
