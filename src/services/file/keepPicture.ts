import { type FileCacheType, FileType } from '../../core/enums';
import { QueueUtil } from '../../utils/QueueUtil';
import { fileCache } from './fileCache';

/** Makes the phone's own copy of a picture that is on the screen: one after the other, behind what members wait for. */
export const keepPicture = (url: string, cacheType: FileCacheType): Promise<unknown> =>
  QueueUtil.executeQueue({
    name: 'cacheImage',
    handler: () => fileCache.cache(url, cacheType, FileType.Image),
  });
