import { clamp } from '../../components/clamp';

/** The beginning or the end of a drag: the list's offset and the time. */
export interface DragPoint {
  offset: number;
  time: number;
}

/**
 * A drag further than `minDistance` (in cards) or faster than `minSpeed` (in points per millisecond) turns to
 * the next card.
 */
const minDistance = 1 / 3;
const minSpeed = 0.5;

/** Returns the index of the card to snap to after a drag: the current one or a neighbour. */
export function cardAfterDrag(
  current: number,
  count: number,
  height: number,
  from: DragPoint,
  to: DragPoint,
): number {
  const distance = to.offset - from.offset;
  const speed = distance / Math.max(1, to.time - from.time);
  if (Math.abs(distance) <= height * minDistance && Math.abs(speed) <= minSpeed) return current;
  return clamp(current + Math.sign(distance), 0, count - 1);
}
