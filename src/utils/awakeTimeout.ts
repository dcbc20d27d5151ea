const step = 1000;

/**
 * Calls `act` when the app has run for so many milliseconds. Returns a function that cancels it. The time
 * during which a phone suspends the app doesn't count: a request that waits for the network still has its
 * chance when the member is back.
 */
export function awakeTimeout(ms: number, act: () => void): () => void {
  let left = ms;
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    if (left <= 0) return act();
    timer = setTimeout(wait, Math.min(left, step));
    left -= step;
  };
  wait();
  return () => clearTimeout(timer);
}
