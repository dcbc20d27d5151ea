/**
 * The service's own clock. It keeps the machine's time even where a test gives its clients another date, and
 * is moved by `set` only, so that expiry can be tried without waiting.
 */
const RealDate = Date;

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

  /** A time that no earlier message has: two messages of one millisecond would lose their order. */
  stamp(): number {
    this.last = Math.max(this.last + 1, this.now());
    return this.last;
  }

  set(change: { by?: number; at?: number }): void {
    this.ahead = change.at === undefined ? this.ahead + (change.by ?? 0) : change.at - RealDate.now();
    this.last = 0;
  }
}

/** Milliseconds that no test and no control call can turn back: new ids are made of them. */
export const machineTime = (): number => RealDate.now();
