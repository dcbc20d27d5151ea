import { type ReactNode, type Ref, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { monotonicNow } from '../core/monotonicNow';
import { furtherTap } from '../utils/oneAtATime';
import { toasts } from './overlay/toasts';
import { type Control, missesItsControl } from './quickPair';
import { useOnOpen } from './useOnOpen';
import { usePressOut } from './usePressOut';
import { useRoom } from './useRoom';

interface Props extends Omit<PressableProps, 'style' | 'aria-label' | 'hitSlop'> {
  ref?: Ref<View>;
  /** What it is called when no text inside says so. */
  label?: string;
  /** For so many milliseconds after a press, further ones are ignored: a page opens once by a double tap. */
  rest?: number;
  /** Zero where the next control begins right beside it: it then takes no room around itself. */
  hitSlop?: 0;
  style?: StyleProp<ViewStyle>;
}

/**
 * What a press does. Further ones are ignored while the promise that it returned is at work, and for `rest` milliseconds.
 */
export function usePress(
  onPress: ((event: GestureResponderEvent) => unknown) | null | undefined,
  rest: number,
) {
  const last = useRef(Number.NEGATIVE_INFINITY);
  const isAtWork = useRef(false);
  const control = useRef<Control>({ isGone: false }).current;
  useOnOpen(() => {
    control.isGone = false;
    return () => {
      control.isGone = true;
    };
  });
  return (
    onPress &&
    ((event: GestureResponderEvent) => {
      if (missesItsControl(control, event)) return;
      if (isAtWork.current) return furtherTap.explain();
      const now = monotonicNow();
      if (now - last.current < rest) return;
      last.current = now;
      toasts.press(() => {
        const work = onPress(event);
        isAtWork.current = true;
        Promise.resolve(work).finally(() => {
          isAtWork.current = false;
        });
      });
    })
  );
}

/**
 * Whatever can be touched: it dims under the finger, has room for it, and answers to Enter as well. A row that opens a page and holds
 * controls of its own takes `role="link"`: a browser allows no button inside a button. Without anything to do it is
 * no control, and nobody is told of one.
 */
export function Tap({ label, rest = 0, hitSlop, onLayout, onPress, style, ...others }: Props) {
  const press = usePress(onPress, rest);
  const room = useRoom(onLayout);
  const pressOut = usePressOut(others.onPressOut);
  if (!press && !others.onLongPress && !others.role)
    return (
      <View onLayout={onLayout ?? undefined} style={style}>
        {others.children as ReactNode}
      </View>
    );
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...others}
      {...pressOut}
      {...(hitSlop === 0 ? { onLayout } : room)}
      onPress={press}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.8 } });
