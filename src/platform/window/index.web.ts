import { Dimensions } from 'react-native';
import type { Anchor, Point, WindowSize } from './types';

/**
 * The app keeps the width at which it began. A browser's window that has grown since has room on both sides
 * of it, and one that has shrunk shows it smaller (see `public/index.html`): the browser's own numbers are
 * then not the app's.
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
