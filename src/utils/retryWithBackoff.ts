import { config } from '../core/config';
import { sleep } from '../core/sleep';

/** Does `work` again, ever more rarely, until it succeeds or nobody wants it any more. */
export async function retryWithBackoff(
  work: () => Promise<unknown>,
  isWanted: () => boolean,
  longestPause = config.startGate.longestPause,
): Promise<void> {
  for (let pause = config.startGate.firstPause; isWanted(); pause = Math.min(2 * pause, longestPause)) {
    const isDone = await work().then(
      () => true,
      () => false,
    );
    if (isDone) return;
    await sleep(pause);
  }
}
