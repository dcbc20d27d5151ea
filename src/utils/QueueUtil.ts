import { type InTurn, oneAfterAnother } from './oneAfterAnother';

interface QueueTask<Args extends unknown[], Result> {
  name: string;
  handler: (...args: Args) => Result | Promise<Result>;
  scope?: unknown;
  args?: Args;
}

const queues = new Map<string, InTurn>();

/** Serial queues by name, for work that must not overlap: popups, arriving messages, finished downloads. */
export class QueueUtil {
  /** Runs the handler once every earlier task of that name has ended. A failure counts as "no result". */
  static executeQueue<Args extends unknown[], Result>({
    name,
    handler,
    scope,
    args,
  }: QueueTask<Args, Result>): Promise<Result | undefined> {
    const inTurn = queues.get(name) ?? oneAfterAnother();
    queues.set(name, inTurn);
    return inTurn(async () => handler.apply(scope, args ?? ([] as unknown as Args))).catch(() => undefined);
  }
}
