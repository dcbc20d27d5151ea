import { observed } from '../../core/observed';

/** Two hints that show where the truth-or-dare game is, in a club room that the service chooses. */
export class ClubMainscreenStore {
  showScaleViewClubId = '';
  /** The first hint to the truth-or-dare game: a bubble points at the button that opens the actions. */
  showScaleViewFlag = false;
  /** The second hint to the truth-or-dare game: the panel of actions is dark, except the game's button. */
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
