import type { ViewStyle } from 'react-native';

interface PagesBehind {
  screenOptions?: { detachPreviousScreen: boolean };
  style?: ViewStyle;
  /** For so many milliseconds, the page before stays in sight while the code of the next one comes. */
  patience: number;
}

/** How a stack treats the pages behind the one in front. Phones put them away by themselves, and have all code. */
export const pagesBehind: PagesBehind = { patience: 0 };
