import { action, makeObservable, observable, observableRef } from 'mobx';
import { FileCacheType, FileType } from '../../core/enums';
import { type CompetitionInfo, type CompetitionMaster, CompetitionStatus } from '../../models/competition';
import { fileCache } from '../../services/file/fileCache';
import { ReddotType } from '../../services/reddot/ReddotType';
import { reddotCacheManager } from '../../services/reddot/reddotCacheManager';

/** The video competition that runs. Its entries are not built yet. */
export class WorldActivityStore {
  /** As it was when `getCompetitionInfo` last took it over. */
  competitionInfo: CompetitionInfo | null = null;
  banner_url: string | null = null;
  /** Seconds. */
  end_time: number | null = null;
  isCompetitionEnd: CompetitionStatus | null = null;
  /** Somebody defends the first place. */
  masterInfo: CompetitionMaster | null = null;

  constructor() {
    makeObservable(this, {
      competitionInfo: observableRef,
      banner_url: observable,
      end_time: observable,
      isCompetitionEnd: observable,
      masterInfo: observableRef,
      updateCompetition: action,
      getCompetitionInfo: action,
    });
  }

  /** Takes over what the service has reported so far: nothing is asked, and it takes effect at once. */
  getCompetitionInfo(cacheImages = true): void {
    const info: CompetitionInfo | null = reddotCacheManager.getCache(ReddotType.WorldCompetition);
    this.competitionInfo = info;
    if (!info) {
      this.isCompetitionEnd = CompetitionStatus.Over;
      return;
    }
    this.updateCompetition({ master: null, ...info });
    if (cacheImages)
      for (const url of [info.cover_url, info.banner_url])
        fileCache.cache(url, FileCacheType.Common, FileType.Image).catch(() => {});
  }

  /** Takes a report that may tell only what has changed: what it leaves out stays, the champion too. */
  updateCompetition({ banner_url, end_time, status, master }: Partial<CompetitionInfo>): void {
    if (banner_url !== undefined) this.banner_url = banner_url;
    if (end_time !== undefined) this.end_time = end_time;
    if (status !== undefined) this.isCompetitionEnd = status;
    if (master !== undefined) this.masterInfo = master;
  }
}
