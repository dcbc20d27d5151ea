import { sleep } from '../../core/sleep';
import { withTimeout } from '../../core/withTimeout';

/** How long one promise may delay the promises behind it, in milliseconds. */
const longest = 20_000;

/** Promises that run side by side resolve in the order in which they were passed in, a moment apart. */
export class OrderedPromises {
  private last: Promise<unknown> = Promise.resolve();

  add<Result>(work: Promise<Result>): Promise<Result> {
    const turn = this.last.then(() => work);
    work.catch(() => {}); // no unhandled rejection: `turn` rejects with the same error
    this.last = withTimeout(longest, turn)
      .catch(() => {})
      .then(() => sleep(2));
    return turn;
  }
}
