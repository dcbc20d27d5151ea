import { Dimensions } from 'react-native';
import type { Anchor, Point, ScrollListener, WindowSize } from './types';

/**
 * Where the app is in the browser's window, and how much it is scaled down. It keeps the width that the
 * window had at the start (see `public/index.html`), so sizes and positions from the browser have to be
 * converted.
 */
function frame() {
  const root = document.getElementById('root')!;
  const { left, top, width } = root.getBoundingClientRect();
  // `offsetWidth` has no fractions: a page would be narrower than its window, and show the one beside it.
  const ownWidth = Number.parseFloat(getComputedStyle(root).width);
  return { left, top, scale: width / ownWidth || 1, width: ownWidth };
}

export function windowSize(): WindowSize {
  const { width, height } = Dimensions.get('window');
  const { width: begun, scale } = frame();
  return { width: begun || width, height: height / scale };
}

/** With fractions: a browser's zoom gives the bar whole pixels of the screen. */
export function scrollBarWidth(): number {
  const view = document.createElement('div');
  view.style.cssText = 'position: absolute; width: 100px; overflow-y: scroll';
  const content = view.appendChild(document.createElement('div'));
  document.body.append(view);
  const width = 100 - content.getBoundingClientRect().width;
  view.remove();
  return width;
}

export const nextWidth = (): number => Dimensions.get('window').width;

/** Does nothing: after a change of the window's size, the member can reload the page. */
export const onNewSize = (): void => {};

export const measure = (
  view: Anchor | null | undefined,
  report: Parameters<Anchor['measureInWindow']>[0],
): void =>
  view?.measureInWindow((x, y, width, height) => {
    const { left, top, scale } = frame();
    report((x - left) / scale, (y - top) / scale, width / scale, height / scale);
  });

export function touchPlace({ pageX, pageY }: { pageX: number; pageY: number }): Point {
  const { left, top, scale } = frame();
  return { x: (pageX - left) / scale, y: (pageY - top) / scale };
}

export function onScroll(listener: ScrollListener): void {
  const tell = ({ target }: Event) => listener((view) => (target as Node).contains(view as Node | null));
  addEventListener('scroll', tell, { capture: true, passive: true });
  addEventListener('resize', () => listener(() => true)); // everything has moved
}
