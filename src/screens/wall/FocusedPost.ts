import { createContext } from 'react';
import { observed } from '../../core/observed';

/**
 * Tracks which post of a list has the focus: its video plays. Only the videos observe it, so the end of a
 * scroll rerenders no other row.
 */
export class FocusedPost {
  index = 0;
  isPageFront = false;
  /** The index of the first post in view, which takes the focus once the list has come to rest. */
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

  /** True for the focused post and its neighbours, which load their videos in advance. */
  shouldCacheVideo = (index: number): boolean => Math.abs(index - this.index) <= 1;
}

/** The post whose video plays; `undefined` on pages where videos don't play automatically. */
export const FocusedPostContext = createContext<FocusedPost | undefined>(undefined);

/** A post counts as seen when all of it is visible, or when it covers half of the screen. */
export const postInView = { viewAreaCoveragePercentThreshold: 50, waitForInteraction: true };
