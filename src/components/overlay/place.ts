import { clamp } from '../../utils/clamp';
import type { Popover } from './layer';

interface Size {
  width: number;
  height: number;
}

interface Place {
  left: number;
  top: number;
  /** Where the arrow's tip stands, from the card's left edge. */
  tip: number;
  /** Whether the card lies above what its arrow points at. */
  above: boolean;
}

export const ARROW = 7;
const MARGIN = 8;

/**
 * Places a popover: the arrow's tip points at the middle of `from`, and the card is aligned with the arrow. A
 * card that would leave the window is pushed back, or moves to the other side of `from`.
 */
export function place(
  { from, direction = 'up', align = 'center', directionOffset = 4, arrowCorner = 16 }: Popover,
  card: Size,
  window: Size,
): Place {
  const middle = from.x + from.width / 2;
  const hang = { start: arrowCorner, center: card.width / 2, end: card.width - arrowCorner }[align];
  const left = clamp(middle - hang, MARGIN, window.width - card.width - MARGIN);

  const need = card.height + ARROW + directionOffset;
  const roomAbove = from.y - MARGIN;
  const roomBelow = window.height - (from.y + from.height) - MARGIN;
  const wanted = direction === 'up';
  const above = (wanted ? roomAbove : roomBelow) >= need ? wanted : roomAbove > roomBelow;
  const top = above ? from.y - need : from.y + from.height + directionOffset + ARROW;

  return { left, top, above, tip: clamp(middle - left, ARROW * 2, card.width - ARROW * 2) };
}
