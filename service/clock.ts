/** Tests replace the global `Date` to give their clients another time. The service keeps the real one. */
const RealDate = Date;

/** The service's time. Tests move it with `set`, so that things expire without waiting. */
export class Clock {
  private ahead = 0;
  private last = 0;

  /** Milliseconds. */
  now(): number {
    return RealDate.now() + this.ahead;
  }

  /** Whole seconds, as most records carry them. */
  seconds(): number {
    return Math.floor(this.now() / 1000);
  }

  /** Returns a different time for each message. With the same one, two messages would lose their order. */
  stamp(): number {
    this.last = Math.max(this.last + 1, this.now());
    return this.last;
  }

  set(change: { by?: number; at?: number }): void {
    this.ahead = change.at === undefined ? this.ahead + (change.by ?? 0) : change.at - RealDate.now();
    this.last = 0;
  }
}

/** The machine's time in milliseconds, which tests can't change. New ids are made of it. */
export const machineTime = (): number => RealDate.now();
