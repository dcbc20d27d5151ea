import { AccessibilityInfo, type HostInstance } from 'react-native';
import type { Focus } from './types';

export const focus: Focus = {
  enter(view) {
    if (view) AccessibilityInfo.sendAccessibilityEvent(view as HostInstance, 'focus');
    return () => {};
  },
  say: (text) => AccessibilityInfo.announceForAccessibility(text),
};
