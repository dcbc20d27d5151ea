import type { SecureStore } from './types';

/** A browser has no keychain: this keeps other sites out, not a script of this one. */
const place = (key: string) => `keychain:${key}`;

export const secure: SecureStore = {
  get: async (key) => localStorage.getItem(place(key)),
  set: async (key, value) => localStorage.setItem(place(key), value),
  remove: async (key) => localStorage.removeItem(place(key)),
};
