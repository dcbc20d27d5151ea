import type { Storage } from './types';

/** Phones keep an app's files until the app is deleted, so `keep` has nothing to do. */
export const storage: Storage = { canShowFiles: true, keep() {} };
