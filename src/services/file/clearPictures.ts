import { FileCacheType } from '../../core/enums';
import { files } from '../../platform/files';
import { pictureCache } from '../../platform/pictureCache';
import { fileCache } from './fileCache';
import { fileCacheService } from './fileCacheService';

/** Takes old pictures away. The files go first: without room, nothing can be noted about them. */
export async function clearPictures(): Promise<void> {
  const pictures = await fileCacheService.queryByType(FileCacheType.Cache);
  const removed = pictures.map(({ path }) => files.remove(fileCache.wrapPath(path)));
  await Promise.allSettled([...removed, pictureCache.clear()]);
  await fileCache.clearAllCache();
}
