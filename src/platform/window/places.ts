import type { Anchor, Point } from './types';

/** Reports the rectangle that a view takes in the app's window. */
export const measure = (
  view: Anchor | null | undefined,
  report: Parameters<Anchor['measureInWindow']>[0],
): void => view?.measureInWindow(report);

/** Where a finger is in the app's window. */
export const touchPlace = ({ pageX, pageY }: { pageX: number; pageY: number }): Point => ({
  x: pageX,
  y: pageY,
});
