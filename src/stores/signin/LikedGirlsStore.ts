import { observed } from '../../core/observed';
import { windowSize } from '../../platform/window';
import { designPoint } from '../../platform/window/designPoint';

interface LikedGirl {
  user_id: string;
  avatar: string;
}

const avatar = 48;
const badge = 36;
const widestGap = 10;
/** The free space beside the row of liked members' avatars, on both sides together. */
const margins = 40;

/** The members whom a new member has liked during registration. */
export class LikedGirlsStore {
  list: LikedGirl[] = [];
  /** The margin before each avatar but the first, and before the count. Negative when avatars overlap. */
  likedCardMarginLeft = 0;

  constructor() {
    observed(this, 'addGirl', 'resetGirlList', 'updateSelectedMarginLeft');
  }

  addGirl(girl: LikedGirl): void {
    this.resetGirlList([...this.list, girl]);
  }

  resetGirlList(list: LikedGirl[]): void {
    this.list = list;
    this.updateSelectedMarginLeft();
  }

  /** Sets the margin with which the row of avatars fits into the width of the page. */
  updateSelectedMarginLeft(): void {
    const { width } = windowSize();
    const unit = designPoint;
    const count = this.list.length;
    const pictures = (count * avatar + badge) * unit;
    const room = width - margins;
    const fits = pictures + count * widestGap * unit < room;
    this.likedCardMarginLeft = fits ? widestGap * unit : (room - pictures) / count;
  }
}
