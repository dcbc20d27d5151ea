import { AccessibilityInfo } from 'react-native';
import type { Motion } from './types';

let reduced = false;
const learn = (on: boolean) => {
  reduced = on;
};
AccessibilityInfo.isReduceMotionEnabled().then(learn);
AccessibilityInfo.addEventListener('reduceMotionChanged', learn);

export const motion: Motion = { nativeDriver: true, reduced: () => reduced };
