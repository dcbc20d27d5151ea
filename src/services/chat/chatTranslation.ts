import { translationApi } from '../../api/translationApi';
import { TranslateStatus } from '../../core/enums';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import type { TextContent } from '../../models/chat/content';
import { ChatContentType } from '../../models/chat/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { updateContent } from './updateContent';

const { Init, Loading, Success, Fail, Hide } = TranslateStatus;

type Text = ChatOf<ChatContentType.Text>;

/** Stores the translation and its state in the message, where they survive a restart. */
const saveState = (store: ChatStore, chat: Text, content: Partial<TextContent>): void => {
  updateContent(store, chat, () => content).catch(() => {}); // the message then keeps its earlier state
};

async function request(store: ChatStore, chat: Text): Promise<void> {
  // `Loading` isn't stored: if the app ends before the response, the member can translate again.
  store.update({ ...chat, content: { ...chat.content, translateStatus: Loading } });
  try {
    const translateText = await translationApi.translate(chat.content.text ?? '');
    saveState(store, chat, { translateStatus: Success, translateText });
  } catch {
    saveState(store, chat, { translateStatus: Fail });
  }
}

/** What an action does in each state of the translation. It does nothing in states that are missing here. */
type Action = { [Status in TranslateStatus]?: (store: ChatStore, chat: Text) => void };

const action =
  (states: Action) =>
  (store: ChatStore, touched: Chat): void => {
    // The message may have changed since its menu was opened.
    const chat = store.message?.list.find(({ id }) => id === touched.id) ?? touched;
    if (chat.contentType === ChatContentType.Text)
      states[chat.content.translateStatus ?? Init]?.(store, chat);
  };

/** Translates messages of others. Each is translated only once, and then stored. */
export const chatTranslation = {
  translate: action({
    [Init]: request,
    [Hide]: (store, chat) => saveState(store, chat, { translateStatus: Success }),
  }),
  hideTranslate: action({ [Success]: (store, chat) => saveState(store, chat, { translateStatus: Hide }) }),
  retryTranslate: action({ [Fail]: request }),
};
