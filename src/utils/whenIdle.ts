import { after } from './after';

const longestWait = 1000;

/** Calls `run` when there is nothing to render and no touch to handle. Returns a function that cancels it. */
export function whenIdle(run: () => void): () => void {
  // Safari has no `requestIdleCallback`.
  if (!globalThis.requestIdleCallback) return after(300, run);
  const asked = requestIdleCallback(run, { timeout: longestWait });
  return () => cancelIdleCallback(asked);
}

export const idle = (): Promise<void> => new Promise((resolve) => void whenIdle(resolve));
