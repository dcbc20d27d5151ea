import type { Storage } from './types';

/** Phones keep an app's files until the app goes. */
export const storage: Storage = { canShowFiles: true, keep() {} };
