import { life } from '../life/index.node';
import type { AppStateName, AppStates } from './types';

const listeners = new Set<(state: AppStateName) => void>();

export const appState: AppStates = {
  watch(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

/** Sends a test's app to the background, or brings it back. */
export function setAppState(state: AppStateName): void {
  if (!life.ended) for (const listener of listeners) listener(state);
}
