/**
 * Runs `work` so that calls made before it has begun share one run. A call made while it runs gets a run of
 * its own afterwards, so that `work` always sees what was written before the call.
 */
export function sharedRun<Result = void>(work: () => Promise<Result>): () => Promise<Result> {
  let running: Promise<unknown> = Promise.resolve();
  let next: Promise<Result> | undefined;

  return () => {
    next ??= running
      .catch(() => {})
      .then(() => {
        const run = work();
        running = run;
        next = undefined;
        return run;
      });
    return next;
  };
}
