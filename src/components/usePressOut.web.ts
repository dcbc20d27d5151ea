import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import type { usePressOut as phones } from './usePressOut';

/** Points around a control in which a finger still counts as on it, as on phones. */
const near = 20;

/**
 * In a browser, a press lasts until the finger is lifted, wherever it is, and a button that repeats would go
 * on. This also ends the press when the finger leaves the control.
 */
export const usePressOut: typeof phones = (onPressOut) => {
  const hasLeft = useRef(false);
  if (!onPressOut) return {};
  return {
    onPressMove(event: GestureResponderEvent) {
      if (hasLeft.current) return;
      const { pageX, pageY } = event.nativeEvent;
      const control = event.currentTarget as unknown as Element;
      const { left, right, top, bottom } = control.getBoundingClientRect();
      hasLeft.current =
        pageX < left - near || pageX > right + near || pageY < top - near || pageY > bottom + near;
      if (hasLeft.current) onPressOut(event);
    },
    onPressOut(event: GestureResponderEvent) {
      if (!hasLeft.current) onPressOut(event);
      hasLeft.current = false;
    },
  };
};
