import { observed } from '../../core/observed';

/** Hints that lead the member to the truth-or-dare game of a club room that the service has named. */
export class ClubMainscreenStore {
  showScaleViewClubId = '';
  /** A bubble above the input bar of that room points at the panel with more actions. */
  showScaleViewFlag = false;
  /** In the open panel, a mask leaves only the game's entry free. */
  showFooterViewMaskFlag = false;

  constructor() {
    observed(this, 'set');
  }

  private set(fields: Partial<ClubMainscreenStore>): void {
    Object.assign(this, fields);
  }

  setShowScaleViewClubId = (clubId: string) => this.set({ showScaleViewClubId: clubId });
  setShowScaleViewFlag = (flag: boolean) => this.set({ showScaleViewFlag: flag });
  setShowFooterViewMaskFlag = (flag: boolean) => this.set({ showFooterViewMaskFlag: flag });
}
