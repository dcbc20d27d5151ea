import { AccessibilityInfo, type HostInstance } from 'react-native';
import type { Focus } from './types';

export const focus: Focus = {
  notByTab: {},
  comeBack() {}, // phones do so by themselves
  enter(view) {
    if (view) AccessibilityInfo.sendAccessibilityEvent(view as HostInstance, 'focus');
    return () => {};
  },
  afterPress: (callback) => callback(), // phones focus a field when the finger is lifted
  say: (text) => AccessibilityInfo.announceForAccessibility(text),
};
