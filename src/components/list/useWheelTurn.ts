import type { RefObject } from 'react';

interface Scrollable {
  getScrollableNode(): unknown;
}

/** Does nothing: phones have no mouse wheel. */
export function useWheelTurn(_list: RefObject<Scrollable | null>, _height: number): void {}
