import { useState } from 'react';
import type { Insets, LayoutChangeEvent } from 'react-native';
import { touch } from './theme';

type OnLayout = ((event: LayoutChangeEvent) => void) | null;

/** Props that enlarge the touch area of a small control to `touch` points, and no further. */
export function useTouchArea(onLayout?: OnLayout) {
  const [hitSlop, setRoom] = useState<Insets>();
  return {
    hitSlop,
    onLayout(event: LayoutChangeEvent) {
      const { width, height } = event.nativeEvent.layout;
      const x = Math.max(0, (touch - width) / 2);
      const y = Math.max(0, (touch - height) / 2);
      if (x !== (hitSlop?.left ?? 0) || y !== (hitSlop?.top ?? 0))
        setRoom({ left: x, right: x, top: y, bottom: y });
      onLayout?.(event);
    },
  };
}
