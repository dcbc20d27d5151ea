import { type ReactNode, useEffect } from 'react';
import { type Animated, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Style } from './theme';
import { usePages } from './usePages';

interface Props {
  pages: ReactNode[];
  index: number;
  onIndex: (index: number) => void;
  /** Follows the finger, counted in pages. */
  position?: Animated.Value;
  /** False: it stays on its page, wherever the finger goes. */
  scrollEnabled?: boolean;
  pageStyle?: StyleProp<ViewStyle>;
  /** False: a page from outside is there at once. */
  animated?: boolean;
}

/** Pages side by side, as wide as the window, turned by a swipe or from outside. */
export function Pager({ pages, index, onIndex, position, scrollEnabled, pageStyle, animated }: Props) {
  const { scroller, turnTo } = usePages(index, (at) => at !== index && onIndex(at), {
    onMove: (at) => position?.setValue(at),
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another page turns the pager
  useEffect(() => turnTo(index, animated), [index]);
  return (
    <ScrollView {...scroller} scrollEnabled={scrollEnabled}>
      {pages.map((page, at) => (
        // Keys must not reach the pages beside it: a browser would turn to them.
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the pages keep their places
          key={at}
          style={[styles.page, pageStyle]}
          aria-hidden={at !== index}
          inert={at !== index}
        >
          {page}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { width: Style.Constants.windowWidth, height: '100%' } });
