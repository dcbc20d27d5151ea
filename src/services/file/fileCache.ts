import { withFreeSpace } from '../../core/diskSpace';
import { FileCacheType, FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { deleteCachedResponses } from '../../core/persisted';
import type { FileCache } from '../../models/file';
import { randomId } from '../../platform/digest';
import { files } from '../../platform/files';
import { isWebPage } from '../../platform/http/isWebPage';
import { pictureCache } from '../../platform/pictureCache';
import { fileCacheService } from './fileCacheService';
import { newPath, temporaryPath, wrapPath } from './paths';
import { escapedUrl, isRemote } from './remote';

const addressOf = (record: FileCache | undefined) => (record ? wrapPath(record.path) : null);

/** What `clearAllCache` deletes: everything that can be loaded or made again. */
const clearable = [FileCacheType.Cache, FileCacheType.GifFrame];
const cacheFolder = () => wrapPath('/cache');

/** Where the phone keeps media, and which remote file each of them is a copy of. */
export const fileCache = {
  wrapPath,
  genTempPath: temporaryPath,

  // ── Files ─────────────────────────────────────────────────────────────────────────────────────────────────

  /**
   * Copies a file under a new name. Resolves with the new path, relative to the documents folder. `quietly`:
   * the member isn't told when the phone is full, as the file can be loaded again.
   */
  async cp(path: string, cacheType: FileCacheType, fileType: FileType, quietly = false): Promise<string> {
    const place = newPath(cacheType, fileType);
    await withFreeSpace(() => files.copy(path, wrapPath(place)), quietly);
    return place;
  },

  async mv(path: string, cacheType: FileCacheType, fileType: FileType, quietly = false): Promise<string> {
    const place = await this.cp(path, cacheType, fileType, quietly);
    this.rm(path);
    return place;
  },

  async save(base64: string, cacheType: FileCacheType, fileType: FileType): Promise<string> {
    const place = newPath(cacheType, fileType);
    await withFreeSpace(() => files.write(wrapPath(place), base64, 'base64'), true);
    return place;
  },

  /** Deletes a file. Never rejects: a file that stays behind does no harm. */
  rm: (path: string): Promise<void> => files.remove(path).catch(() => {}),

  // ── Copies of remote files ────────────────────────────────────────────────────────────────────────────────

  /**
   * The phone's copy of a remote file; `null` until its record is in memory. If the phone has no copy,
   * `cmpDownloadEvent` reports that with the `downloadId`.
   */
  get: (url: string, downloadId?: string): string | null => addressOf(fileCacheService.get(url, downloadId)),

  asyncGet: async (url: string): Promise<string | null> => addressOf(await fileCacheService.asyncGet(url)),

  /** Loads a remote file to a temporary place. */
  async download(url: string, fileType: FileType, signal?: AbortSignal): Promise<string> {
    const place = temporaryPath(fileType);
    const shown = await pictureCache.find(escapedUrl(url)).catch(() => null);
    if (shown) await files.copy(shown, place);
    else await files.download(escapedUrl(url), place, undefined, signal).then(() => refuseWebPage(place));
    return place;
  },

  async bind(url: string, tmpPath: string, cacheType: FileCacheType, fileType: FileType): Promise<string> {
    if (!(await files.exists(tmpPath))) throw new Error('tmpPath not exit');
    const place = await this.mv(tmpPath, cacheType, fileType, true);
    this.pureBind(url, place, cacheType);
    return wrapPath(place);
  },

  async bindBase64(
    url: string,
    base64: string,
    cacheType: FileCacheType,
    fileType: FileType,
  ): Promise<string> {
    if (!base64) throw new Error('tmpPath not exit');
    const place = await this.save(base64, cacheType, fileType);
    this.pureBind(url, place, cacheType);
    return wrapPath(place);
  },

  /** Records a file on the phone as the copy of `url`, which is then not downloaded. */
  pureBind(url: string, path: string, type: FileCacheType): void {
    fileCacheService.set({ url, path, type, createTime: Date.now() }, false);
  },

  /** The phone's copy of a remote file, downloaded if need be. Simultaneous calls share one download. */
  async cache(
    url: string | null | undefined,
    cacheType: FileCacheType,
    fileType: FileType,
    signal?: AbortSignal,
  ): Promise<string | null> {
    if (!url) return null;
    if (!isRemote(url)) return url;
    const known = await this.asyncGet(url);
    if (known && (await files.exists(known))) return known;

    const { downloadQueue } = fileCacheService;
    const loading = downloadQueue.get(url) ?? load(url, cacheType, fileType, signal);
    downloadQueue.set(url, loading);
    return loading;
  },

  // ── Room on the phone ─────────────────────────────────────────────────────────────────────────────────────

  /**
   * Starts to delete everything that can be loaded again. `clearCacheEvent` reports the progress under the
   * same id; `cleared` resolves at the end.
   */
  async clearAllCache(id = randomId()): Promise<{ id: string; total: number; cleared: Promise<unknown> }> {
    const records = (await Promise.all(clearable.map((kind) => fileCacheService.queryByType(kind)))).flat();
    const total = records.length;
    let done = 0;
    const count = () => eventConfig.emitClearCacheEvent(id, ++done, total);
    const cleared = Promise.allSettled([
      files.remove(cacheFolder()), // deletes thousands of files at once, also those without a record
      fileCacheService.unbind(records, count),
      pictureCache.clear(),
      deleteCachedResponses(),
    ]);
    return { id, total, cleared };
  },

  /** The size of all cached files, in bytes. */
  getCacheSize: (): Promise<number> => files.size(cacheFolder()),

  getFormatSize(bytes: number): string {
    const [kilo, mega, giga] = [1, 2, 3].map((power) => bytes / 1024 ** power);
    const short = (size: number) => Math.round(size * 100) / 100;
    if (kilo < 1) return '0K';
    if (mega < 1) return `${Math.floor(kilo)}K`;
    return giga < 1 ? `${short(mega)}Mb` : `${short(giga)}G`;
  },
};

/** Throws if a web page came in place of the file: it would be stored and shown as a picture for ever. */
async function refuseWebPage(path: string): Promise<void> {
  if (!isWebPage(String.fromCharCode(...(await files.part(path, 0, 100))))) return;
  await fileCache.rm(path);
  throw new Error('A web page came in place of a file');
}

/** The type of a sound file. Old voice messages are MP3: phones play a file only if its ending says so. */
async function soundType(path: string): Promise<FileType> {
  const [first, second, third] = await files.part(path, 0, 3);
  const isTagged = String.fromCharCode(first, second, third) === 'ID3';
  const isFrame = first === 0xff && (second & 0xe6) === 0xe2;
  return isTagged || isFrame ? FileType.OldAudio : FileType.Audio;
}

async function load(
  url: string,
  cacheType: FileCacheType,
  fileType: FileType,
  signal?: AbortSignal,
): Promise<string> {
  try {
    const loaded = await fileCache.download(url, fileType, signal);
    const type = fileType === FileType.Audio ? await soundType(loaded) : fileType;
    return await fileCache.bind(url, loaded, cacheType, type);
  } finally {
    fileCacheService.downloadQueue.delete(url);
  }
}
