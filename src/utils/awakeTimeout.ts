const step = 1000;

/**
 * Calls `act` when the app has run for so many milliseconds; answers how to prevent it. A phone holds an app still that
 * nobody looks at, and no time passes then: what waits for the line has its chance when the member is back.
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
