import type { AppStateName } from '../appState/types';
import type { Notification } from '../push/types';

/** What a phone's system does to an app, where a developer has to do it. */
export interface Injected {
  /** A tap on a push. */
  push(details: Notification): void;
  /** One that came, untouched. */
  pushArrives(details: Notification): void;
  appState(state: AppStateName): void;
}
