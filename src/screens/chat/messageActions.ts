import type { View } from 'react-native';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Chat } from '../../models/chat/Chat';
import type { EmojItem } from '../../models/chat/EmojItem';
import { ChatContentType, ChatStatus } from '../../models/chat/enums';
import { measure, windowSize } from '../../platform/window';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { isMe } from '../../services/user/isMe';
import type { ChatStore } from '../../stores/chat/ChatStore';
import type { ChatAction } from '../../stores/render/RenderStore';
import { deletionDialog } from './addStickers';
import { askInChat } from './askInChat';

const { Gift, Packet, Image, Video } = ChatContentType;

/** Answers to a personal task can neither be deleted nor recalled: they wait for a like or a rejection. */
const isTaskAnswer = (chat: Chat) =>
  (chat.contentType === Image || chat.contentType === Video) && chat.content.personalTaskSubmit !== undefined;

/** Answers to a club's task or game can be deleted on this phone, but not recalled. */
const isClubAnswer = ({ contentType, content }: Chat) =>
  (contentType === Image && content.clubTaskSubmit !== undefined) ||
  (contentType === Video && (content.clubTaskSubmit ?? content.clubAdventureGameSubmit) !== undefined);

/** Returns the actions in the bubble beside a held message. */
export function messageActions(store: ChatStore, chat: Chat): ChatAction[] {
  const actions = chatBaseUtil.buildBaseChatActionList(store, chat);
  if (chat.contentType === Packet || isTaskAnswer(chat)) return actions;
  const sticker = stickerOf(chat);
  if (sticker) actions.push({ operationName: translate('storeEmoj'), operate: () => collect(sticker) });
  actions.push({
    operationName: translate('delete'),
    operate: () => chatBaseService.delete(store, chat).catch(() => {}), // if this fails, the message stays
  });
  const isOwn = isMe(chat.sender);
  if (isOwn && chat.status === ChatStatus.Success && chat.contentType !== Gift && !isClubAnswer(chat))
    actions.push({ operationName: translate('recall'), operate: () => recall(store, chat) });
  return actions;
}

function stickerOf({ contentType, content }: Chat): EmojItem | undefined {
  if (contentType !== Image || !content.fileId || !content.originUrl) return undefined;
  const content_type = content.fileType === FileType.Gif ? FileType.Gif : FileType.Image;
  return { file_id: content.fileId, content_type, file_url: content.originUrl };
}

/** Adds a sticker to the member's collection. If the collection is full, offers to make room. */
async function collect(sticker: EmojItem): Promise<void> {
  const isHere = pageInFront();
  const { selfEmoIconStore } = createStores();
  // If the collection can't be loaded, the service itself refuses a sticker that is one too many.
  await selfEmoIconStore.getSelfEmoIconList().catch(() => {});
  if (!selfEmoIconStore.checkEmojCountOver()) return void (await selfEmoIconStore.addEmoIcon(sticker));
  if (!isHere()) return ui.toast(translate('emoIconOver200'));
  const makesRoom = await askInChat(deletionDialog('emoIconOver200'));
  if (makesRoom && isHere()) ui.open('EmojManagerScreen', { editing: true });
}

async function recall(store: ChatStore, chat: Chat): Promise<void> {
  const confirmed = await askInChat({
    type: 4,
    content: translate('recallConfirm'),
    btnString: translate('recall'),
    cancelString: translate('cancel'),
  });
  if (!confirmed) return;
  if (createStores().appStore.isNetConnect) await chatBaseService.recall(store, chat);
  else ui.toast(translate('networkUnconnected'));
}

/** The height reserved for the bubble of message actions, in points. */
const bubbleHeight = 140;

type Held = [node: View, chat: Chat, actions: ChatAction[]];

const last = resetAtSignOut({ held: undefined as Held | undefined });

function place([node, { sender }, actions]: Held): void {
  measure(node, (x, y, width, height) => {
    const { isTop, positionStyle } = chatBaseUtil.calcChatActionWrap(sender, width, height, x, y);
    // Beside a message taller than the window, keep the bubble of actions on the screen.
    const top = Math.min(positionStyle.top, windowSize().height - bubbleHeight);
    createStores().renderStore.setChatActionWrapShow(true, actions, isTop, { ...positionStyle, top });
  });
}

/** Opens the bubble of actions beside the part of a message that was held. */
export function showActions(...held: Held): void {
  createStores().renderStore.setChatActionWrapShow(false);
  last.held = held;
  place(held);
}

/**
 * Moves the bubble of actions along when new messages push the held one up, and closes it when the held
 * message is recalled.
 */
export function followHeld({ gone }: ChatStore): void {
  const { renderStore } = createStores();
  if (!last.held || !renderStore.chatActionWrapShow?.flag) return;
  if (gone.has(last.held[1].id)) renderStore.setChatActionWrapShow(false);
  else place(last.held);
}
