import { type ReactNode, type Ref, useEffect, useMemo, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { textField } from '../platform/textField';
import { touchPlace } from '../platform/window';
import { after } from '../utils/after';
import { doubleTap } from './doubleTap';

const { time: pause, distance: near } = doubleTap;

/** In browsers, `platform/focus` ignores a click if the press began in another view with this mark. */
const layer = { layer: '' };

let lastTouch = { x: -near, y: -near };
function remember({ nativeEvent }: GestureResponderEvent): boolean {
  lastTouch = touchPlace(nativeEvent);
  return false;
}

interface Props extends ViewProps {
  ref?: Ref<View>;
  /** Changes whenever the view appears or disappears. */
  state: unknown;
  ms?: number;
  /**
   * For a view that appears without an animation: only the place of the last touch is blocked, and the rest
   * of the view can be pressed at once.
   */
  still?: boolean;
  children: ReactNode;
}

/**
 * Wraps a page or a view that appears and disappears. For `ms` milliseconds after `state` has changed, it
 * swallows touches: the second tap of a double tap never presses what lies below, nor what has just appeared
 * under the finger.
 */
export function TouchGuard({ state, ms = pause, still, children, ...view }: Props) {
  const [settled, setSettled] = useState<unknown>();
  useEffect(() => after(ms, () => setSettled(state)), [state, ms]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: keeps the place where the finger was when `state` changed
  const spot = useMemo(() => ({ left: lastTouch.x - near, top: lastTouch.y - near }), [state]);
  return (
    <View dataSet={layer} onStartShouldSetResponderCapture={remember} {...view}>
      {children}
      {settled !== state && (
        <View
          collapsable={false}
          aria-hidden
          // A touch that is swallowed doesn't hide the keyboard either, which a field may just have opened.
          {...textField.keepsKeyboard}
          {...textField.keepsTouch}
          onStartShouldSetResponder={() => true}
          style={still ? [styles.spot, spot] : StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ spot: { position: 'absolute', width: 2 * near, height: 2 * near } });
