import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Style } from '../theme';
import { PageIndicator } from './PageIndicator';

interface Props {
  pages: ReactNode[];
  color?: string;
  activeColor?: string;
  /** With more pages, a thumb on a line leads through them. */
  mostDots?: number;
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
  color,
  activeColor,
  mostDots,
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

  /** A thumb that is drawn along must not wait for the pages. */
  const choose = (page: number) => {
    const isFar = mostDots !== undefined && pages.length > mostDots;
    if (isFar) setCurrent(page);
    goTo(page, !isFar);
  };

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
      <View style={styles.dots} pointerEvents="box-none">
        <PageIndicator
          total={pages.length}
          page={current}
          onPageChange={choose}
          color={color}
          activeColor={activeColor}
          mostDots={mostDots}
        />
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
  },
});
