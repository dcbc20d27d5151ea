import { createContext } from 'react';
import { observed } from '../../core/observed';

/** The post of a list whose film plays. Only films watch it: a scroll that ends draws no other row again. */
export class FocusedPost {
  index = 0;
  isPageFront = false;
  /** The first post in view, which takes the focus once the list has come to rest. */
  next = 0;

  constructor() {
    observed(this, 'settle', 'setFront');
  }

  settle(index = this.next): void {
    this.index = index;
    this.next = index;
  }

  setFront(isFront: boolean): void {
    this.isPageFront = isFront;
  }

  isFocus = (index: number): boolean => this.isPageFront && index === this.index;

  /** The neighbours load their films already. */
  shouldCacheVideo = (index: number): boolean => Math.abs(index - this.index) <= 1;
}

/** Missing where films don't play by themselves. */
export const FocusedPostContext = createContext<FocusedPost | undefined>(undefined);

/** A post counts as seen when it is whole on the screen, or covers half of it. */
export const postInView = { viewAreaCoveragePercentThreshold: 50, waitForInteraction: true };
