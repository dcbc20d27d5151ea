import { action, makeObservable, observable } from 'mobx';

interface Options {
  /** Pays and sends this many likes. Resolves to whether they were paid. */
  like: (count: number) => Promise<boolean>;
  /** Returns how many likes the balance can pay. */
  affordable: () => number;
  /** Called for each like that is counted. */
  onCount: (by: 'tap' | 'hold') => void;
  /** Called when holding the like button has used up the balance. */
  onSpent: () => void;
}

const batchDelay = 500;
const holdInterval = 100;

/**
 * Counts likes immediately and pays them together: after a quick series of taps, or when the held button is
 * released.
 */
export class LikeCounter {
  /** The number of likes that are shown already, but not yet confirmed as paid. */
  counted = 0;
  private tapped = 0;
  private held = 0;
  private batching: ReturnType<typeof setTimeout> | undefined;
  private ticking: ReturnType<typeof setInterval> | undefined;

  constructor(private readonly options: Options) {
    makeObservable<this, 'count'>(this, { counted: observable, count: action });
  }

  private count(by: number): void {
    this.counted += by;
  }

  tap(): void {
    this.tapped += 1;
    this.count(1);
    this.options.onCount('tap');
    clearTimeout(this.batching);
    this.batching = setTimeout(() => {
      const { tapped } = this;
      this.tapped = 0;
      this.send(tapped);
    }, batchDelay);
  }

  hold(): void {
    this.ticking ??= setInterval(async () => {
      this.held += 1;
      this.count(1);
      this.options.onCount('hold');
      if (this.held < this.options.affordable()) return;
      if (await this.release()) this.options.onSpent();
    }, holdInterval);
  }

  /** Ends a long press and pays its likes. Resolves to true if there were any and they were paid. */
  async release(): Promise<boolean> {
    clearInterval(this.ticking);
    this.ticking = undefined;
    const { held } = this;
    this.held = 0;
    return held > 0 && this.send(held);
  }

  /** Called when the post leaves the screen. Discards taps that were not sent yet. */
  stop(): void {
    clearTimeout(this.batching);
    this.count(-this.tapped);
    this.tapped = 0;
    this.release();
  }

  private async send(likes: number): Promise<boolean> {
    try {
      return await this.options.like(likes);
    } finally {
      this.count(-likes);
    }
  }
}
