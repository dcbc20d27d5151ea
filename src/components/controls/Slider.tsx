import { useRef, useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { touchPlace } from '../../platform/window';
import { clamp } from '../../utils/clamp';
import { circle, colors, touch } from '../theme';

interface Props {
  /** The position of the knob, from 0 to 1. */
  value: number;
  label: string;
  onChange: (value: number) => void;
  /** Called with the final value, when the finger lets go. */
  onDone?: (value: number) => void;
  style?: StyleProp<ViewStyle>;
}

const STEP = 0.05;

/** A slider: a line with a knob, such as the one below a video. */
export function Slider({ value, label, onChange, onDone, style }: Props) {
  const line = useRef<View>(null);
  const [width, setWidth] = useState(1);
  const left = useRef(0);
  const at = ({ nativeEvent }: GestureResponderEvent) =>
    clamp((touchPlace(nativeEvent).x - left.current) / width, 0, 1);
  const step = (by: number) => {
    const next = clamp(value + by, 0, 1);
    onChange(next);
    onDone?.(next);
  };
  return (
    <View
      ref={line}
      role="slider"
      tabIndex={0}
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(value * 100)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? STEP : -STEP)}
      onKeyDown={({ key }) => {
        const by = { ArrowRight: STEP, ArrowLeft: -STEP }[key];
        if (by) step(by);
      }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || 1)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        const { pageX, pageY, locationX } = event.nativeEvent;
        left.current = touchPlace({ pageX: pageX - locationX, pageY }).x;
        onChange(at(event));
      }}
      onResponderMove={(event) => onChange(at(event))}
      onResponderRelease={(event) => onDone?.(at(event))}
      style={[styles.area, style]}
    >
      <View style={styles.line} pointerEvents="none">
        <View style={[styles.done, { width: `${clamp(value, 0, 1) * 100}%` }]} />
      </View>
      <View style={[styles.knob, { left: clamp(value, 0, 1) * (width - KNOB) }]} pointerEvents="none" />
    </View>
  );
}

const KNOB = 16;

const styles = StyleSheet.create({
  area: { height: touch, justifyContent: 'center', touchAction: 'none' },
  line: { height: 3, borderRadius: 2, overflow: 'hidden', backgroundColor: 'rgba(155,155,155,0.5)' },
  done: { height: 3, backgroundColor: colors.gold },
  knob: { ...circle(KNOB), position: 'absolute', backgroundColor: colors.gold },
});
