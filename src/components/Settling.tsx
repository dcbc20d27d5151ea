import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { textField } from '../platform/textField';
import { touchPlace } from '../platform/window';
import { after } from '../utils/after';
import { pair } from './quickPair';

const { time: pause, distance: near } = pair;

/** A browser gives a press only to the layer on which it began: see `platform/focus`. */
const layer = { layer: '' };

let lastTouch = { x: -near, y: -near };
function remember({ nativeEvent }: GestureResponderEvent): boolean {
  lastTouch = touchPlace(nativeEvent);
  return false;
}

interface Props extends ViewProps {
  /** Something else whenever the view comes or goes. */
  state: unknown;
  ms?: number;
  /** It is in its place at once: whoever knows the way may press at once, too, but not where the last touch was. */
  still?: boolean;
  children: ReactNode;
}

/**
 * A page or a view that comes and goes. Meanwhile it takes touches and does nothing with them: the second tap of a
 * double tap never presses what lies below, nor what has just appeared under the finger.
 */
export function Settling({ state, ms = pause, still, children, ...view }: Props) {
  const [settled, setSettled] = useState<unknown>();
  useEffect(() => after(ms, () => setSettled(state)), [state, ms]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: where the finger was when it came
  const spot = useMemo(() => ({ left: lastTouch.x - near, top: lastTouch.y - near }), [state]);
  return (
    <View dataSet={layer} onStartShouldSetResponderCapture={remember} {...view}>
      {children}
      {settled !== state && (
        <View
          collapsable={false}
          aria-hidden
          // Nor does a touch on it hide the keyboard, which a field may just have called.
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
