import { Vibration } from 'react-native';

export const vibration = {
  vibrate: (ms: number) => Vibration.vibrate(ms),
  /** `times`: the milliseconds of vibrations and pauses in turn, beginning with a vibration. */
  pattern: (times: number[]) => Vibration.vibrate([0, ...times]),
  stop: () => Vibration.cancel(),
};
