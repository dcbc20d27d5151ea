export type Enqueue = <Result>(work: () => Promise<Result>) => Promise<Result>;

/**
 * Returns a function for work that must not overlap: each piece begins when the one before has ended, even if
 * that failed.
 */
export function serialQueue(): Enqueue {
  let last: Promise<unknown> = Promise.resolve();
  return (work) => {
    const mine = last.then(work);
    last = mine.catch(() => {});
    return mine;
  };
}

type Quietly = <Result>(work: () => Promise<Result>) => Promise<Result | undefined>;

/** A `serialQueue` for work that the app can do without: when it fails, it resolves with `undefined`. */
export function quietQueue(): Quietly {
  const inTurn = serialQueue();
  return (work) => inTurn(work).catch(() => undefined);
}
