import type { Injected } from './types';

/** `undefined` on phones: only in browsers, the system has to be simulated. */
export const injected = (): Injected | undefined => undefined;
