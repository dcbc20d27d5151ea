/** Calls `run` after so many milliseconds. Returns a function that cancels it, as React's effects do. */
export function after(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms);
  return () => clearTimeout(timer);
}
