import { injectable } from '../inject/index.web';
import type { AppStateName, AppStates } from './types';

const listeners = new Set<(state: AppStateName) => void>();
const tell = (state: AppStateName) => {
  for (const listener of [...listeners]) listener(state);
};

document.addEventListener('visibilitychange', () => tell(document.hidden ? 'background' : 'active'));
injectable('appState', tell);

export const appState: AppStates = {
  watch(listener) {
    listeners.add(listener);
    if (document.hidden) listener('background');
    return () => listeners.delete(listener);
  },
};
