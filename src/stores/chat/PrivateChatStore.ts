import { changeGift } from '../../db/changeGift';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { ChatContentType, ChatGiftStatus, ChatStatus, ChatType } from '../../models/chat/enums';
import { GiftBoxLevel } from '../../models/gift';
import type { Transaction } from '../../platform/database/types';
import { ListedChatStore } from './ListedChatStore';

const statusByNotice: Partial<Record<ChatSystemMsgType, ChatGiftStatus>> = {
  [ChatSystemMsgType.PrivateOhterOpenGift]: ChatGiftStatus.Unwrapped,
  [ChatSystemMsgType.PrivateOtherGiftExpire]: ChatGiftStatus.Expired,
};

/** The gift that a notice is about, and its new status. */
function giftNews(chat: Chat) {
  if (chat.contentType !== ChatContentType.System) return [];
  const { owner, target, content } = chat;
  const status = statusByNotice[content.type];
  const id = chatBuilder.genGiftChatId(owner, target, content.data?.gift_record_id);
  return status ? [{ id, owner, target, status }] : [];
}

/** Builds the message with the unopened gift, if `chat` is a reminder to open it. */
function remindedGift(chat: Chat): Chat | undefined {
  if (chat.contentType !== ChatContentType.System) return undefined;
  const { target, createTime, content } = chat;
  const { gift_record_id: recordId, gift_level: boxType = GiftBoxLevel.Red } = content.data ?? {};
  if (content.type !== ChatSystemMsgType.PrivateOtherGiftWillExpire || !recordId) return undefined;
  const gift = { recordId, boxType, status: ChatGiftStatus.Wrapped };
  return chatBuilder.buildGift(target, ChatType.Private, target, gift, createTime, ChatStatus.Success);
}

export class PrivateChatStore extends ListedChatStore {
  constructor() {
    super(ChatType.Private);
  }

  /**
   * Adds a gift's own message before a reminder to open the gift: the message may have come to another phone,
   * or been deleted on this one. If it is still stored, it stays as it is.
   */
  protected override async prepareHandle(chats: Chat[]): Promise<Chat[]> {
    const gifts = chats.flatMap((chat) => remindedGift(chat) ?? []);
    if (!gifts.length) return chats;
    await chatDao.forgetDeletion(gifts);
    return chats.flatMap((chat) => [remindedGift(chat) ?? [], chat].flat());
  }

  protected override async countHandle(sql: Transaction, chats: Chat[], isInOrder: boolean): Promise<void> {
    await super.countHandle(sql, chats, isInOrder);
    await this.batchHandleSystemMsgAboutGift(sql, chats);
  }

  /** Updates gifts on the screen that were opened or have expired. */
  protected override async receiveHandle(chats: Chat[]): Promise<void> {
    const news = chats.flatMap(giftNews).filter(({ target }) => target === this.message?.target);
    const gifts = await Promise.all(news.map(({ id, owner }) => chatDao.queryById(id, owner)));
    if (gifts.length) this.updateList(gifts.filter((gift) => gift !== undefined));
  }

  protected override clearHandle(target: string | undefined): void {
    const self = this.userInfo?.id;
    if (target && self) chatDao.resetVideoCallTip(self, target, ChatType.Private).catch(() => {});
    super.clearHandle(target);
  }

  /**
   * Stores the new status of gifts in the same transaction as the notices that tell it: a notice that is
   * stored already isn't processed again when the service repeats it.
   */
  private async batchHandleSystemMsgAboutGift(sql: Transaction, chats: Chat[]): Promise<void> {
    for (const { status, ...gift } of chats.flatMap(giftNews)) await changeGift(sql, gift, status);
  }
}
