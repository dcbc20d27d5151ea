import { withTimeout } from '../../core/withTimeout';
import { appState } from '../appState';

/** The longer side of a compressed film, in pixels. Small films stay small. */
export const largestSide = 1280;
/** Bits per second of a compressed film: clear on a phone, and a minute stays below 20 MB. */
const clearBitrate = 2_500_000;
/** The size to aim for, in bits: 45 MB, because the service accepts films of up to 50 MB. */
const maxBits = 45 * 8 * 1024 ** 2;

/** The bits per second for a film that now has so many bytes. */
export function bitrateFor(bytes: number, milliseconds: number): number {
  const seconds = milliseconds / 1000;
  return Math.round(Math.min(clearBitrate, maxBits / seconds, (bytes * 8) / seconds));
}

/**
 * Runs an encoder. Resolves to `undefined` when the encoder fails, or takes too long for a film of that
 * length: the film is then sent as it is. If the device takes the encoder away while the app is in the
 * background, the compression starts again when the member is back. `encode` gets a signal to end its work;
 * after `left` has aborted, this rejects.
 */
export async function encodeInTime<Film>(
  milliseconds: number,
  encode: (over: AbortSignal) => Promise<Film>,
  left?: AbortSignal,
): Promise<Film | undefined> {
  left?.throwIfAborted();
  const limit = 60_000 + 10 * milliseconds;
  const over = new AbortController();
  left?.addEventListener('abort', () => over.abort());
  let wasCovered = false;
  let stop = () => {};
  const isBack = new Promise<void>((resolve) => {
    stop = appState.watch((state) => {
      wasCovered ||= state === 'background';
      if (wasCovered && state === 'active') resolve();
    });
  });
  const smaller = await withTimeout(limit, encode(over.signal)).catch(() => undefined);
  over.abort();
  const isInterrupted = !smaller && wasCovered && !left?.aborted;
  if (isInterrupted) await isBack;
  stop();
  left?.throwIfAborted();
  return isInterrupted ? encodeInTime(milliseconds, encode, left) : smaller;
}
