import { TranslateStatus } from '../../../core/enums';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import { clipboard } from '../../../platform/clipboard';
import type { ChatStore } from '../../../stores/chat/ChatStore';
import type { ChatAction } from '../../../stores/render/RenderStore';
import { isMe } from '../../user/isMe';
import { chatTranslation } from '../chatTranslation';

interface Offer {
  label: TextKey;
  action: keyof typeof chatTranslation;
}

const translateIt: Offer = { label: 'translate', action: 'translate' };
const hideIt: Offer = { label: 'translateHide', action: 'hideTranslate' };
const retryIt: Offer = { label: 'translateRetry', action: 'retryTranslate' };

type Offers = { [Status in TranslateStatus]?: Offer };

const onMessage: Offers = {
  [TranslateStatus.Init]: translateIt,
  [TranslateStatus.Hide]: translateIt,
  [TranslateStatus.Success]: hideIt,
};
const onTranslation: Offers = {
  [TranslateStatus.Fail]: retryIt,
  [TranslateStatus.Success]: hideIt,
};

const menu =
  (copied: 'text' | 'translateText', offers: Offers) =>
  (store: ChatStore, chat: Chat): ChatAction[] => {
    if (chat.contentType !== ChatContentType.Text) return [];
    const { content, sender } = chat;
    const isOwn = isMe(sender);
    const offer = isOwn ? undefined : offers[content.translateStatus ?? TranslateStatus.Init];
    return [
      { operationName: translate('copy'), operate: () => clipboard.write(content[copied] ?? '') },
      ...(offer
        ? [
            {
              operationName: translate(offer.label),
              operate: () => chatTranslation[offer.action](store, chat),
            },
          ]
        : []),
    ];
  };

/** The menu for a long press on a message. Screens add their own actions at the end. */
export const buildBaseChatActionList = menu('text', onMessage);

/** The menu for a long press on a translation. */
export const buildTranslateActionList = menu('translateText', onTranslation);
