import { action, makeObservable, observableRef } from 'mobx';
import type { Flag } from '../../core/enums';
import type { ClubInfo } from '../../models/club';

/** The clubs whose settings the member has opened. Their loading and the other settings are not built yet. */
export class ClubInfoStore {
  myClubs: Record<string, ClubInfo> = {};

  constructor() {
    makeObservable(this, { myClubs: observableRef, setVideoApplySwitch: action });
  }

  /** Whether those who apply must send a video. */
  setVideoApplySwitch(clubId: string, flag: Flag): void {
    const club = this.myClubs[clubId];
    if (club) this.myClubs = { ...this.myClubs, [clubId]: { ...club, flag_super_club_video: flag } };
  }
}
