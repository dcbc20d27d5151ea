import { FileType, Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { ofMember } from '../../core/memory';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { chatDao } from '../../db/chatDao';
import { translate } from '../../i18n/translate';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { chatBuilder } from '../../models/chat/chatBuilder';
import type { GiftContent, PacketContent, TextContent } from '../../models/chat/content';
import { ChatContentType, ChatStatus, ChatType, SocketStatus } from '../../models/chat/enums';
import type { ClubTaskSubmit } from '../../models/club/ClubTask';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { isTip } from '../../stores/chat/countMessages';
import { checkFriend } from '../../utils/friendList';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { sendClubMsg } from '../socket/socketEmit';
import { deliver } from './deliver';
import { uncountGift } from './gifts';
import { keepContent } from './keepContent';
import { lateMessages } from './lateMessages';
import { film, type LocalFilm, picture, recordedVoice } from './mediaContent';
import { prepareMedia } from './prepareMedia';
import { Turns } from './Turns';

type Content = ChatOf<ChatContentType>['content'];

/** Files take their time: they are copied and uploaded side by side, and their messages keep the order all the same. */
const copying = new Turns();
const uploading = new Turns();

/** What is being sent. It may wait for the line: what the member deletes meanwhile stays here. */
const leaving = ofMember(new Set<Chat>());

function withdraw(isGone: (chat: Chat) => boolean): void {
  for (const chat of leaving) if (isGone(chat)) leaving.delete(chat);
}

/**
 * The one way into and out of conversations. A message is stored, shown, sent, and then marked with what the
 * service said; a received one is stored before anybody sees it.
 */
export const chatBaseService = {
  /** What was being sent when the app stopped has failed: the member decides whether to send it again. */
  init: () => chatDao.updateChatLoading2Fail(),

  startChat: (store: ChatStore, target: string, pageSize = 20) => store.init(target, pageSize),
  endChat: (store: ChatStore, openingId: string) => store.clear(openingId),

  /** The next older page. */
  async fetch(store: ChatStore, limit = 20): Promise<void> {
    const open = store.getInfo();
    if (!open) return;
    store.append(open.id, await store.olderPage(open, limit));
  },

  // ── Sending ───────────────────────────────────────────────────────────────────────────────────────────────
  // To the conversation that is open now. A screen whose files take time names its own as the `target`: its member
  // may have moved on to another one.

  /** False: this phone couldn't keep it, and nobody has it but the member. */
  sendText: async (store: ChatStore, content: TextContent | undefined): Promise<boolean> =>
    !content?.text || chatBaseService.start(store, chatBuilder.buildText, () => content),

  /** `recording` is a local file, `seconds` its length. */
  async sendAudio(store: ChatStore, recording: string, seconds: number, target?: string): Promise<void> {
    await this.start(store, chatBuilder.buildAudio, () => recordedVoice(recording, seconds), target);
  },

  /** `source` is a local file, or the address of a sticker. */
  async sendImage(
    store: ChatStore,
    source: string,
    clubTaskSubmit?: ClubTaskSubmit,
    fileType = FileType.Image,
    fileId?: string,
    target?: string,
  ): Promise<void> {
    const more = { clubTaskSubmit, fileType, fileId };
    await this.start(store, chatBuilder.buildImage, () => picture(source, more), target);
  },

  async sendVideo(store: ChatStore, video: LocalFilm, target?: string): Promise<void> {
    await this.start(store, chatBuilder.buildVideo, () => film(video), target);
  },

  async start<Kind extends Content>(
    store: ChatStore,
    build: (...message: [string, ChatType, string, Kind, number, ChatStatus]) => Chat,
    make: () => Kind | Promise<Kind>,
    target = store.getInfo()?.target,
  ): Promise<boolean> {
    if (!target) return false;
    this.checkFirend(store);
    const self = store.userInfo!.id;
    const made = make();
    const content = made instanceof Promise ? await copying.take(made) : made; // texts keep the order in which they are sent
    const chat = build(target, store.chatType, self, content, TimeUtils.now(), ChatStatus.Loading);
    try {
      await store.send(chat);
    } catch {
      return false;
    }
    this.sendSocket(store, chat, false).catch(() => {}); // the message shows that it failed
    return true;
  },

  /** Sends a failed message again, under the same id: whoever has it already won't see it twice. */
  async resend(store: ChatStore, chat: Chat): Promise<void> {
    const stored = await chatDao.update(chat.id, chat.owner, { status: ChatStatus.Loading });
    if (!stored) return;
    store.update(stored);
    await this.sendSocket(store, stored, true);
  },

  /** Asks the service to take a message back; only its consent changes the message. */
  async recall(store: ChatStore, chat: Chat): Promise<void> {
    const recall = chatBuilder.recall(
      chat.target,
      chat.type,
      store.userInfo!.id,
      {},
      TimeUtils.now(),
      ChatStatus.recalling,
      chat.id,
    );
    const { accepted, notice, isLost } = await deliver(recall);
    if (accepted) store.updateList((await chatDao.recall([recall])).changed);
    else if (notice) await this.addNotice(store, recall, notice);
    else if (isLost) ui.toast(translate('yourNetworkIsNotStable')); // the others still read the message
  },

  async sendSocket(store: ChatStore, chat: Chat, isResend: boolean): Promise<void> {
    leaving.add(chat);
    await this.prepareAndDeliver(store, chat, isResend).finally(() => leaving.delete(chat));
  },

  async prepareAndDeliver(store: ChatStore, chat: Chat, isResend: boolean): Promise<void> {
    const preparing = prepareMedia(store, chat);
    const ready = await (chat.contentType === ChatContentType.Image ? uploading.take(preparing) : preparing);
    if (!ready) return this.fail(store, chat);
    if (answersClubTask(ready)) return this.sendClubTaskAnswer(store, ready);

    const { accepted, socketPos, notice } = await deliver(ready, () => leaving.has(chat));
    if (accepted) return this.handleSendSuccess(store, { ...ready, socketPos }, isResend);
    await this.fail(store, ready);
    if (notice) await this.addNotice(store, ready, notice);
  },

  async fail(store: ChatStore, { id, owner }: Chat): Promise<void> {
    store.update(await chatDao.fail(id, owner));
  },

  async handleSendSuccess(store: ChatStore, chat: Chat, isResend: boolean): Promise<void> {
    const { id, owner, socketPos } = chat;
    const status = ChatStatus.Success;
    if (!isResend) {
      store.update(await chatDao.update(id, owner, { status, socketPos: socketPos ?? null }));
      return;
    }
    const sent = await chatDao.reinsert({ ...chat, status });
    if (sent) store.mvToStart(sent);
  },

  /** A line of the system's own, right after the message that it explains. */
  async addNotice(
    store: ChatStore,
    { target, type, createTime }: Pick<Chat, 'target' | 'type' | 'createTime'>,
    kind: ChatSystemMsgType,
  ): Promise<void> {
    const content = { type: kind };
    const notice = chatBuilder.buildSystem(target, type, 'system', content, createTime, ChatStatus.Success);
    await this.onReceive(store, [notice]);
  },

  /** The backend has the answer already; club members only hear of it. */
  async sendClubTaskAnswer(store: ChatStore, chat: ChatOf<ChatContentType.Image | ChatContentType.Video>) {
    store.update(await chatDao.update(chat.id, chat.owner, { status: ChatStatus.Success }));
    createStores().clubChatStore.setOffClubTask(false, chat.content.clubTaskSubmit!.task!.id);
    sendClubMsg(chat).catch(() => {});
  },

  /** A task answer that nobody has judged yet ends with the friendship: the chat says so. */
  checkFirend(store: ChatStore): void {
    const open = store.getInfo();
    if (open?.type !== ChatType.Private || checkFriend(open.target)) return;
    const last = createStores().privateChatHistoryStore.getHistoryByTarget(open.target, open.type)?.lastChat;
    if (last?.contentType !== ChatContentType.Image && last?.contentType !== ChatContentType.Video) return;
    const task = last.content.personalTaskSubmit;
    if (task && task.isLike === Flag.no && task.isReject === Flag.no)
      eventConfig.emitNotFriendAndLastTaskMsgEvent(last.target);
  },

  /** Gifts and packets were given over the backend; here they are only kept and shown. */
  async sendGift(store: ChatStore, content: GiftContent, target = store.getInfo()?.target): Promise<void> {
    this.checkFirend(store);
    const self = store.userInfo!.id;
    const chat = chatBuilder.buildGift(
      target!,
      store.chatType,
      self,
      content,
      undefined,
      ChatStatus.Success,
      chatBuilder.genGiftChatId(self, target!, content.recordId),
    );
    await this.onReceive(store, [chat]);
  },

  async sendPacket(store: ChatStore, content: PacketContent, messageNo: string, target: string) {
    const self = store.userInfo!.id;
    const status = ChatStatus.Success;
    await this.onReceive(store, [
      chatBuilder.buildPacket(target, store.chatType, self, content, undefined, status, messageNo),
    ]);
  },

  // ── Receiving ─────────────────────────────────────────────────────────────────────────────────────────────

  /** Stores what is new, shows and counts it, applies recalls. Resolves with what was new. */
  async onReceive(store: ChatStore, chats: Chat[], isBatch = false): Promise<Chat[]> {
    await this.checkBeforeReceive(store, chats);
    const recalls = chats.filter((chat) => chat.contentType === ChatContentType.Recall);
    const messages = chats.filter(
      (chat) => chat.contentType !== ChatContentType.Recall && chat.socketStatus !== SocketStatus.Delete,
    );
    const stored = messages.length ? await store.receive(messages) : [];
    lateMessages.stored(stored);
    await this.confirmOwn(store, messages);
    if (recalls.length) await this.onReceiveRecall(store, recalls, isBatch);
    return stored;
  },

  /** The service gives back what the member wrote, and nobody had answered for: it is paid, and asks for nothing more. */
  async confirmOwn(store: ChatStore, chats: Chat[]): Promise<void> {
    const own = chats.filter(({ sender }) => sender === store.userInfo?.id);
    const sent = own.length ? await chatDao.confirm(own) : [];
    if (!sent.length) return;
    store.updateList(sent);
    createStores().selfStore.takeBalance();
  },

  /** A changed order reminder replaces the earlier one under the same id. */
  async checkBeforeReceive(store: ChatStore, chats: Chat[]): Promise<void> {
    for (const chat of chats) {
      if (chat.contentType !== ChatContentType.System) continue;
      if (chat.content.type !== ChatSystemMsgType.PrivateLifestyleRemainOrder) continue;
      const data = chat.content.data as { is_update?: number; reserve_id: string; index: number };
      if (Number(data.is_update) !== Flag.yes) continue;
      const id = chatBuilder.genLifestyleChatId(data.reserve_id, data.index);
      const earlier = await chatDao.queryById(id, chat.owner);
      if (earlier) await this.updateChat(store, earlier, () => chat.content);
    }
  },

  /** Only the sender of a message can take it back, and only in its own conversation. */
  async onReceiveRecall(store: ChatStore, recalls: Chat[], isBatch = false): Promise<void> {
    const { changed, unknown } = await chatDao.recall(recalls);
    const late = unknown.length && !isBatch ? lateMessages.wait(unknown) : undefined;
    if (changed.length) {
      store.updateList(changed);
      await this.forgetMentions(store, changed);
    }
    if (late) await late.then(() => this.onReceiveRecall(store, unknown, true));
  },

  async forgetMentions(store: ChatStore, changed: Chat[]): Promise<void> {
    const { privateChatHistoryStore, clubChatStore } = createStores();
    const mentions = new Map<string, number>();
    for (const chat of changed) {
      // The record keeps its former content: what mentioned the member does so no longer.
      const former = { ...chat, contentType: ChatContentType.Text } as Chat;
      if (isTip(former)) mentions.set(chat.target, (mentions.get(chat.target) ?? 0) + 1);
    }
    if (!mentions.size) return;
    if (store.chatType === ChatType.Club) await clubChatStore.batchRecallTipMsg(mentions);
    if (store.chatType === ChatType.Party)
      await privateChatHistoryStore.batchRecallTipMsg(ChatType.Party, mentions);
  },

  /** The service removed world messages, or brought them back. */
  async report(
    changes: { pos?: number; status: SocketStatus }[],
    owner: string,
    target: string,
    type: ChatType,
    store?: ChatStore,
  ): Promise<void> {
    const self = createStores().selfStore.userInfo?.id;
    for (const chat of await chatDao.batchSocketUpdate(changes, owner, target, type)) {
      const gone =
        chat.socketStatus === SocketStatus.Delete &&
        chat.contentType !== ChatContentType.Packet &&
        chat.sender !== self;
      if (gone) store?.delete(chat);
      else store?.updateList([chat]);
    }
  },

  // ── Changing and deleting ─────────────────────────────────────────────────────────────────────────────────

  /** Keeps the content of a message, or what `change` makes of it. */
  async updateChat<Message extends Chat>(
    store: ChatStore,
    chat: Message,
    change: (content: Message['content']) => Partial<Message['content']> = () => chat.content,
  ): Promise<void> {
    await keepContent(store, chat, change);
  },

  async delete(store: ChatStore, chat: Chat): Promise<void> {
    withdraw(({ id }) => id === chat.id);
    await chatDao.delete(chat.id, chat.owner, uncountGift);
    store.delete(chat);
  },

  async removeChat(type: ChatType, target: string): Promise<void> {
    const { privateChatStore, clubChatStore, partyChatStore } = createStores();
    const store = [privateChatStore, clubChatStore, partyChatStore].find(({ chatType }) => chatType === type);
    if (!store) throw new Error('not support chatType');
    withdraw((chat) => chat.type === type && chat.target === target);
    await store.remove(target);
  },

  async getImageAndVideoChatList(store: ChatStore, position: number, limit: number) {
    const open = store.getInfo();
    if (!open) return { list: [], total: 0 };
    return chatDao.queryPageByImageAndVideo(open.owner, open.target, open.type, position, limit);
  },
};

function answersClubTask(chat: Chat): chat is ChatOf<ChatContentType.Image | ChatContentType.Video> {
  const media = chat.contentType === ChatContentType.Image || chat.contentType === ChatContentType.Video;
  return media && chat.type === ChatType.Club && chat.content.clubTaskSubmit?.task !== undefined;
}
