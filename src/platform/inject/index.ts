import type { Injected } from './types';

/** The functions that simulate the system in a browser; `undefined` on phones, which have a real one. */
export const injected = (): Injected | undefined => undefined;
