import { AppState } from 'react-native';
import type { AppStates } from './types';

export const appState: AppStates = {
  watch(listener) {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active' || state === 'background' || state === 'inactive') listener(state);
    });
    if (AppState.currentState === 'background') listener('background');
    return () => subscription.remove();
  },
};
