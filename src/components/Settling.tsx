import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

/** Long enough for the second tap of a quick pair. */
const pause = 250;

/** A browser gives a press only to the layer on which it began: see `platform/focus`. */
const layer = { dataSet: { layer: '' } } as object;

interface Props extends ViewProps {
  /** Something else whenever the view comes or goes. */
  state: unknown;
  ms?: number;
  children: ReactNode;
}

/**
 * A page or a view that comes and goes. Meanwhile it takes touches and does nothing with them: the second tap of a
 * double tap never presses what lies below, nor what has just appeared under the finger.
 */
export function Settling({ state, ms = pause, children, ...view }: Props) {
  const [settled, setSettled] = useState<unknown>();
  useEffect(() => {
    const timer = setTimeout(() => setSettled(state), ms);
    return () => clearTimeout(timer);
  }, [state, ms]);
  return (
    <View {...layer} {...view}>
      {children}
      {settled !== state && <View collapsable={false} aria-hidden style={StyleSheet.absoluteFill} />}
    </View>
  );
}
