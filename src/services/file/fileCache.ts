import { fileKind } from '../../api/fileKind';
import { FileCacheType, FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { fileCacheDao } from '../../db/fileCacheDao';
import { randomId } from '../../platform/digest';
import { files } from '../../platform/files';

const media: Partial<Record<FileType, string>> = {
  [FileType.Image]: 'image',
  [FileType.Poster]: 'image',
  [FileType.Gif]: 'image',
  [FileType.Audio]: 'audio',
  [FileType.Video]: 'video',
};

const folders: Record<FileCacheType, (type: FileType) => string> = {
  [FileCacheType.Common]: () => '/common',
  [FileCacheType.Cache]: () => '/cache',
  [FileCacheType.GifFrame]: () => '/cache',
  [FileCacheType.User]: (type) => `/${createStores().selfStore.userInfo!.id}/${media[type]}`,
};

/**
 * Where the phone keeps media. Records hold the part of a path below the documents folder, which an update of the
 * app can move.
 */
export const fileCache = {
  /** Copies a file under a name of its own, and answers the path that records keep. */
  async cp(path: string, cacheType: FileCacheType, fileType: FileType): Promise<string> {
    const copy = `${folders[cacheType](fileType)}/${randomId()}${fileKind(fileType).ext}`;
    await files.copy(path, this.wrapPath(copy));
    return copy;
  },

  /** Where a kept path lies now. */
  wrapPath: (path: string): string => files.documents + path,

  /** Whoever shows that address takes the phone's own copy. */
  pureBind(url: string, path: string, type: FileCacheType): void {
    fileCacheDao.merge({ url, path, type, createTime: Date.now() }).catch(() => {}); // else it is loaded
  },
};
