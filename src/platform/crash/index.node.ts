import type { Crash } from './types';

export const crash: Crash = { onUncaught() {}, runningBundle: () => undefined };
