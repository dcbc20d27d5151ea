import { Vibration } from 'react-native';

export const vibration = {
  vibrate: (ms: number) => Vibration.vibrate(ms),
  /** Rings and pauses in turn, beginning with a ring. */
  pattern: (times: number[]) => Vibration.vibrate([0, ...times]),
  stop: () => Vibration.cancel(),
};
