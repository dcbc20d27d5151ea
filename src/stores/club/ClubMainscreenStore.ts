import { observed } from '../../core/observed';

/** Two hints that show where the truth-or-dare game is, in a club room that the service chooses. */
export class ClubMainscreenStore {
  showScaleViewClubId = '';
  /** The first hint: a bubble above the input bar points at the button for more actions. */
  showScaleViewFlag = false;
  /** The second hint: a mask covers the panel of actions, except for the game. */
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
