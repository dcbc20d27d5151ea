import type { RefObject } from 'react';

interface Scrollable {
  getScrollableNode(): unknown;
}

/** Phones have no wheel. */
export function useWheelTurn(_list: RefObject<Scrollable | null>, _height: number): void {}
