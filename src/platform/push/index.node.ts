import { life } from '../life/index.node';
import type { Notification, Push } from './types';

/** The notifications that nobody has tapped yet. */
export const tray: Notification[] = [];
let tap: ((notification: Notification) => void) | undefined;
/** The notification that launched the app, until the app calls `start`. */
let launching: Notification | undefined;

export const push: Push = {
  start({ opened }) {
    tap = opened;
    if (launching) opened(launching);
    launching = undefined;
  },
  registrationId: () => life.guard(Promise.resolve('test-phone')),
  clearAll() {
    tray.length = 0;
  },
  setBadge() {},
};

/** Simulates a tap on a notification. */
export function openPush(details: Notification): void {
  if (life.ended) return;
  const notification = { extras: JSON.stringify(details) };
  if (tap) tap(notification);
  else launching = notification;
}
