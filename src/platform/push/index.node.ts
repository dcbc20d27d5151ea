import { life } from '../life/index.node';
import type { Notification, Push } from './types';

let tap: ((notification: Notification) => void) | undefined;

export const push: Push = {
  start({ opened }) {
    tap = opened;
  },
  registrationId: () => life.guard(Promise.resolve('test-phone')),
  clearAll() {},
  setBadge() {},
};

/** A test taps a notification. */
export function openPush(details: Notification): void {
  if (!life.ended) tap?.({ extras: JSON.stringify(details) });
}
