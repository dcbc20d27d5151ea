import { type ReactNode, type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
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
import { type Control, isStraySecondTap } from './doubleTap';
import { finger } from './finger';
import { toasts } from './overlay/toasts';
import { isMeant, useSight } from './sight';
import { useOnOpen } from './useOnOpen';
import { usePressOut } from './usePressOut';
import { useTouchArea } from './useTouchArea';

interface Props extends Omit<PressableProps, 'style' | 'aria-label' | 'hitSlop'> {
  ref?: Ref<View>;
  /** The name for screen readers, when no text inside says it. */
  label?: string;
  /**
   * Milliseconds after a press in which further presses are ignored, so that a double tap opens a page only
   * once.
   */
  rest?: number;
  /** Zero where another control begins right beside it: touches around this one then don't count. */
  hitSlop?: 0;
  /**
   * Controls with the same word do the same: a press counts even if one has just taken the place of another.
   */
  alike?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Wraps the `onPress` of `view`: presses that are meant for something else are ignored, and further ones until
 * the promise that it returned has settled, and for `rest` milliseconds.
 */
export function usePress(
  view: RefObject<View | null>,
  onPress: ((event: GestureResponderEvent) => unknown) | null | undefined,
  rest: number,
  alike?: string,
) {
  useSight(view, alike);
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
      if (!isMeant(view, event) || isStraySecondTap(control, event)) return;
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
      finger.leave();
    })
  );
}

/**
 * The base of all controls. It dims under the finger, can be touched around its edges when it is small, and
 * reacts to Enter as well. A row that opens a page and holds controls of its own takes `role="link"`: a
 * browser allows no button inside a button. Without anything to do, it is a plain `View`.
 */
export function Tap({
  ref,
  label,
  alike,
  rest = 0,
  hitSlop,
  onLayout,
  onPress,
  onLongPress,
  style,
  ...others
}: Props) {
  const view = useRef<View>(null);
  useImperativeHandle(ref, () => view.current!);
  const press = usePress(view, onPress, rest, alike);
  const room = useTouchArea(onLayout);
  const pressOut = usePressOut(others.onPressOut);
  if (!press && !onLongPress && !others.role)
    return (
      <View onLayout={onLayout ?? undefined} style={style}>
        {others.children as ReactNode}
      </View>
    );
  return (
    <Pressable
      ref={view}
      role="button"
      aria-label={label}
      {...others}
      {...pressOut}
      {...(hitSlop === 0 ? { onLayout } : room)}
      onPress={press}
      onLongPress={onLongPress && ((event) => isMeant(view, event) && onLongPress(event))}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.8 } });
