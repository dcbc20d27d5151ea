import { injectable } from '../inject/index.web';
import type { Notification, Push } from './types';

const asText = (details: Notification) => ({ extras: JSON.stringify(details) });

/**
 * Browsers get no pushes. In the console, `corvida.push({ quillfen_type: 6 })` simulates a tap on one, and
 * `corvida.pushArrives()` the arrival of one.
 */
export const push: Push = {
  start({ opened, received }) {
    injectable('push', (details: Notification) => opened(asText(details)));
    injectable('pushArrives', received);
  },
  registrationId: async () => null,
  clearAll() {},
  setBadge() {},
};
