import { config } from '../../core/config';
import { FileType, Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { ownId } from '../../core/session';
import { sleep } from '../../core/sleep';
import { ui } from '../../core/ui';
import { chatDao } from '../../db/chatDao';
import { translate } from '../../i18n/translate';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import type { GiftContent, PacketContent, TextContent } from '../../models/chat/content';
import { ChatContentType, ChatStatus, ChatType } from '../../models/chat/enums';
import { isMedia, type Media } from '../../models/chat/kinds';
import type { ClubTaskSubmit } from '../../models/club/ClubTask';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { type MessageOptions, sendClubMsg } from '../socket/socketEmit';
import { isStranger } from '../user/friendList';
import { isMe } from '../user/isMe';
import { deliver } from './deliver';
import { getChatStore } from './getChatStore';
import { film, type LocalFilm, picture, recordedVoice } from './mediaContent';
import { OrderedPromises } from './OrderedPromises';
import { prepareMedia } from './prepareMedia';
import { applyRecalls, receiving } from './receiving';

type Content = ChatOf<ChatContentType>['content'];

const { Loading, Success } = ChatStatus;

/** Files are copied and uploaded side by side; their messages keep their order all the same. */
const copying = new OrderedPromises();
const uploading = new OrderedPromises();

/** Messages that are being sent or wait for a connection. A message removed from the set isn't emitted. */
const outgoing = resetAtSignOut(new Set<Chat>());

export function stopSending(isGone: (chat: Chat) => boolean): void {
  for (const chat of outgoing) if (isGone(chat)) outgoing.delete(chat);
}

const isOutgoing = (id: string) => [...outgoing].some((chat) => chat.id === id);

/**
 * A message that the service hasn't confirmed is sent again for a few minutes. One that was first emitted
 * before this time counts as failed: the member decides whether to send it again.
 */
export const givenUpBefore = (): number => Date.now() - 10 * config.socket.overtime;

/** `since`: when an earlier run of the app first emitted the message, if it did. */
function optionsOf(chat: Chat, since?: number): MessageOptions {
  let firstEmitted = since;
  return {
    isWanted: () => outgoing.has(chat) && (firstEmitted === undefined || firstEmitted >= givenUpBefore()),
    wasEmitted: since !== undefined,
    noteEmission() {
      firstEmitted = Date.now();
      return chatDao.storeSendTime(chat.id, chat.owner, firstEmitted);
    },
  };
}

async function sendNew<Kind extends Content>(
  store: ChatStore,
  build: (...message: [string, ChatType, string, Kind, number, ChatStatus]) => Chat,
  make: () => Kind | Promise<Kind>,
  target = store.getInfo()?.target,
): Promise<boolean> {
  if (!target) return false;
  tellUnjudgedTask(store);
  const self = store.userInfo!.id;
  const made = make();
  const content = made instanceof Promise ? await copying.add(made) : made; // a text has no files to copy
  if (store.userInfo?.id !== self) return false; // meanwhile, somebody else has signed in
  const chat = build(target, store.chatType, self, content, TimeUtils.now(), Loading);
  try {
    await store.send(chat);
  } catch {
    return false;
  }
  transmit(store, chat, false).catch(() => {}); // the message shows that it failed
  return true;
}

/**
 * The service refuses messages to strangers. If the last message is a stranger's answer to the member's task,
 * which she hasn't judged yet, the chat's page asks her to like it first.
 */
function tellUnjudgedTask(store: ChatStore): void {
  const open = store.getInfo();
  if (open?.type !== ChatType.Private || !isStranger(open.target)) return;
  const last = createStores().privateChatHistoryStore.getHistoryByTarget(open.target, open.type)?.lastChat;
  if (!last || !isMedia(last)) return;
  const task = last.content.personalTaskSubmit;
  if (task && task.isLike === Flag.no && task.isReject === Flag.no)
    eventConfig.emitNotFriendAndLastTaskMsgEvent(last.target);
}

/** Uploads and emits a stored message, and marks it as sent or failed. */
async function transmit(store: ChatStore, chat: Chat, isResend: boolean, since?: number): Promise<void> {
  outgoing.add(chat);
  try {
    const preparing = prepareMedia(store, chat);
    const ready = await (chat.contentType === ChatContentType.Image ? uploading.add(preparing) : preparing);
    if (!ready) await fail(store, chat);
    else if (isMedia(ready) && ready.type === ChatType.Club && ready.content.clubTaskSubmit?.task)
      await announceTaskAnswer(store, ready);
    else {
      const { accepted, socketPos, notice, isLost } = await deliver(ready, optionsOf(chat, since));
      if (isLost && !outgoing.has(chat)) return; // message deleted, or waiting for its sender's next sign-in
      if (accepted) await succeed(store, { ...ready, socketPos }, isResend);
      else await fail(store, ready);
      if (notice) await receiving.addNotice(store, ready, notice);
    }
  } finally {
    outgoing.delete(chat);
  }
}

async function fail(store: ChatStore, { id, owner }: Chat): Promise<void> {
  store.update(await chatDao.fail(id, owner));
}

async function succeed(store: ChatStore, chat: Chat, isResend: boolean): Promise<void> {
  const { id, owner, socketPos } = chat;
  const status = Success;
  if (!isResend) {
    const values = { status, socketPos: socketPos ?? null, unanswered: null };
    store.update(await chatDao.update(id, owner, values));
    return;
  }
  const sent = await chatDao.reinsert({ ...chat, status });
  if (sent) store.mvToStart(sent);
}

/** The upload has submitted the answer to the task; the socket message only informs the club's members. */
async function announceTaskAnswer(store: ChatStore, chat: Media): Promise<void> {
  store.update(await chatDao.update(chat.id, chat.owner, { status: Success }));
  createStores().clubChatStore.setOffClubTask(false, chat.content.clubTaskSubmit!.task!.id);
  sendClubMsg(chat).catch(() => {});
}

/**
 * Asks the service to recall a message, which changes only when the service agrees. The request is stored
 * first: without a response, it is repeated with the next connection. Resolves with whether there was a
 * response.
 */
async function requestRecall(store: ChatStore, chat: Chat): Promise<boolean> {
  const { target, type, id, owner } = chat;
  const self = store.userInfo!.id;
  const recall = chatBuilder.recall(target, type, self, {}, TimeUtils.now(), ChatStatus.recalling, id);
  outgoing.add(recall);
  try {
    store.update({ ...chat, status: ChatStatus.recalling });
    await chatDao.setRecalling(id, owner, Date.now());
    const { accepted, notice, isLost } = await deliver(recall);
    if (accepted) await applyRecalls(store, [recall]);
    else store.update(await (isLost ? chatDao.queryById(id, owner) : chatDao.setRecalling(id, owner)));
    if (notice) await receiving.addNotice(store, recall, notice);
    if (isLost) resendLater();
    return !isLost;
  } finally {
    outgoing.delete(recall);
  }
}

/** Later resends what the service hasn't confirmed: responses may get lost although the connection is up. */
async function resendLater(): Promise<void> {
  await sleep(config.socket.overtime);
  if (createStores().appStore.isSocketConnect) await sending.resendUnanswered().catch(() => {});
}

/**
 * Messages go to the open conversation. A screen whose files take time passes its own conversation as
 * `target`: the member may have opened another one meanwhile.
 */
export const sending = {
  /** Resolves with false when the text couldn't be stored, and so isn't sent: the caller must keep it. */
  sendText: async (store: ChatStore, content: TextContent | undefined): Promise<boolean> =>
    !content?.text || sendNew(store, chatBuilder.buildText, () => content),

  /** `recording` is a local file, `seconds` its length. */
  async sendAudio(store: ChatStore, recording: string, seconds: number, target?: string): Promise<void> {
    await sendNew(store, chatBuilder.buildAudio, () => recordedVoice(recording, seconds), target);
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
    await sendNew(store, chatBuilder.buildImage, () => picture(source, more), target);
  },

  async sendVideo(store: ChatStore, video: LocalFilm, target?: string): Promise<void> {
    await sendNew(store, chatBuilder.buildVideo, () => film(video), target);
  },

  /** Sends a failed message again, under the same id: whoever has it already won't see it twice. */
  async resend(store: ChatStore, chat: Chat): Promise<void> {
    const stored = await chatDao.retry(chat.id, chat.owner);
    if (!stored) return;
    store.update(stored);
    await transmit(store, stored, true).catch(() => {}); // the message shows that it failed
  },

  async recall(store: ChatStore, chat: Chat): Promise<void> {
    const hasResponse = await requestRecall(store, chat);
    // The member must know that others may still read the message, unless she has signed out meanwhile.
    if (!hasResponse && isMe(chat.sender)) ui.toast(translate('yourNetworkIsNotStable'));
  },

  /**
   * Runs with each connection. Resends messages that the service hasn't confirmed, because the app ended, the
   * member signed out or the connection broke.
   */
  async resendUnanswered(): Promise<void> {
    const self = ownId();
    if (!self) return;
    for (const { chat, isRecall, since } of await chatDao.unanswered(self)) {
      const store = getChatStore(chat.type);
      if (!store || isOutgoing(chat.id)) continue;
      const attempt = isRecall ? requestRecall(store, chat) : transmit(store, chat, false, since);
      attempt.catch(() => {}); // the next connection brings another attempt
    }
  },

  /** A request to the backend has sent the gift or packet already; here it is only stored and shown. */
  async sendGift(store: ChatStore, content: GiftContent, target = store.getInfo()?.target): Promise<void> {
    tellUnjudgedTask(store);
    const self = store.userInfo!.id;
    const gift = chatBuilder.buildGift(target!, store.chatType, self, content, undefined, Success);
    await receiving.onReceive(store, [gift]);
  },

  async sendPacket(store: ChatStore, content: PacketContent, messageNo: string, target: string) {
    const self = store.userInfo!.id;
    const packet = chatBuilder.buildPacket(
      target,
      store.chatType,
      self,
      content,
      undefined,
      Success,
      messageNo,
    );
    await receiving.onReceive(store, [packet]);
  },
};
