import type { Injected } from './types';

/** A phone's own system does these things. */
export const injected = (): Injected | undefined => undefined;
