/** Runs something so many milliseconds later. Answers how to call it off, as effects do. */
export function after(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms);
  return () => clearTimeout(timer);
}
