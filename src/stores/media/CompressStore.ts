import { FileCacheType, FileType } from '../../core/enums';
import { fileCompressDao } from '../../db/fileCompressDao';
import type { FileCompress } from '../../models/file';
import { fileCache } from '../../services/file/fileCache';

/** Makes one small copy of each video, however many messages wait for it. */
export class CompressStore {
  private readonly running = new Map<string, Promise<FileCompress>>();

  compress(oriPath: string): Promise<FileCompress> {
    const underWay =
      this.running.get(oriPath) ?? this.make(oriPath).finally(() => this.running.delete(oriPath));
    this.running.set(oriPath, underWay);
    return underWay;
  }

  private async make(oriPath: string): Promise<FileCompress> {
    const known = await fileCompressDao.queryByOriPath(oriPath);
    if (known) return known;
    // No encoder can be reached yet: the copy is as large as the video.
    const compressPath = await fileCache.cp(oriPath, FileCacheType.User, FileType.Video);
    return fileCompressDao.insert({ oriPath, compressPath, createTime: Date.now() });
  }
}
