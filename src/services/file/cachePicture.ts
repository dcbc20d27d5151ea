import { type FileCacheType, FileType } from '../../core/enums';
import { quietQueue } from '../../core/serialQueue';
import { fileCache } from './fileCache';
import { fileCacheService } from './fileCacheService';

const inTurn = quietQueue();

/**
 * Caches a picture that is on the screen, or soon will be. Pictures are loaded one at a time, to leave the
 * connection to what members wait for.
 */
export const cachePicture = (url: string | null | undefined, cacheType: FileCacheType): Promise<unknown> =>
  inTurn(() => fileCache.cache(url, cacheType, FileType.Image));

/** Resolves when all pictures that were passed to `cachePicture` before are cached. */
export async function picturesCached(): Promise<void> {
  await inTurn(async () => {});
  await Promise.allSettled(fileCacheService.downloadQueue.values());
}
