import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import type { usePressOut as phones } from './usePressOut';

/** As far beside a control as on phones, a finger is still on it. */
const near = 20;

/** In a browser, a press would go on until the finger is lifted, wherever it is: what repeats would go on as well. */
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
