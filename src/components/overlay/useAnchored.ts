import { useEffect, useState } from 'react';
import { measure, windowSize } from '../../platform/window';
import type { Anchor } from '../../platform/window/types';
import { look } from '../sight';
import type { Frame, Rect } from './layer';

/** How often the place of an anchor is checked while its card is open, in milliseconds. */
const interval = 100;

/** Whether a view that has been measured can still be seen. */
const isInWindow = ({ y, width, height }: Rect): boolean =>
  width > 0 && y + height / 2 > 0 && y + height / 2 < windowSize().height;

/** Reports where a view is; `undefined` if it has left the screen. */
export function locate(anchor: Anchor | null | undefined, report: (place: Rect | undefined) => void): void {
  if (!anchor || (anchor as { isConnected?: boolean }).isConnected === false) return report(undefined);
  measure(anchor, (x, y, width, height) => {
    const place = { x, y, width, height };
    report(isInWindow(place) ? place : undefined);
  });
}

/**
 * Returns the frame of an open view. A card moves with its anchor, and `close` is called when the anchor has
 * left the screen.
 */
export function useAnchored(frame: Frame, isOpen: boolean, close: () => void): Frame {
  const [moved, setMoved] = useState({ x: 0, y: 0 });
  const anchor = frame.kind === 'popover' ? frame.anchor : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `close` always closes the same card
  useEffect(() => {
    if (!isOpen || !anchor) return;
    let first: Rect | undefined;
    let last = moved;
    const follow = () =>
      locate(anchor(), (place) => {
        if (!place) return close();
        first ??= place;
        const now = { x: place.x - first.x, y: place.y - first.y };
        if (now.x === last.x && now.y === last.y) return;
        look();
        last = now;
        setMoved(now);
      });
    follow();
    const timer = setInterval(follow, interval);
    return () => clearInterval(timer);
  }, [anchor, isOpen]);
  if (frame.kind !== 'popover') return frame;
  const { from } = frame;
  return { ...frame, from: { ...from, x: from.x + moved.x, y: from.y + moved.y } };
}
