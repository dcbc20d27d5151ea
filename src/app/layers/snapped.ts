import { clamp } from '../../components/clamp';

interface Size {
  width: number;
  height: number;
}

/** The width of the button. The same distance from the top keeps it below the phone's status bar. */
const room = 80;
/** The distance from the bottom edge for a button that was dropped below it. */
const bottomGap = 20;

/**
 * Returns the nearest place at which the whole button is inside the window. `x` and `y` are the distances
 * from the right and the bottom edge.
 */
export const snapped = ({ x, y }: { x: number; y: number }, { width, height }: Size) => ({
  x: clamp(x, 0, width - room),
  y: y < 0 ? bottomGap : Math.min(y, height - room),
});
