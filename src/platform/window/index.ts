import { Dimensions } from 'react-native';
import type { Anchor, Point, WindowSize } from './types';

export const windowSize = (): WindowSize => Dimensions.get('window');

/** How wide the app would be if it started now. */
export const nextWidth = (): number => windowSize().width;

/** Calls `listener` when the phone is folded, unfolded or turned, or shares its screen with another app. */
export const onNewSize = (listener: () => void): void => {
  Dimensions.addEventListener('change', listener);
};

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
