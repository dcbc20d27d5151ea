import { action, makeObservable, observableRef } from 'mobx';
import { FileCacheType } from '../../core/enums';
import { fileCacheDao } from '../../db/fileCacheDao';
import type { FileCache } from '../../models/file';
import { files } from '../../platform/files';
import { pictureCache } from '../../platform/pictureCache';
import { wrapPath } from './paths';
import { escapedUrl } from './remote';

/** How many cached files are deleted in one step: more would block rendering on a slow phone. */
const batchSize = 20;

/** Deletes the copy of a remote file, and the second one in the separate cache of picture views. */
async function removeCopies({ url, path }: FileCache): Promise<void> {
  const shown = await pictureCache.find(escapedUrl(url)).catch(() => null);
  await Promise.all([wrapPath(path), shown].map((copy) => copy && files.remove(copy)));
}

/**
 * Maps remote addresses to their copies on the phone. Views ask while they render, so a record that was read
 * once stays in memory.
 */
class FileCacheService {
  readonly cacheMap = new Map<string, FileCache>();
  /** Addresses that are being loaded right now, with the copy that each will have. */
  readonly downloadQueue = new Map<string, Promise<string>>();
  /** Set when the phone has no copy of a requested file: the `downloadId` of that request. */
  cmpDownloadEvent?: { id: string } = undefined;

  constructor() {
    makeObservable<this, 'missing'>(this, { cmpDownloadEvent: observableRef, missing: action });
  }

  /** Runs once after each start: loads the records of GIF frames, and deletes cached files after a week. */
  async tidyUp(): Promise<void> {
    for (const frame of await this.queryByType(FileCacheType.GifFrame)) this.set(frame, true);
    await this.unbind(await fileCacheDao.queryOvertime());
  }

  /** Returns the record of a cached file if it is in memory. Otherwise it is loaded for the next call. */
  get(url: string, downloadId?: string): FileCache | undefined {
    const known = this.cacheMap.get(url);
    if (!known)
      this.asyncGet(url)
        .then((found) => {
          if (!found && downloadId) this.missing(downloadId);
        })
        .catch(() => {});
    return known;
  }

  private missing(id: string): void {
    this.cmpDownloadEvent = { id };
  }

  async asyncGet(url: string): Promise<FileCache | undefined> {
    const known = this.cacheMap.get(url);
    if (known) return known;
    const stored = await fileCacheDao.queryByUrl(url);
    // A record that was set while the table was read is the newer one.
    if (stored && !this.cacheMap.has(url)) this.set(stored, true);
    return this.cacheMap.get(url);
  }

  set(record: FileCache | undefined, memoryOnly: boolean): void {
    if (!record) return;
    this.cacheMap.set(record.url, record);
    if (!memoryOnly) fileCacheDao.merge(record).catch(() => {}); // the file can be loaded again
  }

  queryByType(type: FileCacheType): Promise<FileCache[]> {
    return fileCacheDao.queryByType(type);
  }

  /**
   * Deletes cached files, then their records. On a full phone the records stay, which does no harm. There may
   * be thousands: rendering and other queries have their turn between the steps.
   */
  async unbind(records: FileCache[], done?: (record: FileCache) => void): Promise<void> {
    let hasRoom = true;
    for (let from = 0; from < records.length; from += batchSize) {
      const some = records.slice(from, from + batchSize);
      const removed = await Promise.allSettled(some.map(removeCopies));
      const gone = some.filter((_, at) => removed[at].status === 'fulfilled').map(({ url }) => url);
      hasRoom &&= await fileCacheDao.delete(gone).catch(() => false);
      if (hasRoom) for (const url of gone) this.cacheMap.delete(url);
      if (done) some.forEach(done);
    }
  }
}

export const fileCacheService = new FileCacheService();
