interface Run<Item> {
  items: Item[];
  answer: Promise<Item[]>;
}

/**
 * Returns a function that passes its items to `work`. Items of calls made during a run share the next run, so
 * a burst of calls costs only a few runs. Each call resolves with those of its own items that `work` returns.
 */
export function batched<Item>(work: (items: Item[]) => Promise<Item[]>): (items: Item[]) => Promise<Item[]> {
  let last: Promise<unknown> = Promise.resolve();
  let next: Run<Item> | undefined;

  function begin(): Promise<Item[]> {
    const { items } = next!;
    next = undefined;
    return work(items);
  }

  return async (items) => {
    const run = next ?? { items: [], answer: last.then(begin) };
    if (!next) last = run.answer.catch(() => {});
    next = run;
    run.items = run.items.length ? run.items.concat(items) : items;
    const answer = await run.answer;
    if (run.items === items) return answer;
    const own = new Set(items);
    return answer.filter((item) => own.has(item));
  };
}
