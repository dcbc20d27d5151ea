import { useState } from 'react';
import { PanResponder } from 'react-native';
import { useLatest } from '../../components/useLatest';

const minDistance = 70;
const maxDeviation = 50;

/**
 * Returns touch handlers that close a view by a swipe to the right. Controls under the finger aren't pressed
 * then.
 */
export function useSwipeAway(leave: () => void) {
  const latest = useLatest(leave);
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => dx > minDistance && Math.abs(dy) < maxDeviation,
      onPanResponderGrant: () => latest.current(),
    }),
  );
  return panHandlers;
}
