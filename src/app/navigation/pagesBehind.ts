import type { ViewStyle } from 'react-native';

interface PagesBehind {
  screenOptions?: { detachPreviousScreen: boolean };
  style?: ViewStyle;
}

/** How a stack treats the pages behind the one in front. Phones put them away by themselves. */
export const pagesBehind: PagesBehind = {};
