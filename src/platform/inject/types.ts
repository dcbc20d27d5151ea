import type { AppStateName } from '../appState/types';
import type { Notification } from '../push/types';

/** Functions for developers and tests, which do in a browser what a phone's system does to an app. */
export interface Injected {
  /** Simulates a tap on a push notification. */
  push(details: Notification): void;
  /** Simulates the arrival of a push notification that nobody taps. */
  pushArrives(details: Notification): void;
  appState(state: AppStateName): void;
}
