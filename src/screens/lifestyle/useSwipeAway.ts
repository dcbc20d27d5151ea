import { useState } from 'react';
import { PanResponder } from 'react-native';
import { useLatest } from '../../components/useLatest';

const far = 70;
const level = 50;

/** Handlers for a view that is pushed aside to the right. Whatever lies under the finger is then not pressed. */
export function useSwipeAway(leave: () => void) {
  const latest = useLatest(leave);
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => dx > far && Math.abs(dy) < level,
      onPanResponderGrant: () => latest.current(),
    }),
  );
  return panHandlers;
}
