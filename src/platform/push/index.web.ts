import { injectable } from '../inject/index.web';
import type { Notification, Push } from './types';

/** No push reaches a page; `corvida.push({ quillfen_type: 6 })` acts as a tap on one. */
export const push: Push = {
  start({ opened }) {
    injectable('push', (details: Notification) => opened({ extras: JSON.stringify(details) }));
  },
  registrationId: async () => null,
  clearAll() {},
  setBadge() {},
};
