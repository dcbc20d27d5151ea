export type Enqueue = <Result>(work: () => Promise<Result>) => Promise<Result>;

/** For work that must not overlap: each piece begins when the one before has ended, well or not. */
export function serialQueue(): Enqueue {
  let last: Promise<unknown> = Promise.resolve();
  return (work) => {
    const mine = last.then(work);
    last = mine.catch(() => {});
    return mine;
  };
}

type Quietly = <Result>(work: () => Promise<Result>) => Promise<Result | undefined>;

/** The same for what the app can do without: a failure counts as no result. */
export function quietQueue(): Quietly {
  const inTurn = serialQueue();
  return (work) => inTurn(work).catch(() => undefined);
}
