import { FileCacheType, FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { fileCompressDao } from '../../db/fileCompressDao';
import type { FileCompress } from '../../models/file';
import { files } from '../../platform/files';
import { videoCompression } from '../../platform/videoCompression';
import { fileCache } from '../../services/file/fileCache';

/** Makes one small copy of each video. Messages that wait for the same copy share its promise. */
export class CompressStore {
  private readonly running = new Map<string, Promise<FileCompress>>();

  compress(oriPath: string, milliseconds = 0): Promise<FileCompress> {
    const underWay =
      this.running.get(oriPath) ??
      this.known(oriPath)
        .then((known) => known ?? this.make(oriPath, milliseconds))
        .finally(() => this.running.delete(oriPath));
    this.running.set(oriPath, underWay);
    return underWay;
  }

  private async known(oriPath: string): Promise<FileCompress | undefined> {
    const copy = await fileCompressDao.queryByOriPath(oriPath).catch(() => undefined);
    return copy && (await files.exists(fileCache.wrapPath(copy.compressPath))) ? copy : undefined;
  }

  private async make(oriPath: string, milliseconds: number): Promise<FileCompress> {
    const onProgress = (part: number) => eventConfig.emitUploadEvent(oriPath, part, 1);
    const smaller = await videoCompression.compress(oriPath, milliseconds, { onProgress });
    const compressPath = smaller
      ? await fileCache.mv(smaller, FileCacheType.User, FileType.Video)
      : await fileCache.cp(oriPath, FileCacheType.User, FileType.Video);
    return fileCompressDao.merge({ oriPath, compressPath, createTime: Date.now() });
  }
}
