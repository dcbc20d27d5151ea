import type { RefObject } from 'react';
import type { View } from 'react-native';

/** A finger that holds something may slide over the view: nothing in it scrolls meanwhile. */
export const useHeldTouch = (_view: RefObject<View | null>, _isHeld: () => boolean): void => {};
