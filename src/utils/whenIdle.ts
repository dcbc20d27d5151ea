import { after } from './after';

const longestWait = 1000;

/** Runs something when nothing is to be drawn and no touch to be answered. Returns how to call it off. */
export function whenIdle(run: () => void): () => void {
  // Safari doesn't tell when it has time.
  if (!globalThis.requestIdleCallback) return after(300, run);
  const asked = requestIdleCallback(run, { timeout: longestWait });
  return () => cancelIdleCallback(asked);
}

export const idle = (): Promise<void> => new Promise((resolve) => void whenIdle(resolve));
