import { type ReactNode, useEffect, useRef } from 'react';
import {
  type Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { Style } from './theme';

interface Props {
  pages: ReactNode[];
  index: number;
  onIndex: (index: number) => void;
  /** Follows the finger, counted in pages. */
  position?: Animated.Value;
}

const { windowWidth } = Style.Constants;
/** A pager that hasn't moved for so long has come to rest: browsers don't say so themselves. */
const RESTING = 120;

/** Pages side by side, as wide as the window, turned by a swipe or from outside. */
export function Pager({ pages, index, onIndex, position }: Props) {
  const pager = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef(index);
  latest.current = index;

  const turnTo = (page: number, animated: boolean) =>
    pager.current?.scrollTo({ x: page * windowWidth, animated });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another page turns the pager
  useEffect(() => turnTo(index, true), [index]);
  useEffect(() => () => clearTimeout(timer.current), []);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    position?.setValue(nativeEvent.contentOffset.x / windowWidth);
    const at = Math.round(nativeEvent.contentOffset.x / windowWidth);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (at !== latest.current) onIndex(at);
    }, RESTING);
  };

  return (
    <ScrollView
      ref={pager}
      horizontal
      pagingEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={32}
      onScroll={onScroll}
      // A pager that was hidden meanwhile has forgotten its place.
      onLayout={() => turnTo(latest.current, false)}
    >
      {pages.map((page, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pages keep their places
        <View key={at} style={styles.page} aria-hidden={at !== index}>
          {page}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { width: windowWidth, height: '100%' } });
