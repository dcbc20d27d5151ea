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
import { colors, Style } from '../theme';

interface Props {
  pages: ReactNode[];
  color?: string;
  activeColor?: string;
  pageStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Told, when the pager goes, which pages were looked at, in the order in which they came up. */
  onSeen?: (pages: number[]) => void;
}

const { windowWidth } = Style.Constants;
const RESTING = 120;

/** Pages side by side, with a dot for each. */
export function DotPager({
  pages,
  color = colors.silver,
  activeColor = colors.gold,
  pageStyle,
  style,
  onSeen,
}: Props) {
  const [current, setCurrent] = useState(0);
  const seen = useRef([0]);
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
    if (!seen.current.includes(page)) seen.current.push(page);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = Math.round(nativeEvent.contentOffset.x / windowWidth);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => rest(page), RESTING);
  };

  return (
    <View style={style}>
      <ScrollView
        horizontal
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
      <View style={styles.dots} pointerEvents="none">
        {pages.map((_, index) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: as above
            key={index}
            style={[styles.dot, { backgroundColor: index === current ? activeColor : color }]}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: windowWidth, paddingBottom: 36 },
  dots: {
    position: 'absolute',
    bottom: 20,
    width: windowWidth,
    height: 6,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  dot: { width: 6, height: 6, borderRadius: 3, marginHorizontal: 5 },
});
