import type { SecureStore } from './types';

/**
 * Browsers have no keychain. This storage is closed to other sites, but open to every script of this page.
 */
const place = (key: string) => `keychain:${key}`;

export const secure: SecureStore = {
  get: async (key) => localStorage.getItem(place(key)),
  set: async (key, value) => localStorage.setItem(place(key), value),
  remove: async (key) => localStorage.removeItem(place(key)),
};
