interface QueueTask<Args extends unknown[], Result> {
  name: string;
  handler: (...args: Args) => Result | Promise<Result>;
  scope?: unknown;
  args?: Args;
}

const last = new Map<string, Promise<unknown>>();

/** Serial queues by name, for work that must not overlap: popups, arriving messages, finished downloads. */
export class QueueUtil {
  /** Runs the handler once every earlier task of that name has ended. A failure counts as "no result". */
  static executeQueue<Args extends unknown[], Result>({
    name,
    handler,
    scope,
    args,
  }: QueueTask<Args, Result>): Promise<Result | undefined> {
    const task = (last.get(name) ?? Promise.resolve())
      .then(() => handler.apply(scope, args ?? ([] as unknown as Args)))
      .catch(() => undefined);
    last.set(name, task);
    return task;
  }
}
