import { action, makeObservable, observable, observableRef } from 'mobx';
import type { WorldWallPost } from '../../models/worldWall';

/** The posts of the world wall. Their loading is not built yet. */
export class WorldWallStore {
  list: WorldWallPost[] = [];
  /** The service has newer posts than the list. */
  newLabel = false;

  constructor() {
    makeObservable(this, {
      list: observableRef,
      newLabel: observable,
      clearWorldWallList: action,
      setNewLabel: action,
    });
  }

  clearWorldWallList(): void {
    this.list = [];
  }

  setNewLabel(flag: boolean): void {
    this.newLabel = flag;
  }
}
