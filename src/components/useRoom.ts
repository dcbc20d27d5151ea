import { useState } from 'react';
import type { Insets, LayoutChangeEvent } from 'react-native';
import { touch } from './theme';

type OnLayout = ((event: LayoutChangeEvent) => void) | null;

/** Room for a finger: what is drawn smaller than that can be touched around it, too, and no further. */
export function useRoom(onLayout?: OnLayout) {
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
