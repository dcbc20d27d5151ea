import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import { Style } from './theme';

const { windowWidth } = Style.Constants;
/** A scroller that hasn't moved for so long has come to rest: browsers don't say so themselves. */
const RESTING = 120;

interface Pages {
  /** For the `ScrollView` that holds the pages. */
  scroller: ScrollViewProps & { ref: RefObject<ScrollView | null> };
  turnTo: (page: number, animated?: boolean) => void;
}

/** Turns pages as wide as the window, and hears at which one a swipe came to rest. */
export function usePages(
  start: number,
  onRest: (page: number) => void,
  onMove?: (position: number) => void,
): Pages {
  const ref = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const at = useRef(start);
  const rest = useRef(onRest);
  rest.current = onRest;
  useEffect(() => () => clearTimeout(timer.current), []);

  const turnTo = (page: number, animated = true) => {
    if (animated && page === at.current) return;
    at.current = page;
    ref.current?.scrollTo({ x: page * windowWidth, animated });
  };
  return {
    turnTo,
    scroller: {
      ref,
      horizontal: true,
      pagingEnabled: true,
      bounces: false,
      showsHorizontalScrollIndicator: false,
      scrollEventThrottle: 32,
      // A pager that was hidden meanwhile has forgotten its place.
      onLayout: () => turnTo(at.current, false),
      onScroll({ nativeEvent }) {
        const position = nativeEvent.contentOffset.x / windowWidth;
        onMove?.(position);
        clearTimeout(timer.current);
        timer.current = setTimeout(() => {
          const page = Math.round(position);
          if (Math.abs(position - page) > 0.05) return; // a slow device is still turning
          at.current = page;
          rest.current(page);
        }, RESTING);
      },
    },
  };
}
