import { type Hands, nameOf } from './hands';
import { scrollerOf, wayOf } from './native/scrolling';
import type { View } from './native/views';

/** How far a view can still be scrolled in each direction. */
function ways(view: View) {
  const way = { left: 0, right: 0, up: 0, down: 0 };
  for (let outer = scrollerOf(view.parent); outer; outer = scrollerOf(outer.parent)) {
    const { scroll } = outer.own;
    const whole = wayOf(outer);
    way.right += scroll.x;
    way.down += scroll.y;
    way.left += whole.x - scroll.x;
    way.up += whole.y - scroll.y;
  }
  return way;
}

/** Controls that stay under the notch or the home bar, or beyond an edge, wherever one scrolls. */
export function outside({ phone, controls }: Hands): string[] {
  const { insets, size } = phone.window;
  return controls().flatMap((view) => {
    const { x, y, width, height } = phone.window.place(view);
    const { left, right, up, down } = ways(view);
    const middle = y + height / 2;
    const isHidden =
      middle + down < insets.top ||
      middle - up > size.height - insets.bottom ||
      x + right < -2 ||
      x + width - left > size.width + 2;
    return isHidden ? `${nameOf(view)}: ${[x, y, x + width, y + height].map(Math.round).join(', ')}` : [];
  });
}
