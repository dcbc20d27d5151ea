import { Dimensions } from 'react-native';
import type { WindowSize } from './types';

export { measure, touchPlace } from './places';

export const windowSize = (): WindowSize => Dimensions.get('window');

/** How much of a scroll view's width is taken by its scroll bar. */
export const scrollBarWidth = (): number => 0;

/** How wide the app would be if it started now. */
export const nextWidth = (): number => windowSize().width;

/** Calls `listener` when the phone is folded, unfolded or turned, or shares its screen with another app. */
export const onNewSize = (listener: () => void): void => {
  Dimensions.addEventListener('change', listener);
};
