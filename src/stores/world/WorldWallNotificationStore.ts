import { action, makeObservable, observableRef } from 'mobx';
import type { WorldWallMessageCenterDetail } from '../../models/worldWall';

/** Who liked or commented the member's posts. Its loading is not built yet. */
export class WorldWallNotificationStore {
  list: WorldWallMessageCenterDetail[] = [];

  constructor() {
    makeObservable(this, { list: observableRef, clearWorldWallNotifictionList: action });
  }

  clearWorldWallNotifictionList(): void {
    this.list = [];
  }
}
