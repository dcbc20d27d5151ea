import type { Crash } from './types';

let handler: (failure: unknown) => unknown = () => {};

export const crash: Crash = {
  onUncaught(handle) {
    handler = handle;
  },
  runningBundle: () => undefined,
};

/** Tests call this to report an uncaught error. Settles when the handler has finished. */
export const fail = async (failure: unknown): Promise<unknown> => handler(failure);
