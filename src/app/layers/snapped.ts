import { clamp } from '../../utils/clamp';

interface Size {
  width: number;
  height: number;
}

/** The width of the floating button, and its least distance from the top, below the phone's status bar. */
const room = 80;
/** A button that was dropped below the window's lower edge returns to this distance above the edge. */
const bottomGap = 20;

/**
 * Returns the nearest place at which the whole button is inside the window. `x` and `y` are the distances
 * from the right and the bottom edge.
 */
export const snapped = ({ x, y }: { x: number; y: number }, { width, height }: Size) => ({
  x: clamp(x, 0, width - room),
  y: y < 0 ? bottomGap : Math.min(y, height - room),
});
