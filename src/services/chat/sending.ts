import { config } from '../../core/config';
import { FileType, Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { ofMember } from '../../core/memory';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { ui } from '../../core/ui';
import { chatDao } from '../../db/chatDao';
import { translate } from '../../i18n/translate';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import type { GiftContent, PacketContent, TextContent } from '../../models/chat/content';
import { ChatContentType, ChatStatus, ChatType } from '../../models/chat/enums';
import type { ClubTaskSubmit } from '../../models/club/ClubTask';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { getChatStore } from '../../stores/chat/getChatStore';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { sendClubMsg, type Way } from '../socket/socketEmit';
import { checkFriend } from '../user/friendList';
import { isMe } from '../user/isMe';
import { deliver } from './deliver';
import { film, type LocalFilm, picture, recordedVoice } from './mediaContent';
import { prepareMedia } from './prepareMedia';
import { receiving, takeBack } from './receiving';
import { Turns } from './Turns';

type Content = ChatOf<ChatContentType>['content'];
type Media = ChatOf<ChatContentType.Image | ChatContentType.Video>;

const { Loading, Success } = ChatStatus;

/** Files take their time: they are copied and uploaded side by side, and their messages keep the order all the same. */
const copying = new Turns();
const uploading = new Turns();

/** What is being sent. It may wait for the line: what the member deletes meanwhile stays here. */
const leaving = ofMember(new Set<Chat>());

export function withdraw(isGone: (chat: Chat) => boolean): void {
  for (const chat of leaving) if (isGone(chat)) leaving.delete(chat);
}

const isLeaving = (id: string) => [...leaving].some((chat) => chat.id === id);

/**
 * What went out without an answer is said again for a few minutes. Nobody expects it any more if it went out before this
 * time: it has failed, and the member decides.
 */
export const givenUpBefore = (): number => Date.now() - 10 * config.socket.overtime;

/** `since` is when it went out first, if an earlier run of the app has sent it. */
function wayOf(chat: Chat, since?: number): Way {
  let outSince = since;
  return {
    isWanted: () => leaving.has(chat) && (outSince === undefined || outSince >= givenUpBefore()),
    wasOut: since !== undefined,
    noteOut() {
      outSince = Date.now();
      return chatDao.goesOut(chat.id, chat.owner, outSince);
    },
  };
}

async function start<Kind extends Content>(
  store: ChatStore,
  build: (...message: [string, ChatType, string, Kind, number, ChatStatus]) => Chat,
  make: () => Kind | Promise<Kind>,
  target = store.getInfo()?.target,
): Promise<boolean> {
  if (!target) return false;
  tellUnjudgedTask(store);
  const self = store.userInfo!.id;
  const made = make();
  const content = made instanceof Promise ? await copying.take(made) : made; // texts keep the order in which they are sent
  if (store.userInfo?.id !== self) return false; // meanwhile, somebody else has signed in
  const chat = build(target, store.chatType, self, content, TimeUtils.now(), Loading);
  try {
    await store.send(chat);
  } catch {
    return false;
  }
  bring(store, chat, false).catch(() => {}); // the message shows that it failed
  return true;
}

/** A task answer that nobody has judged yet ends with the friendship: the chat says so. */
function tellUnjudgedTask(store: ChatStore): void {
  const open = store.getInfo();
  if (open?.type !== ChatType.Private || checkFriend(open.target)) return;
  const last = createStores().privateChatHistoryStore.getHistoryByTarget(open.target, open.type)?.lastChat;
  if (!last || !isMedia(last)) return;
  const task = last.content.personalTaskSubmit;
  if (task && task.isLike === Flag.no && task.isReject === Flag.no)
    eventConfig.emitNotFriendAndLastTaskMsgEvent(last.target);
}

const isMedia = (chat: Chat): chat is Media =>
  chat.contentType === ChatContentType.Image || chat.contentType === ChatContentType.Video;

/** Brings a stored message to the others, and marks it with what has become of it. */
async function bring(store: ChatStore, chat: Chat, isResend: boolean, since?: number): Promise<void> {
  leaving.add(chat);
  try {
    const preparing = prepareMedia(store, chat);
    const ready = await (chat.contentType === ChatContentType.Image ? uploading.take(preparing) : preparing);
    if (!ready) await fail(store, chat);
    else if (isMedia(ready) && ready.type === ChatType.Club && ready.content.clubTaskSubmit?.task)
      await bringTaskAnswer(store, ready);
    else {
      const { accepted, socketPos, notice, isLost } = await deliver(ready, wayOf(chat, since));
      if (isLost && !leaving.has(chat)) return; // it was deleted, or waits until its member is back
      if (accepted) await succeed(store, { ...ready, socketPos }, isResend);
      else await fail(store, ready);
      if (notice) await receiving.addNotice(store, ready, notice);
    }
  } finally {
    leaving.delete(chat);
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

/** The backend has the answer already; club members only hear of it. */
async function bringTaskAnswer(store: ChatStore, chat: Media): Promise<void> {
  store.update(await chatDao.update(chat.id, chat.owner, { status: Success }));
  createStores().clubChatStore.setOffClubTask(false, chat.content.clubTaskSubmit!.task!.id);
  sendClubMsg(chat).catch(() => {});
}

/**
 * Asks the service to take a message back; only its consent changes what is stored. Noted before: without an answer, it
 * is asked again with the next connection. Answers whether it has said anything.
 */
async function askBack(store: ChatStore, chat: Chat): Promise<boolean> {
  const { target, type, id, owner } = chat;
  const self = store.userInfo!.id;
  const recall = chatBuilder.recall(target, type, self, {}, TimeUtils.now(), ChatStatus.recalling, id);
  leaving.add(recall);
  try {
    store.update({ ...chat, status: ChatStatus.recalling });
    await chatDao.asksBack(id, owner, Date.now());
    const { accepted, notice, isLost } = await deliver(recall);
    if (accepted) await takeBack(store, [recall]);
    else store.update(await (isLost ? chatDao.queryById(id, owner) : chatDao.asksBack(id, owner)));
    if (notice) await receiving.addNotice(store, recall, notice);
    if (isLost) askLater();
    return !isLost;
  } finally {
    leaving.delete(recall);
  }
}

/** A line that holds may have swallowed one answer: no next connection is near. */
async function askLater(): Promise<void> {
  await sleep(config.socket.overtime);
  if (createStores().appStore.isSocketConnect) await sending.sayAgain().catch(() => {}); // the next connection does
}

/**
 * To the conversation that is open now. A screen whose files take time names its own as the `target`: its member may
 * have moved on to another one.
 */
export const sending = {
  /** False: this phone couldn't keep it, and nobody has it but the member. */
  sendText: async (store: ChatStore, content: TextContent | undefined): Promise<boolean> =>
    !content?.text || start(store, chatBuilder.buildText, () => content),

  /** `recording` is a local file, `seconds` its length. */
  async sendAudio(store: ChatStore, recording: string, seconds: number, target?: string): Promise<void> {
    await start(store, chatBuilder.buildAudio, () => recordedVoice(recording, seconds), target);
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
    await start(store, chatBuilder.buildImage, () => picture(source, more), target);
  },

  async sendVideo(store: ChatStore, video: LocalFilm, target?: string): Promise<void> {
    await start(store, chatBuilder.buildVideo, () => film(video), target);
  },

  /** Sends a failed message again, under the same id: whoever has it already won't see it twice. */
  async resend(store: ChatStore, chat: Chat): Promise<void> {
    const stored = await chatDao.retry(chat.id, chat.owner);
    if (!stored) return;
    store.update(stored);
    await bring(store, stored, true).catch(() => {}); // the message shows that it failed
  },

  async recall(store: ChatStore, chat: Chat): Promise<void> {
    const isAnswered = await askBack(store, chat);
    // The others may still read the message. Its owner may have left the phone by now.
    if (!isAnswered && isMe(chat.sender)) ui.toast(translate('yourNetworkIsNotStable'));
  },

  /** With each connection: what went out and was never answered, because the app ended, its member left or the line broke. */
  async sayAgain(): Promise<void> {
    const self = createStores().selfStore.userInfo?.id;
    if (!self) return;
    for (const { chat, isRecall, since } of await chatDao.unanswered(self)) {
      const store = getChatStore(chat.type);
      if (!store || isLeaving(chat.id)) continue;
      const saying = isRecall ? askBack(store, chat) : bring(store, chat, false, since);
      saying.catch(() => {}); // the next connection does
    }
  },

  /** Gifts and packets were given over the backend; here they are only kept and shown. */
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
