// biome-ignore lint/suspicious/noExplicitAny: each kind has a record of its own, kept as the service sends it
export type Report = any;

/** What a rule gets besides the report: the previous state of its kind, if there is one, and the time. */
interface Context {
  state: Report | null;
  /** Milliseconds on the service's clock. */
  time: number;
  /**
   * In a report on a gift: what happened to it. On a competition: whether the report is whole. `true` in all
   * reports that the app has asked for.
   */
  extra?: unknown;
}

/** Sets badges and returns the new state of the kind, or `undefined` when the report has nothing new. */
export type Rule = (report: Report, context: Context) => Report | undefined;
