import { useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { Style } from '../../components/theme';
import { monotonicNow } from '../../core/monotonicNow';

const { windowWidth, windowHeight } = Style.Constants;
const within = (value: number, most: number) => Math.min(Math.max(value, 0), most);

/** A small window that a finger can lay elsewhere. It never leaves the screen. */
export function useDragging(size: { width: number; height: number }, start: { x: number; y: number }) {
  const [window] = useState(() => {
    const place = new Animated.ValueXY(start);
    let from = start;
    const to = (dx: number, dy: number) => ({
      x: within(from.x + dx, windowWidth - size.width),
      y: within(from.y + dy, windowHeight - size.height),
    });
    let draggedAt = Number.NEGATIVE_INFINITY;
    const release = (_: unknown, { dx, dy }: { dx: number; dy: number }) => {
      from = to(dx, dy);
      draggedAt = monotonicNow();
    };
    const { panHandlers } = PanResponder.create({
      // A shorter movement is a tap.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > 5,
      onPanResponderMove: (_, { dx, dy }) => place.setValue(to(dx, dy)),
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
    return {
      transform: place.getTranslateTransform(),
      panHandlers,
      /** True right after a drag, when browsers also send a click. */
      isDragged: () => monotonicNow() - draggedAt < 100,
    };
  });
  return window;
}
