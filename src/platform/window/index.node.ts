import type { Anchor, Point, WindowSize } from './types';

export const windowSize = (): WindowSize => ({ width: 375, height: 812 });
export const nextWidth = (): number => 375;
export const onNewSize = (): void => {};
export const measure = (
  view: Anchor | null | undefined,
  report: Parameters<Anchor['measureInWindow']>[0],
): void => view?.measureInWindow(report);
export const touchPlace = ({ pageX, pageY }: { pageX: number; pageY: number }): Point => ({
  x: pageX,
  y: pageY,
});
