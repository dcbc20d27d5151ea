import { TouristAuthType } from '../../core/enums';
import type { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { Chat } from '../../models/chat/Chat';
import { files } from '../../platform/files';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { worldPriceKey } from '../../services/chat/deliver';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { dialogOf } from '../../services/overlay/dialogOf';
import { offerDiamonds } from '../../services/refusal/tellRefusal';
import {
  affords,
  isAgreed,
  type PaymentQuestion,
  priceBy,
  priced,
  switchedBy,
} from '../../services/spending/spend';
import { askInChat, showDialogInChat } from '../chat/askInChat';

/**
 * Text and voice messages have separate prices, and separate settings (`remind`) for whether the member has
 * to confirm the price before sending.
 */
const kinds = {
  text: { price: 'worldchat_diamond_cost_1', remind: 'world_channel_pay_text', name: 'textMessage' },
  voice: { price: 'worldchat_diamond_cost_8', remind: 'world_channel_pay_audio', name: 'voiceMessage' },
} as const satisfies Record<string, { price: string; remind: string; name: TextKey }>;

const isGuest = () => ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Comment, true);

/** Resolves to whether the message can be sent: the member agrees to the price and can pay it. */
async function agrees(kind: keyof typeof kinds): Promise<boolean> {
  const { price, remind, name } = kinds[kind];
  const diamonds = await priceBy(price);
  if (diamonds === undefined) return false;
  const text = translate('messageAnd') + translate(name) + translate('costDiamonds');
  const words = dialogOf('sendMessage', { text }, 'send', 'cancel');
  const question: PaymentQuestion = {
    ...switchedBy(remind, diamonds),
    ask: showDialogInChat,
    dialog: { ...words, type: 6, diamonds, notShowAgain: true },
  };
  return (diamonds === 0 || (await isAgreed(question))) && !isGuest() && affords(diamonds);
}

export const paidMessages = {
  /** Resolves to false if the text was not sent and has to return to the input field. */
  async sendText(text: string): Promise<boolean> {
    if (!text.trim()) {
      await askInChat({ type: 3, content: translate('sendBlackText'), btnString: translate('onlyOk') });
      return true; // true: blank text needn't be put back into the input field
    }
    if (!(await agrees('text'))) return false;
    return chatBaseService.sendText(createStores().worldChatStore, { text });
  },

  async sendAudio(path: string, seconds: number): Promise<void> {
    if (await agrees('voice'))
      await chatBaseService.sendAudio(createStores().worldChatStore, path, seconds, 'world');
    await files.remove(path);
  },

  /** Asks whether to send a failed message again, at today's price. */
  async resend(chat: Chat): Promise<void> {
    const diamonds = await priceBy(worldPriceKey(chat));
    if (diamonds === undefined) return;
    const question = dialogOf('resendMessage', 'areYouSureToResendTheMessage', 'yes', 'no');
    if (await askInChat(diamonds ? priced(question, diamonds) : question))
      await chatBaseService.resend(createStores().worldChatStore, chat);
  },

  /** Handles a refusal of the service: the price has changed, or the member may not write. */
  refused({ reason, diamondCostObj }: NonNullable<typeof eventConfig.worldChatEvent>): void {
    if (reason === 'U R Tourist') ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Comment);
    if (reason !== 'Diamond Not Enough') return;
    offerDiamonds()();
    if (!diamondCostObj) return;
    const { appStore, selfStore } = createStores();
    appStore.updateBackendConfig(diamondCostObj);
    for (const { remind } of Object.values(kinds)) selfStore.setRemindSwitcher(remind, 0).catch(() => {});
  },
};
