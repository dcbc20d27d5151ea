import { rememberLogin } from '../../api/sameLogin';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { isTip } from '../../models/chat/countMessages';
import { ChatContentType, ChatStatus, ChatType, SocketStatus } from '../../models/chat/enums';
import { isDeleteWorldChat } from '../../models/chat/timeMarks';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { deleteMessageFiles } from '../file/deleteMessageFiles';
import { isMe } from '../user/isMe';
import { lateMessages } from './lateMessages';
import { updateContent } from './updateContent';

/**
 * Replaces reminders of a reservation that have changed: the new one has the id of the earlier one, and may
 * arrive together with it.
 */
async function replaceReminders(store: ChatStore, chats: Chat[]): Promise<void> {
  for (const chat of chats) {
    if (chat.contentType !== ChatContentType.System) continue;
    if (chat.content.type !== ChatSystemMsgType.PrivateLifestyleRemainOrder) continue;
    const data = chat.content.data as { is_update?: number; reserve_id: string; index: number };
    if (Number(data.is_update) !== Flag.yes) continue;
    const id = chatBuilder.genLifestyleChatId(data.reserve_id, data.index);
    const earlier = await chatDao.queryById(id, chat.owner);
    if (earlier) await updateContent(store, earlier, () => chat.content);
  }
}

/**
 * Among the messages that the service delivers are those that this phone sent. If their response was lost,
 * they are marked as sent now, and the balance is updated, as they may have cost diamonds.
 */
async function confirmSent(store: ChatStore, known: Chat[]): Promise<void> {
  const sent = known.length ? await chatDao.confirm(known) : [];
  if (sent.length) store.updateList(sent);
  if (sent.some(({ sender }) => isMe(sender))) createStores().selfStore.refresh();
}

/** Recalled messages no longer count as mentions. */
async function forgetMentions(store: ChatStore, former: Chat[]): Promise<void> {
  const { privateChatHistoryStore, clubChatStore } = createStores();
  const mentions = new Map<string, number>();
  for (const chat of former.filter(isTip)) mentions.set(chat.target, (mentions.get(chat.target) ?? 0) + 1);
  if (!mentions.size) return;
  if (store.chatType === ChatType.Club) await clubChatStore.batchRecallTipMsg(mentions);
  if (store.chatType === ChatType.Party)
    await privateChatHistoryStore.batchRecallTipMsg(ChatType.Party, mentions);
}

/**
 * Applies recalls, and deletes the files of the messages. Only the sender can recall a message, and only in
 * its own conversation. `mayBeEarly`: a recall may arrive before its message, and then waits for it.
 */
export async function applyRecalls(store: ChatStore, recalls: Chat[], mayBeEarly = false): Promise<void> {
  const { changed, former, unknown } = await chatDao.recall(recalls);
  const late = unknown.length && mayBeEarly ? lateMessages.wait(unknown) : undefined;
  const assertSameLogin = rememberLogin();
  if (changed.length) {
    store.updateList(changed);
    deleteMessageFiles(former);
    await forgetMentions(store, former);
  }
  if (!late) return;
  await late;
  assertSameLogin();
  await applyRecalls(store, unknown);
}

export const receiving = {
  /** Stores, shows and counts new messages, and applies recalls. Resolves with the new messages. */
  async onReceive(store: ChatStore, chats: Chat[], isBatch = false): Promise<Chat[]> {
    const recalls = chats.filter((chat) => chat.contentType === ChatContentType.Recall);
    const messages = chats.filter(
      (chat) => chat.contentType !== ChatContentType.Recall && chat.socketStatus !== SocketStatus.Delete,
    );
    const stored = await store.receive(messages);
    lateMessages.stored(stored);
    await replaceReminders(store, messages);
    const fresh = new Set(stored);
    await confirmSent(
      store,
      messages.filter((chat) => !fresh.has(chat)),
    );
    if (recalls.length) await applyRecalls(store, recalls, !isBatch);
    return stored;
  },

  /** Deletes world messages that the service has removed, and shows those that it has brought back. */
  async report(
    changes: { pos?: number; status: SocketStatus }[],
    owner: string,
    target: string,
    type: ChatType,
    store?: ChatStore,
  ): Promise<void> {
    for (const chat of await chatDao.batchSocketUpdate(changes, owner, target, type))
      if (isDeleteWorldChat(chat)) store?.delete(chat);
      else store?.updateList([chat]);
  },

  /** Adds a system message right after the message that it explains. */
  async addNotice(
    store: ChatStore,
    { target, type, createTime }: Pick<Chat, 'target' | 'type' | 'createTime'>,
    kind: ChatSystemMsgType,
  ): Promise<void> {
    const content = { type: kind };
    const notice = chatBuilder.buildSystem(target, type, 'system', content, createTime, ChatStatus.Success);
    await receiving.onReceive(store, [notice]);
  },
};
