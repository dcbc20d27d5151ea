import type { AppStateName } from '../appState/types';
import type { Notification } from '../push/types';

/** Functions for developers and tests, which do in a browser what a phone's system does to an app. */
export interface Injected {
  /** A tap on a push. */
  push(details: Notification): void;
  /** A push that has arrived, but wasn't tapped. */
  pushArrives(details: Notification): void;
  appState(state: AppStateName): void;
}
