import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { move, useAnimatedValue } from '../motion';
import { useLatest } from '../useLatest';
import { EarthLoading } from './EarthLoading';
import type { RefreshLayoutProps } from './RefreshLayout';

/** While the list loads, a gap of this height opens above it and shows a turning globe. */
const OPEN = 56;
/**
 * Milliseconds without wheel events after which a new turn of the mouse wheel begins. A turn that scrolls up
 * to the top doesn't pull the list yet; the next one does.
 */
const PAUSE = 250;

interface Props extends RefreshLayoutProps {
  /** Set by the scroll view, which this component wraps. */
  style?: ViewStyle;
  children?: ReactNode;
}

/** Pull-to-refresh for browsers, which don't have it. At the top, the mouse wheel pulls the list, too. */
export function RefreshLayout({
  refreshing,
  onRefresh,
  refreshTriggerDistance = 70,
  progressViewOffset = 0,
  style,
  children,
}: Props) {
  const frame = useRef<View>(null);
  const offset = useAnimatedValue();
  const open = OPEN + progressViewOffset;
  const latest = useLatest({ refreshing, onRefresh });

  useEffect(() => move(offset, refreshing ? open : 0, 180), [refreshing, offset, open]);

  useEffect(() => {
    const node = frame.current as unknown as HTMLElement;
    // `overscrollBehaviorY` is set on the scroll view inside: without it, a pull would make the browser
    // reload the app, and at the end of the list, its parent would scroll.
    const scroller = node.lastElementChild?.firstElementChild as HTMLElement;
    scroller.style.overscrollBehaviorY = 'contain';
    let start: { x: number; y: number } | null = null;
    let pulled = 0;
    let lastWheel = 0;
    let fromTop = false;
    let wheelRelease: ReturnType<typeof setTimeout> | undefined;

    const atTop = (event: Event) => {
      for (let at = event.target as HTMLElement | null; at && at !== node; at = at.parentElement)
        if (at.scrollTop > 0) return false;
      return !latest.current.refreshing;
    };
    const pull = (distance: number) => {
      pulled = Math.max(0, distance);
      offset.setValue(Math.min(pulled / 2, open * 1.5));
    };
    const release = () => {
      start = null;
      if (!pulled) return;
      const far = pulled >= refreshTriggerDistance;
      pulled = 0;
      if (far && !latest.current.refreshing) latest.current.onRefresh?.();
      if (!far) move(offset, latest.current.refreshing ? open : 0, 180);
    };

    const touchStart = (event: TouchEvent) => {
      clearTimeout(wheelRelease);
      const { clientX: x, clientY: y } = event.touches[0];
      start = atTop(event) ? { x, y } : null;
    };
    const touchMove = (event: TouchEvent) => {
      if (start === null) return;
      const distance = event.touches[0].clientY - start.y;
      const aside = Math.abs(event.touches[0].clientX - start.x);
      if (!pulled && distance <= aside)
        start = null; // not a pull: the touch scrolls the list, or turns a page sideways
      else if (distance > 0) {
        event.preventDefault();
        pull(distance);
      }
    };
    const wheel = (event: WheelEvent) => {
      if (event.timeStamp - lastWheel > PAUSE) fromTop = atTop(event);
      lastWheel = event.timeStamp;
      if (!fromTop || event.deltaY >= 0) return;
      pull(pulled - event.deltaY / 2);
      clearTimeout(wheelRelease);
      wheelRelease = setTimeout(release, PAUSE);
      if (pulled >= refreshTriggerDistance) {
        release();
        fromTop = false;
      }
    };

    node.addEventListener('touchstart', touchStart, { passive: true });
    node.addEventListener('touchmove', touchMove, { passive: false });
    node.addEventListener('touchend', release);
    node.addEventListener('touchcancel', release);
    node.addEventListener('wheel', wheel, { passive: true });
    return () => {
      clearTimeout(wheelRelease);
      node.removeEventListener('touchstart', touchStart);
      node.removeEventListener('touchmove', touchMove);
      node.removeEventListener('touchend', release);
      node.removeEventListener('touchcancel', release);
      node.removeEventListener('wheel', wheel);
    };
  }, [offset, open, refreshTriggerDistance]);

  return (
    <View ref={frame} style={[style, styles.frame]}>
      <View style={[styles.globe, { top: progressViewOffset }]}>{refreshing && <EarthLoading />}</View>
      <Animated.View style={[styles.content, { transform: [{ translateY: offset }] }]}>
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The frame itself never scrolls: the scroll view inside does, which also gets the `style` prop.
  frame: { overflowX: 'hidden', overflowY: 'hidden' },
  globe: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: OPEN,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { flex: 1 },
});
