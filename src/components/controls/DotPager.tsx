import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors, Style } from '../theme';

interface Props {
  pages: ReactNode[];
  color?: string;
  activeColor?: string;
  pageStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Where it opens. Whoever remembers the page hears of each new one. */
  start?: number;
  onPage?: (page: number) => void;
  /** False: it stays on its page, wherever the finger goes. */
  scrollEnabled?: boolean;
  /** Told, when the pager goes, which pages were looked at, in the order in which they came up. */
  onSeen?: (pages: number[]) => void;
}

const { windowWidth } = Style.Constants;
const RESTING = 120;

/** Pages side by side, with a dot for each: one may swipe, or touch a dot, as people with a mouse do. */
export function DotPager({
  pages,
  color = colors.silver,
  activeColor = colors.gold,
  pageStyle,
  style,
  start = 0,
  onPage,
  scrollEnabled,
  onSeen,
}: Props) {
  const [current, setCurrent] = useState(start);
  const seen = useRef([start]);
  const pager = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const tell = useRef(onSeen);
  tell.current = onSeen;

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      tell.current?.(seen.current);
    },
    [],
  );

  const rest = (page: number) => {
    setCurrent(page);
    onPage?.(page);
    if (!seen.current.includes(page)) seen.current.push(page);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = Math.round(nativeEvent.contentOffset.x / windowWidth);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => rest(page), RESTING);
  };

  const goTo = (page: number, animated: boolean) =>
    pager.current?.scrollTo({ x: page * windowWidth, animated });

  return (
    <View style={style}>
      <ScrollView
        ref={pager}
        horizontal
        scrollEnabled={scrollEnabled}
        // A pager that was hidden meanwhile has forgotten its place.
        onLayout={() => goTo(current, false)}
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={onScroll}
      >
        {pages.map((page, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: pages keep their places
          <View key={index} style={[styles.page, pageStyle]}>
            {page}
          </View>
        ))}
      </ScrollView>
      <View style={styles.dots} pointerEvents="box-none" aria-hidden>
        {pages.map((_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: as above
          <Pressable key={index} tabIndex={-1} hitSlop={8} onPress={() => goTo(index, true)}>
            <View style={[styles.dot, { backgroundColor: index === current ? activeColor : color }]} />
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: windowWidth, paddingBottom: 36 },
  dots: {
    position: 'absolute',
    bottom: 12,
    width: windowWidth,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  dot: { width: 6, height: 6, borderRadius: 3, marginHorizontal: 5, marginVertical: 8 },
});
