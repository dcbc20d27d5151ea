import { config } from '../core/config';
import { sleep } from '../core/sleep';

/** Repeats `work`, with growing pauses, until it succeeds or is no longer wanted. */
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
