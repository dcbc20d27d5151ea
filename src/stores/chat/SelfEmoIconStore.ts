import { emojIconApi } from '../../api/emojIconApi';
import { observed } from '../../core/observed';
import { ownId } from '../../core/session';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { EmojItem } from '../../models/chat';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { repeatIfChanged } from '../../utils/repeatIfChanged';

/** The tabs of the emoji panel, by their numbers. */
export enum EmojiTab {
  Big = 1,
  Small = 2,
  Wyw = 3,
  Banana = 4,
  Stickers = 5,
}

const most = 200;
/** The member's stickers, and the tab and pages at which the emoji panel opens again, in any chat. */
export class SelfEmoIconStore {
  list: readonly EmojItem[] = [];
  /** The id of the member whose stickers have been loaded. */
  private gotId: string | undefined = undefined;

  emoTabIndex = EmojiTab.Stickers;
  /** The page last open in each tab, by the tab's `slot`. */
  pages: readonly number[] = [0, 0, 0, 0, 0, 0];

  constructor() {
    observed(this, 'show', 'setEmoTabIndx', 'setPage');
  }

  private show(list: readonly EmojItem[]): void {
    this.list = list;
  }

  /** The number of stickers; `undefined` until they have been loaded. */
  get count(): number | undefined {
    const { length } = this.list;
    return this.gotId === ownId() ? length : undefined;
  }

  /** Loads the stickers once for each member. After a failure, the next call tries again. */
  async getSelfEmoIconList(force = false): Promise<void> {
    const id = ownId();
    if (!force && id === this.gotId) return;
    if (id !== this.gotId) this.show([]); // the stickers shown were another member's
    const { file_list } = await repeatIfChanged(
      () => emojIconApi.getEmojList(0, most),
      () => [this.list],
    );
    if (id !== ownId()) return;
    this.gotId = id;
    this.show(file_list ?? []);
  }

  /** Adds a sticker; resolves with whether that worked. Callers check first whether there is room. */
  async addEmoIcon(item: EmojItem, showToast = true): Promise<boolean> {
    const isKnown = ({ file_id }: EmojItem) => file_id === item.file_id;
    try {
      if (this.list.some(isKnown)) {
        ui.toast(translate('emoIconExist'));
        return false;
      }
      await emojIconApi.storeEmoj(item.file_id);
      if (!this.list.some(isKnown)) this.show([...this.list, item]);
      if (showToast) ui.toast(translate('emoIconAddSuc'), 'success');
      return true;
    } catch (failure) {
      tellRefusal(failure, { 'Already collected': 'emoIconExist' }); // the sticker was added on another phone
      return false;
    }
  }

  /** Removes the stickers at these places in the list. When the service refuses, all stay. */
  async removeEmoIcon(places: number[]): Promise<void> {
    const gone = new Set(places.map((place) => this.list[place]?.file_id));
    const ids = this.list.map(({ file_id }) => file_id).filter((id) => gone.has(id));
    try {
      await emojIconApi.removeEmoj(ids);
      this.show(this.list.filter(({ file_id }) => !gone.has(file_id)));
    } catch (failure) {
      tellRefusal(failure);
    }
  }

  checkEmojCountOver = (count = 1): boolean => this.list.length + count > most;

  setEmoTabIndx(tab: EmojiTab): void {
    this.emoTabIndex = tab;
  }

  setPage(page: number, slot: number): void {
    if (this.pages[slot] !== page) this.pages = this.pages.with(slot, page);
  }
}
