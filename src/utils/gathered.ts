/**
 * Runs `work` on all items that were given while an earlier run was under way: a burst costs a few runs, however
 * many callers it has. Each caller hears which of its own items `work` has answered.
 */
export function gathered<Item>(work: (items: Item[]) => Promise<Item[]>): (items: Item[]) => Promise<Item[]> {
  let running: Promise<unknown> = Promise.resolve();
  let next: { items: Item[]; run: Promise<Set<Item>> } | undefined;

  return async (items) => {
    if (next) next.items = next.items.concat(items);
    else {
      const mine = { items, run: running.then(begin) };
      next = mine;
      running = mine.run.catch(() => {});
    }
    const answered = await next.run;
    return items.filter((item) => answered.has(item));
  };

  async function begin(): Promise<Set<Item>> {
    const { items } = next!;
    next = undefined;
    return new Set(await work(items));
  }
}
