import { type ReactNode, useEffect, useRef } from 'react';
import {
  type Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { Style } from '../../components/theme';

interface Props {
  pages: [ReactNode, ReactNode];
  index: 0 | 1;
  onIndex: (index: 0 | 1) => void;
  /** Follows the finger from 0 to 1. */
  position?: Animated.Value;
}

const { windowWidth } = Style.Constants;
/** A pager that hasn't moved for so long has come to rest: browsers don't say so themselves. */
const RESTING = 120;

/** Two pages side by side, turned by a swipe or from outside. */
export function OuterPager({ pages, index, onIndex, position }: Props) {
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
    const at = Math.round(nativeEvent.contentOffset.x / windowWidth) ? 1 : 0;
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
