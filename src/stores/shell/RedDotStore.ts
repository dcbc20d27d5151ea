import { inSameLogin } from '../../api/sameLogin';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import type { GiftDots } from '../../models/badges';

/** Which dots in a private chat's input bar `setGiftBubble` changes. */
export enum GiftDot {
  /** The dot on the more-button of a private chat's input bar. */
  AddButton = 1,
  Both = 2,
}

/** The dots in a private chat's input bar that tell of new gifts in the catalogue. */
export class RedDotStore {
  giftBubble = { chatFooterAddShow: false, chatFooterSendGiftItemShow: false };

  constructor() {
    observed(this, 'set');
  }

  private set(chatFooterAddShow: boolean, chatFooterSendGiftItemShow: boolean): void {
    this.giftBubble = { chatFooterAddShow, chatFooterSendGiftItemShow };
  }

  get chatFooterAddBubble(): boolean {
    return this.giftBubble.chatFooterAddShow;
  }

  async initBubble(): Promise<void> {
    const stored = await inSameLogin(persisted.giftDots().get);
    this.set(stored?.addButtonFlag ?? false, stored?.sendGiftItemFlag ?? false);
  }

  setGiftBubble(kind: GiftDot, flag: boolean): void {
    const sendGiftItemFlag = kind === GiftDot.AddButton ? this.giftBubble.chatFooterSendGiftItemShow : flag;
    this.set(flag, sendGiftItemFlag);
    const stored: GiftDots = { addButtonFlag: flag, sendGiftItemFlag };
    persisted.giftDots().trySet(stored);
  }
}
