/** Runs `work` once, and gives its result to all callers. After a failure, the next call runs it again. */
export function memoizeAsync<Result>(work: () => Promise<Result>): () => Promise<Result> {
  let running: Promise<Result> | undefined;
  return () => {
    running ??= work().catch((failure) => {
      running = undefined;
      throw failure;
    });
    return running;
  };
}
