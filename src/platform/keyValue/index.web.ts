import type { KeyValueStore } from './types';

export const keyValue: KeyValueStore = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async (...keys) => {
    for (const key of keys) localStorage.removeItem(key);
  },
  keys: async () => Object.keys(localStorage),
  clear: async () => localStorage.clear(),
};
