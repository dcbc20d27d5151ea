import { config } from '../core/config';

/** Does `work` again, ever more rarely, until it succeeds or nobody wants it any more. */
export async function untilDone(work: () => Promise<unknown>, isWanted: () => boolean): Promise<void> {
  const { firstPause, longestPause } = config.startGate;
  for (let pause = firstPause; isWanted(); pause = Math.min(2 * pause, longestPause)) {
    const isDone = await work().then(
      () => true,
      () => false,
    );
    if (isDone) return;
    await new Promise((passed) => setTimeout(passed, pause));
  }
}
