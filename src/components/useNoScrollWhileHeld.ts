import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * While `isHeld` returns true, such as for a preview under a held finger, `view` doesn't scroll with the
 * finger. Phones need nothing for that.
 */
export const useNoScrollWhileHeld = (_view: RefObject<View | null>, _isHeld: () => boolean): void => {};
