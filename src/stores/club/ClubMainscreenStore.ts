import { observed } from '../../core/observed';

/** Leads a member to the truth-or-dare game of a club room that the service has named. */
export class ClubMainscreenStore {
  showScaleViewClubId = '';
  /** A bubble above the input bar of that room points at the panel with more actions. */
  showScaleViewFlag = false;
  /** In the open panel, a mask leaves only the game's entry free. */
  showFooterViewMaskFlag = false;

  constructor() {
    observed(this, 'setShowScaleViewClubId', 'setShowScaleViewFlag', 'setShowFooterViewMaskFlag');
  }

  setShowScaleViewClubId(clubId: string): void {
    this.showScaleViewClubId = clubId;
  }

  setShowScaleViewFlag(flag: boolean): void {
    this.showScaleViewFlag = flag;
  }

  setShowFooterViewMaskFlag(flag: boolean): void {
    this.showFooterViewMaskFlag = flag;
  }
}
