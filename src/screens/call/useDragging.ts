import { useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { clamp } from '../../components/clamp';
import { Style } from '../../components/theme';
import { monotonicNow } from '../../core/monotonicNow';

const { windowWidth, windowHeight } = Style.Constants;

/** Lets the member drag a small window to any place on the screen. */
export function useDragging(size: { width: number; height: number }, start: { x: number; y: number }) {
  const [window] = useState(() => {
    const place = new Animated.ValueXY(start);
    let from = start;
    const to = (dx: number, dy: number) => ({
      x: clamp(from.x + dx, 0, windowWidth - size.width),
      y: clamp(from.y + dy, 0, windowHeight - size.height),
    });
    let draggedAt = Number.NEGATIVE_INFINITY;
    const release = (_: unknown, { dx, dy }: { dx: number; dy: number }) => {
      from = to(dx, dy);
      draggedAt = monotonicNow();
    };
    const { panHandlers } = PanResponder.create({
      // A movement of up to 5 points is a tap, not a drag.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > 5,
      onPanResponderMove: (_, { dx, dy }) => place.setValue(to(dx, dy)),
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
    return {
      transform: place.getTranslateTransform(),
      panHandlers,
      /** True right after a drag, to ignore the click that browsers send then. */
      isDragged: () => monotonicNow() - draggedAt < 100,
    };
  });
  return window;
}
