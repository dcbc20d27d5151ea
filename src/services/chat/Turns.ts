import { sleep } from '../../core/sleep';
import { withTimeout } from '../../utils/withTimeout';

/** One that hangs must not hold the others for ever. */
const longest = 20_000;

/** Lets work that runs side by side end in the order in which it began, and never two pieces in the same moment. */
export class Turns {
  private last: Promise<unknown> = Promise.resolve();

  take<Result>(work: Promise<Result>): Promise<Result> {
    const turn = this.last.then(() => work);
    work.catch(() => {}); // heard of when its turn comes
    this.last = withTimeout(longest, turn)
      .catch(() => {})
      .then(() => sleep(2));
    return turn;
  }
}
