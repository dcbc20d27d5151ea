import { action, makeObservable, observable, observableRef } from 'mobx';

/** The Home tab. Its feed of members is not built yet. */
export class HomeTabStore {
  /** 0 shows the feed, 1 the page of the member in focus; the tab bar hides meanwhile. */
  outIndex: 0 | 1 = 0;
  /** The download of an update, in bytes. */
  hotTip: { current: number; total: number } | undefined = undefined;

  constructor() {
    makeObservable(this, {
      outIndex: observable,
      hotTip: observableRef,
      setOutIndex: action,
      setHotTip: action,
    });
  }

  setOutIndex(index: 0 | 1): void {
    this.outIndex = index;
  }

  setHotTip(progress: { current: number; total: number }): void {
    this.hotTip = progress;
  }
}
