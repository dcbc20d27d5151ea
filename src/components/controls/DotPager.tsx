import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pager } from '../Pager';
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
  scrollEnabled?: boolean;
  /** Told, when the pager goes, which pages were looked at, in the order in which they came up. */
  onSeen?: (pages: number[]) => void;
}

/** Pages with a dot for each: one may swipe, or touch a dot, as people with a mouse do. */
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
  const seen = useRef(new Set([start]));
  const tell = useRef(onSeen);
  tell.current = onSeen;
  useEffect(() => () => tell.current?.([...seen.current]), []);

  const turn = (page: number) => {
    seen.current.add(page);
    setCurrent(page);
    onPage?.(page);
  };
  return (
    <View style={style}>
      <Pager
        pages={pages}
        index={current}
        onIndex={turn}
        scrollEnabled={scrollEnabled}
        pageStyle={[styles.page, pageStyle]}
      />
      <View style={styles.dots} pointerEvents="box-none" aria-hidden>
        {pages.map((_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: pages keep their places
          <Pressable key={index} tabIndex={-1} hitSlop={8} onPress={() => turn(index)}>
            <View style={[styles.dot, { backgroundColor: index === current ? activeColor : color }]} />
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 36 },
  dots: {
    position: 'absolute',
    bottom: 12,
    width: Style.Constants.windowWidth,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  dot: { width: 6, height: 6, borderRadius: 3, marginHorizontal: 5, marginVertical: 8 },
});
