import { when } from 'mobx';
import { ownId } from '../../core/session';
import { videoCompression } from '../../platform/videoCompression';
import type { Watched } from '../../platform/videoCompression/types';
import { isMe } from '../user/isMe';
import { fileCache } from './fileCache';

/**
 * Makes a film smaller for the signed-in member, which takes minutes in some browsers. When she signs out or
 * `signal` aborts, this rejects and leaves no file.
 */
export async function smallerFilm(
  path: string,
  milliseconds: number,
  { onProgress, signal }: Watched,
): Promise<string | undefined> {
  const member = ownId();
  const over = new AbortController();
  signal?.addEventListener('abort', () => over.abort(signal.reason));
  const unwatch = when(
    () => !isMe(member),
    () => over.abort(),
  );
  try {
    const copy = await videoCompression.compress(path, milliseconds, { onProgress, signal: over.signal });
    if (!over.signal.aborted) return copy;
    if (copy) fileCache.rm(copy); // phones can't end the work
    throw new Error('The film is no longer wanted');
  } finally {
    unwatch();
  }
}
