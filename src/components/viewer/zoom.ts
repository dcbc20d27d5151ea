/**
 * How touches zoom and move a picture in the full-screen viewer, and swipe to the next one. `x` and `y` are
 * in points.
 */
export interface Place {
  scale: number;
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

export const whole: Place = { scale: 1, x: 0, y: 0 };
export const largest = 4;

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value));

/** Moves the picture up to its edge. What goes beyond drags the next page in. */
export function drag(from: Place, dx: number, dy: number, page: Size): { place: Place; beyond: number } {
  const room = (length: number) => ((from.scale - 1) * length) / 2;
  const wanted = from.x + dx;
  const x = between(0 - room(page.width), wanted, room(page.width));
  const y = between(0 - room(page.height), from.y + dy, room(page.height));
  return { place: { ...from, x, y }, beyond: wanted - x };
}

/** Zooms around `at`, a point as seen from the page's middle: what lies there stays there. */
export function zoom(from: Place, scale: number, at: { x: number; y: number }, page: Size): Place {
  const next = between(1, scale, largest);
  const by = next / from.scale;
  const kept = { scale: next, x: at.x - (at.x - from.x) * by, y: at.y - (at.y - from.y) * by };
  return drag(kept, 0, 0, page).place;
}

/**
 * Returns which page is shown after the finger is lifted: 1 for the next, -1 for the previous, 0 for the same
 * one. A long drag turns the page, and so does a short one with a flick. A flick back cancels it.
 */
export function turn(beyond: number, speed: number, width: number, flick: number): -1 | 0 | 1 {
  const side = beyond > 0 ? -1 : 1;
  const onward = -speed * side;
  if (beyond === 0 || onward < -flick) return 0;
  return onward > flick || Math.abs(beyond) > width / 2 ? side : 0;
}
