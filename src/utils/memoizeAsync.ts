/** Runs `work` once, for all who ask. After a failure, the next one to ask has it run again. */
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
