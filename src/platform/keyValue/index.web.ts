import type { KeyValueStore } from './types';

/**
 * All keys but those of the secure store and the device's id, which are in the same storage and outlive
 * `clear`.
 */
const keys = () => Object.keys(localStorage).filter((key) => !key.startsWith('keychain:'));

export const keyValue: KeyValueStore = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async (...keys) => {
    for (const key of keys) localStorage.removeItem(key);
  },
  keys: async () => keys(),
  clear: async () => {
    for (const key of keys()) localStorage.removeItem(key);
  },
};
