import { isScroller, type View } from './views';
import type { Window } from './window';

export const scrollerOf = (view: View | undefined): View | undefined =>
  view && (isScroller(view) ? view : scrollerOf(view.parent));

/** How far a scroll view can be scrolled. */
export function scrollRange({ own: { frame }, children }: View): { x: number; y: number } {
  const content = children.find(({ name }) => !name.includes('Refresh'))?.own.frame ?? frame;
  return { x: Math.max(0, content.width - frame.width), y: Math.max(0, content.height - frame.height) };
}

/**
 * Scrolls to a position, as far as the content allows, and sends the app the events. `below` is the height of
 * the room that is added below the content.
 */
export function scrollTo(window: Window, scroller: View, x: number, y: number, below = 0): void {
  const { frame, scroll } = scroller.own;
  const range = scrollRange(scroller);
  const to = { x: Math.max(0, Math.min(x, range.x)), y: Math.max(0, Math.min(y, range.y + below)) };
  if (to.x === scroll.x && to.y === scroll.y) return;
  scroller.own.scroll = to;
  const event = {
    contentOffset: to,
    contentSize: { width: range.x + frame.width, height: range.y + frame.height },
    contentInset: { top: 0, left: 0, right: 0, bottom: below },
    layoutMeasurement: { width: frame.width, height: frame.height },
    zoomScale: 1,
  };
  for (const type of ['topScrollBeginDrag', 'topScroll', 'topScrollEndDrag', 'topMomentumScrollEnd'])
    window.emit(scroller, type, event);
}

/** Scrolls until a view lies between the upper edge of its scroll views and `bottom`. */
export function scrollIntoSight(window: Window, view: View, bottom: number): void {
  for (let outer = scrollerOf(view.parent); outer; outer = scrollerOf(outer.parent)) {
    const [place, room] = [window.place(view), window.place(outer)];
    const low = Math.min(room.y + room.height, bottom);
    const { scroll } = outer.own;
    const hidden = Math.max(0, place.y + place.height - low);
    const down = hidden || Math.min(0, place.y - room.y);
    const right = Math.max(0, place.x + place.width - room.x - room.width) || Math.min(0, place.x - room.x);
    const below = outer.props.automaticallyAdjustKeyboardInsets
      ? Math.max(0, room.y + room.height - bottom)
      : 0;
    if (down || right) scrollTo(window, outer, scroll.x + right, scroll.y + down, below);
  }
}
