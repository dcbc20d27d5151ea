import type { ViewStyle } from 'react-native';

interface PagesBehind {
  screenOptions?: { detachPreviousScreen: boolean };
  style?: ViewStyle;
  /** Milliseconds for which the previous page stays in sight while the code of the next one loads. */
  visibleFor: number;
}

/**
 * How a stack treats the pages behind the one in front. On phones, the library detaches them, and no page
 * waits for its code.
 */
export const pagesBehind: PagesBehind = { visibleFor: 0 };
