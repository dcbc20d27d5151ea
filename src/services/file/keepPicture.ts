import { type FileCacheType, FileType } from '../../core/enums';
import { quietQueue } from '../../utils/serialQueue';
import { fileCache } from './fileCache';
import { fileCacheService } from './fileCacheService';

const inTurn = quietQueue();

/** Makes the phone's own copy of a picture that is on the screen, or will soon be: one after the other, behind what members wait for. */
export const keepPicture = (url: string | null | undefined, cacheType: FileCacheType): Promise<unknown> =>
  inTurn(() => fileCache.cache(url, cacheType, FileType.Image));

/** Settles when no copy that was asked for before is still being made. */
export async function copiesMade(): Promise<void> {
  await inTurn(async () => {});
  await Promise.allSettled(fileCacheService.downloadQueue.values());
}
