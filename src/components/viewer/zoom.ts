import { clamp } from '../../utils/clamp';

/** How far a picture in the full-screen viewer is enlarged, and moved from the page's middle, in points. */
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

export interface Sizes {
  page: Size;
  /** The picture's size at scale 1, at which the whole picture fits into the page. */
  picture: Size;
}

/** Returns the size in which a picture is drawn when it fits into the page. */
export function fitted(picture: Size, page: Size): Size {
  const scale = Math.min(page.width / picture.width, page.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

/** The scale at which a picture is as wide as the page: a long screenshot can't be read at a smaller one. */
const fullWidth = ({ page, picture }: Sizes) => page.width / picture.width;

/**
 * Moves the picture until its edge is reached. The rest of a sideways drag, `beyond`, moves the next page in.
 */
export function drag(from: Place, dx: number, dy: number, sizes: Sizes): { place: Place; beyond: number } {
  const room = (side: keyof Size) => Math.max(0, from.scale * sizes.picture[side] - sizes.page[side]) / 2;
  const wanted = from.x + dx;
  const x = clamp(wanted, 0 - room('width'), room('width'));
  const y = clamp(from.y + dy, 0 - room('height'), room('height'));
  return { place: { ...from, x, y }, beyond: wanted - x };
}

/** Zooms around `at`, a point as seen from the page's middle: what lies there stays there. */
export function zoom(from: Place, scale: number, at: { x: number; y: number }, sizes: Sizes): Place {
  const next = clamp(scale, 1, Math.max(4, 2 * fullWidth(sizes)));
  const by = next / from.scale;
  const zoomed = { scale: next, x: at.x - (at.x - from.x) * by, y: at.y - (at.y - from.y) * by };
  return drag(zoomed, 0, 0, sizes).place;
}

/** Enlarges a picture around `at` after a double tap. A long picture becomes as wide as the page. */
export const enlarged = (at: { x: number; y: number }, sizes: Sizes): Place =>
  zoom(whole, Math.max(2, fullWidth(sizes)), at, sizes);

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
