import type { ViewStyle } from 'react-native';

interface PagesBehind {
  screenOptions?: { detachPreviousScreen: boolean };
  style?: ViewStyle;
  /** Milliseconds for which the previous page stays in sight while the code of the next one loads. */
  visibleFor: number;
}

/**
 * How a stack treats the pages behind the one in front. Phones detach them by themselves, and never wait for
 * code.
 */
export const pagesBehind: PagesBehind = { visibleFor: 0 };
