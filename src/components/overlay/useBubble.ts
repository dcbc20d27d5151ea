import type { ReactNode } from 'react';
import { measure } from '../../platform/window';
import type { Anchor } from '../../platform/window/types';
import { useScreen } from '../screen/useScreen';
import type { Popover } from './layer';

/**
 * Opens a small card that points at something on the page. A touch beside it, or leaving the page, closes it.
 */
export function useBubble() {
  const screen = useScreen();
  return (anchor: Anchor | null, draw: (close: () => void) => ReactNode, look?: Partial<Popover>): void =>
    measure(anchor, (x, y, width, height) => {
      screen.open(draw, { kind: 'popover', from: { x, y, width, height }, anchor: () => anchor, ...look });
    });
}
