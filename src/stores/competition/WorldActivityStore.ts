import { action, makeObservable, observable, observableRef } from 'mobx';
import type { CompetitionInfo, CompetitionMaster, CompetitionStatus } from '../../models/competition';

/** The video competition that runs. Its entries are not built yet. */
export class WorldActivityStore {
  banner_url: string | null = null;
  /** Seconds. */
  end_time: number | null = null;
  isCompetitionEnd: CompetitionStatus | null = null;
  /** Somebody defends the first place. */
  masterInfo: CompetitionMaster | null = null;

  constructor() {
    makeObservable(this, {
      banner_url: observable,
      end_time: observable,
      isCompetitionEnd: observable,
      masterInfo: observableRef,
      updateCompetition: action,
    });
  }

  /** Takes a report that may tell only what has changed: what it leaves out stays, the champion too. */
  updateCompetition({ banner_url, end_time, status, master }: Partial<CompetitionInfo>): void {
    if (banner_url !== undefined) this.banner_url = banner_url;
    if (end_time !== undefined) this.end_time = end_time;
    if (status !== undefined) this.isCompetitionEnd = status;
    if (master !== undefined) this.masterInfo = master;
  }
}
