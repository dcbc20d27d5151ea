import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import { Style } from './theme';
import { useLatest } from './useLatest';
import { useTimer } from './useTimer';

const { windowWidth } = Style.Constants;
/** Milliseconds without movement after which a scroller has come to rest: browsers don't report that. */
const RESTING = 120;

interface Options {
  /** The width of a card with its gap. Cards narrower than the window show their neighbours. */
  width?: number;
  onMove?: (position: number) => void;
}

interface Pages {
  /** Props for the `ScrollView` that holds the pages. */
  scroller: ScrollViewProps & { ref: RefObject<ScrollView | null> };
  turnTo: (page: number, animated?: boolean) => void;
}

// Makes the scroller stop at whole cards in browsers. Phones do so by `snapToInterval`.
const snap = { width: windowWidth, flexGrow: 0, scrollSnapType: 'x mandatory' } as const;
/** The style of each card that is narrower than the window. */
export const snapCard = { scrollSnapAlign: 'center' } as const;

const stopsAt = (width: number): ScrollViewProps =>
  width === windowWidth
    ? { pagingEnabled: true, bounces: false }
    : {
        snapToInterval: width,
        decelerationRate: 'fast',
        style: snap,
        contentContainerStyle: { paddingHorizontal: (windowWidth - width) / 2 },
      };

/** Scrolls between pages side by side. `onRest` receives the page at which a swipe came to rest. */
export function usePages(
  start: number,
  onRest: (page: number) => void,
  { width = windowWidth, onMove }: Options = {},
): Pages {
  const ref = useRef<ScrollView>(null);
  const pause = useTimer();
  const at = useRef(start);
  const rest = useLatest(onRest);

  const turnTo = (page: number, animated = true) => {
    if (animated && page === at.current) return;
    at.current = page;
    ref.current?.scrollTo({ x: page * width, animated });
  };
  // Shows the right page from the first frame: phones start at this offset, browsers are scrolled there
  // before they paint.
  const [contentOffset] = useState({ x: start * width, y: 0 });
  useLayoutEffect(() => ref.current?.scrollTo({ ...contentOffset, animated: false }), [contentOffset]);
  return {
    turnTo,
    scroller: {
      ref,
      horizontal: true,
      contentOffset,
      ...stopsAt(width),
      showsHorizontalScrollIndicator: false,
      scrollEventThrottle: 32,
      // A pager that was hidden and is shown again has lost its scroll position.
      onLayout: () => turnTo(at.current, false),
      onScroll({ nativeEvent }) {
        const position = nativeEvent.contentOffset.x / width;
        onMove?.(position);
        pause.start(() => {
          const page = Math.round(position);
          if (Math.abs(position - page) > 0.05) return; // a slow device is still scrolling
          at.current = page;
          rest.current(page);
        }, RESTING);
      },
    },
  };
}
