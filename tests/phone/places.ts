import { setTimeout as wait } from 'node:timers/promises';
import { type Hands, nameOf } from './hands';
import { wordsOf } from './layout';
import { scrollerOf, scrollRange } from './native/scrolling';
import { isField, isScroller, isWithin, type Own, type View } from './native/views';
import type { Window } from './native/window';

/** How far a view can still be scrolled in each direction. */
function scrollRoom(window: Window, view: View) {
  const way = { left: 0, right: 0, up: 0, down: 0 };
  for (let outer = scrollerOf(view.parent); outer; outer = scrollerOf(outer.parent)) {
    // A list with this prop scrolls by itself when it gets new rows. The simulated phone doesn't do that, so
    // all controls of the list count as reachable.
    if (outer.props.maintainVisibleContentPosition) way.up = way.down = Number.POSITIVE_INFINITY;
    const { scroll } = outer.own;
    const whole = scrollRange(outer);
    const { flipped } = window.place(outer);
    way.right += scroll.x;
    way.left += whole.x - scroll.x;
    way.down += flipped ? whole.y - scroll.y : scroll.y;
    way.up += flipped ? scroll.y : whole.y - scroll.y;
  }
  return way;
}

export const tickerOn = ({ seen }: Hands): View | undefined =>
  seen().find(({ props }) => props.testID === 'ticker');

/** Whether the world channel's ticker covers the middle of a control, however far one scrolls. */
function underTicker(hands: Hands): (view: View) => boolean {
  const { phone } = hands;
  const ticker = tickerOn(hands);
  if (!ticker) return () => false;
  const { size } = phone.window;
  const { x, y, width, height } = phone.window.place(ticker);
  const widest = 0.66 * size.width;
  const isInFront = isWithin(hands.at(x + width / 2, y + height / 2), ticker);
  return (view) => {
    const place = phone.window.place(view);
    const middle = place.y + place.height / 2;
    const { up, down } = scrollRoom(phone.window, view);
    return (
      isInFront &&
      !isWithin(view, ticker) &&
      place.x < widest &&
      middle > y &&
      middle < y + height &&
      middle - up > y &&
      middle + down < y + height
    );
  };
}

/** Controls that stay under the notch, the home bar or the ticker, or beyond an edge, however one scrolls. */
export function unreachableControls(hands: Hands): string[] {
  const { phone, controls } = hands;
  const isCovered = underTicker(hands);
  const { insets, size } = phone.window;
  return controls().flatMap((view) => {
    const { x, y, width, height } = phone.window.place(view);
    const { left, right, up, down } = scrollRoom(phone.window, view);
    const middle = y + height / 2;
    const isHidden =
      isCovered(view) ||
      middle + down < insets.top ||
      middle - up > size.height - insets.bottom ||
      x + right < -2 ||
      x + width - left > size.width + 2;
    return isHidden ? `${nameOf(view)}: ${[x, y, x + width, y + height].map(Math.round).join(', ')}` : [];
  });
}

/** The smallest width and height of a control that a finger hits, in points. */
const finger = 42;

/**
 * Controls that are too small to hit, even with their `hitSlop`. Links inside a text and the letters of an
 * alphabet at a list's edge may be smaller.
 */
export function tooSmallControls({ phone, controls }: Hands): string[] {
  return controls().flatMap((view) => {
    if (
      isField(view) ||
      view.name === 'RCTText' ||
      view.props.accessibilityActions ||
      nameOf(view).length === 1
    )
      return [];
    const place = phone.window.place(view);
    const room = { left: 0, right: 0, top: 0, bottom: 0, ...(view.props.hitSlop as object) };
    let [left, right] = [place.x - room.left, place.x + place.width + room.right];
    let [top, bottom] = [place.y - room.top, place.y + place.height + room.bottom];
    // A view that clips its children clips their `hitSlop`, too.
    for (let outer = view.parent; outer && !isScroller(outer); outer = outer.parent) {
      if (outer.props.overflow !== 'hidden') continue;
      const { x, y, width, height } = phone.window.place(outer);
      [left, right] = [Math.max(left, x), Math.min(right, x + width)];
      [top, bottom] = [Math.max(top, y), Math.min(bottom, y + height)];
    }
    const size = [right - left, bottom - top];
    return Math.min(...size) < finger ? `${nameOf(view)}: ${size.map(Math.round).join(' × ')}` : [];
  });
}

/** How far below the window's upper edge a view begins, whatever animations do with it meanwhile. */
const topOf = ({ own, parent }: View): number =>
  parent ? own.frame.y - parent.own.scroll.y + topOf(parent) : own.frame.y;

/** Where the texts on the screen begin. */
function linesOn({ seen }: Hands): Map<Own, number> {
  const texts = seen().filter((view) => view.name === 'RCTText' && view.parent?.name !== 'RCTText');
  return new Map(texts.map((view) => [view.own, topOf(view)]));
}

/** A text that moves by less than this is still where a finger looks for it. */
const still = 10;

/**
 * Resolves when no request has been open for `quiet` milliseconds, to the texts that have moved up or down
 * meanwhile, with their ways.
 */
export async function movesUntilSettled(hands: Hands, quiet: number): Promise<string[]> {
  const moves: string[] = [];
  let before = linesOn(hands);
  for (let calm = 0; calm < quiet; calm = hands.phone.network.awaited ? 0 : calm + 50) {
    await wait(50);
    const now = linesOn(hands);
    for (const view of hands.seen()) {
      const way = (now.get(view.own) ?? 0) - (before.get(view.own) ?? now.get(view.own) ?? 0);
      if (Math.abs(way) >= still) moves.push(`${wordsOf(view).slice(0, 40)}: ${Math.round(way)}`);
    }
    before = now;
  }
  return moves;
}
