import { Dimensions } from 'react-native';
import type { Anchor, Point, WindowSize } from './types';

/**
 * Where the app is in the browser's window, and how much it is scaled down. It keeps the width that the
 * window had at the start (see `public/index.html`), so sizes and positions from the browser have to be
 * converted.
 */
function frame() {
  const root = document.getElementById('root')!;
  const { left, top, width } = root.getBoundingClientRect();
  return { left, top, scale: width / root.offsetWidth || 1, width: root.offsetWidth };
}

export function windowSize(): WindowSize {
  const { width, height } = Dimensions.get('window');
  const { width: begun, scale } = frame();
  return { width: begun || width, height: height / scale };
}

export function scrollBarWidth(): number {
  const field = document.createElement('textarea');
  field.style.overflowY = 'scroll';
  field.style.border = 'none';
  document.body.append(field);
  const width = field.offsetWidth - field.clientWidth;
  field.remove();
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
