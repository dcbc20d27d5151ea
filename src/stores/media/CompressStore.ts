import { FileCacheType, FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { fileCompressDao } from '../../db/fileCompressDao';
import type { FileCompress } from '../../models/file';
import { files } from '../../platform/files';
import { fileCache } from '../../services/file/fileCache';
import { isOwnedByApp } from '../../services/file/paths';
import { smallerFilm } from '../../services/file/smallerFilm';

/** Replaces each picked video by a small copy. Messages that wait for the same copy share its promise. */
export class CompressStore {
  private readonly running = new Map<string, { copy: Promise<FileCompress>; leaving: AbortController }>();

  compress(oriPath: string, milliseconds = 0): Promise<FileCompress> {
    const underWay = this.running.get(oriPath);
    if (underWay) return underWay.copy;
    const leaving = new AbortController();
    const copy = this.known(oriPath)
      .then((known) => known ?? this.make(oriPath, milliseconds, leaving.signal))
      .finally(() => this.running.delete(oriPath));
    this.running.set(oriPath, { copy, leaving });
    return copy;
  }

  /** Ends the work on a video whose message was deleted. */
  stop(oriPath: string): void {
    this.running.get(oriPath)?.leaving.abort();
  }

  private async known(oriPath: string): Promise<FileCompress | undefined> {
    const copy = await fileCompressDao.queryByOriPath(oriPath).catch(() => undefined);
    return copy && (await files.exists(fileCache.wrapPath(copy.compressPath))) ? copy : undefined;
  }

  private async make(oriPath: string, milliseconds: number, signal: AbortSignal): Promise<FileCompress> {
    const onProgress = (part: number) => eventConfig.emitUploadEvent(oriPath, part, 1);
    const smaller = await smallerFilm(oriPath, milliseconds, { onProgress, signal });
    const compressPath = smaller
      ? await fileCache.mv(smaller, FileCacheType.User, FileType.Video)
      : await fileCache.cp(oriPath, FileCacheType.User, FileType.Video);
    const record = await fileCompressDao.merge({ oriPath, compressPath, createTime: Date.now() });
    if (isOwnedByApp(oriPath)) fileCache.rm(oriPath); // the picked film, which may be ten times as large
    return record;
  }
}
