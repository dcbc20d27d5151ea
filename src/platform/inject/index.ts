import type { Injected } from './types';

/** `undefined` on phones, whose system does these things itself. */
export const injected = (): Injected | undefined => undefined;
