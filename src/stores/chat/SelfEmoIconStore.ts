import { action, makeObservable, observable, observableRef } from 'mobx';

/** The tabs of the emoji panel, by their numbers. */
export enum EmojiTab {
  Big = 1,
  Small = 2,
  Wyw = 3,
  Banana = 4,
  Stickers = 5,
}

/** Where the emoji panel was left: it opens there again, in whichever chat. Collected stickers don't exist yet. */
export class SelfEmoIconStore {
  emoTabIndex = EmojiTab.Stickers;
  /** The page of each pager, by its slot. */
  pages: readonly number[] = [0, 0, 0, 0, 0, 0];

  constructor() {
    makeObservable(this, {
      emoTabIndex: observable,
      pages: observableRef,
      setEmoTabIndx: action,
      setPage: action,
    });
  }

  setEmoTabIndx(tab: EmojiTab): void {
    this.emoTabIndex = tab;
  }

  setPage(page: number, slot: number): void {
    if (this.pages[slot] !== page) this.pages = this.pages.with(slot, page);
  }
}
