import { action, makeObservable, observable } from 'mobx';

interface Options {
  /** Sends so many likes; true when they were paid. */
  like: (count: number) => Promise<boolean>;
  /** How many the balance is good for. */
  affordable: () => number;
  /** A like was counted. */
  onCount: (by: 'tap' | 'hold') => void;
  /** A held button has used the balance up. */
  onSpent: () => void;
}

const batch = 500;
const tick = 100;

/** Likes are counted at once and paid together: a quick series of taps, or as long as the button is held. */
export class LikeCounter {
  /** Counted, but not yet known to be paid. */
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
    }, batch);
  }

  hold(): void {
    this.ticking ??= setInterval(async () => {
      this.held += 1;
      this.count(1);
      this.options.onCount('hold');
      if (this.held < this.options.affordable()) return;
      if (await this.release()) this.options.onSpent();
    }, tick);
  }

  /** True when likes were counted by holding, and paid. */
  async release(): Promise<boolean> {
    clearInterval(this.ticking);
    this.ticking = undefined;
    const { held } = this;
    this.held = 0;
    return held > 0 && this.send(held);
  }

  /** The post has left the screen: taps that wait are not sent. */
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
