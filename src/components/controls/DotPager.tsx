import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pager } from '../Pager';
import { Style } from '../theme';
import { useLatest } from '../useLatest';
import { PageIndicator } from './PageIndicator';

interface Props {
  pages: ReactNode[];
  color?: string;
  activeColor?: string;
  /** With more pages than this, a slider replaces the dots. */
  mostDots?: number;
  pageStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /**
   * The index of the page that is shown first. `onPage` receives the index of each new page, for a parent
   * that remembers it.
   */
  start?: number;
  onPage?: (page: number) => void;
  scrollEnabled?: boolean;
  /** Called when the pager unmounts, with the pages that were shown, in that order. */
  onSeen?: (pages: number[]) => void;
}

/** Pages with a dot for each: one may swipe, or touch a dot, as people with a mouse do. */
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
  const seen = useRef(new Set([start]));
  const tell = useLatest(onSeen);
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
        animated={pages.length <= (mostDots ?? pages.length)} // with a slider, pages change at once
        scrollEnabled={scrollEnabled}
        pageStyle={[styles.page, pageStyle]}
      />
      <View style={styles.dots} pointerEvents="box-none">
        <PageIndicator
          total={pages.length}
          page={current}
          onPageChange={turn}
          color={color}
          activeColor={activeColor}
          mostDots={mostDots}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 36 },
  dots: { position: 'absolute', bottom: 12, width: Style.Constants.windowWidth },
});
