import { type RefObject, useEffect } from 'react';
import type { useWheelTurn as Hook } from './useWheelTurn';

/**
 * Milliseconds without wheel events after which a new turn of the mouse wheel begins: touch pads go on
 * sending events for a while.
 */
const PAUSE = 120;

/**
 * In a list whose rows fill the window, each turn of the mouse wheel brings the next row. A browser left to
 * itself would move the list by a notch and spring back.
 */
export const useWheelTurn: typeof Hook = (list, height) => {
  useEffect(() => {
    const node = (
      list as RefObject<{ getScrollableNode(): HTMLElement } | null>
    ).current?.getScrollableNode();
    if (!node) return;
    let last = 0;
    const turn = (event: WheelEvent) => {
      if (Math.abs(event.deltaX) > Math.abs(event.deltaY)) return;
      event.preventDefault();
      const isNew = event.timeStamp - last > PAUSE;
      last = event.timeStamp;
      if (!isNew) return;
      const row = Math.round(node.scrollTop / height) + Math.sign(event.deltaY);
      node.scroll({ top: row * height, behavior: 'smooth' });
    };
    node.addEventListener('wheel', turn, { passive: false });
    return () => node.removeEventListener('wheel', turn);
  }, [list, height]);
};
