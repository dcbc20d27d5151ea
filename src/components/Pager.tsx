import { type ReactNode, useEffect } from 'react';
import { type Animated, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Style } from './theme';
import { useKeptFocus } from './useKeptFocus';
import { usePages } from './usePages';

interface Props {
  pages: ReactNode[];
  index: number;
  onIndex: (index: number) => void;
  /** Set to the scroll position, counted in pages. */
  position?: Animated.Value;
  /** False: a swipe doesn't turn the page. */
  scrollEnabled?: boolean;
  pageStyle?: StyleProp<ViewStyle>;
  /** False: a new `index` is shown without an animation. */
  animated?: boolean;
}

/** Pages side by side, as wide as the window, turned by a swipe or by a new `index`. */
export function Pager({ pages, index, onIndex, position, scrollEnabled, pageStyle, animated }: Props) {
  const { scroller, turnTo } = usePages(index, (at) => at !== index && onIndex(at), {
    onMove: (at) => position?.setValue(at),
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another page turns the pager
  useEffect(() => turnTo(index, animated), [index]);
  return (
    <ScrollView {...scroller} scrollEnabled={scrollEnabled}>
      {pages.map((page, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pages keep their places
        <PageBeside key={at} shown={at === index} style={pageStyle}>
          {page}
        </PageBeside>
      ))}
    </ScrollView>
  );
}

interface BesideProps {
  shown: boolean;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** `inert` keeps the Tab key out of the pages beside the one that is shown: a browser would scroll to them. */
function PageBeside({ shown, style, children }: BesideProps) {
  const view = useKeptFocus(shown);
  return (
    <View ref={view} style={[styles.page, style]} aria-hidden={!shown} inert={!shown}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { width: Style.Constants.windowWidth, height: '100%' } });
