import { action, makeObservable, observableRef } from 'mobx';
import { FileCacheType } from '../../core/enums';
import { fileCacheDao } from '../../db/fileCacheDao';
import type { FileCache } from '../../models/file';
import { files } from '../../platform/files';
import { pictureCache } from '../../platform/pictureCache';
import { wrapPath } from './places';
import { requestable } from './remote';

/** Copies that go in one step: a slow phone still draws in time. */
const atOnce = 20;

/** Picture views keep one of their own. */
async function removeCopies({ url, path }: FileCache): Promise<void> {
  const shown = await pictureCache.find(requestable(url)).catch(() => null);
  await Promise.all([wrapPath(path), shown].map((copy) => copy && files.remove(copy)));
}

/** Which remote address has a copy on the phone. Views ask while they draw, so what was met once stays in memory. */
class FileCacheService {
  readonly cacheMap = new Map<string, FileCache>();
  /** Addresses that are being loaded right now, with the copy that each will have. */
  readonly downloadQueue = new Map<string, Promise<string>>();
  /** Somebody asked under this id for a file that the phone doesn't have. */
  cmpDownloadEvent?: { id: string } = undefined;

  constructor() {
    makeObservable<this, 'missing'>(this, { cmpDownloadEvent: observableRef, missing: action });
  }

  /** Once a run. What can't be done now is done by the next one. */
  async tidyUp(): Promise<void> {
    for (const frame of await this.queryByType(FileCacheType.GifFrame)) this.set(frame, true);
    await this.unbind(await fileCacheDao.queryOvertime());
  }

  /** What is known without waiting. A copy found in the table is there for the next one who asks. */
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
    // Bound while the table was read: that is the newer one.
    if (stored && !this.cacheMap.has(url)) this.set(stored, true);
    return this.cacheMap.get(url);
  }

  set(record: FileCache | undefined, memoryOnly: boolean): void {
    if (!record) return;
    this.cacheMap.set(record.url, record);
    if (!memoryOnly) fileCacheDao.merge(record).catch(() => {}); // else it is loaded again after the next start
  }

  queryByType(type: FileCacheType): Promise<FileCache[]> {
    return fileCacheDao.queryByType(type);
  }

  /**
   * Takes the copies away, and then what is known of them: without room on the phone it stays noted, which does no harm.
   * There may be thousands: whatever else wants to draw or to read the database has its turn in between.
   */
  async unbind(records: FileCache[], done?: (record: FileCache) => void): Promise<void> {
    let hasRoom = true;
    for (let from = 0; from < records.length; from += atOnce) {
      const some = records.slice(from, from + atOnce);
      const removed = await Promise.allSettled(some.map(removeCopies));
      const gone = some.filter((_, at) => removed[at].status === 'fulfilled').map(({ url }) => url);
      hasRoom &&= await fileCacheDao.delete(gone).catch(() => false);
      if (hasRoom) for (const url of gone) this.cacheMap.delete(url);
      if (done) some.forEach(done);
    }
  }
}

export const fileCacheService = new FileCacheService();
