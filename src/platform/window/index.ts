import { Dimensions } from 'react-native';
import type { WindowSize } from './types';

export const windowSize = (): WindowSize => Dimensions.get('window');

/** The phone is folded, unfolded or turned, or shares its screen with another app. */
export const onNewSize = (listener: () => void): void => {
  Dimensions.addEventListener('change', listener);
};
