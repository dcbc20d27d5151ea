import { injectable } from '../inject/index.web';
import type { Notification, Push } from './types';

const asText = (details: Notification) => ({ extras: JSON.stringify(details) });

/**
 * No push reaches a page. `corvida.push({ quillfen_type: 6 })` acts as a tap on one, `corvida.pushArrives()` as
 * one that nobody has touched.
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
