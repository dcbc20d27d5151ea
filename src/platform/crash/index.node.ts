import type { Crash } from './types';

let handler: (failure: unknown) => unknown = () => {};

export const crash: Crash = {
  onUncaught(handle) {
    handler = handle;
  },
  runningBundle: () => undefined,
};

/** A test makes the app fail where nobody catches it; settles when the handler has done its work. */
export const fail = async (failure: unknown): Promise<unknown> => handler(failure);
