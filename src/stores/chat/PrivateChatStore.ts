import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { ChatContentType, ChatGiftStatus, ChatType } from '../../models/chat/enums';
import type { Transaction } from '../../platform/database/types';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { ChatStore } from './ChatStore';

const history = () => createStores().privateChatHistoryStore;

/** What a notice says has become of a gift. */
const giftNotices: Partial<Record<ChatSystemMsgType, ChatGiftStatus>> = {
  [ChatSystemMsgType.PrivateOhterOpenGift]: ChatGiftStatus.Unwrapped,
  [ChatSystemMsgType.PrivateOtherGiftExpire]: ChatGiftStatus.Expired,
};

export class PrivateChatStore extends ChatStore {
  constructor() {
    super(ChatType.Private);
  }

  protected override unReadOf(target: string): number {
    return history().getUnReadNumByTarget(target, ChatType.Private);
  }

  protected override markRead(target: string): void {
    history()
      .reset(target, ChatType.Private)
      .catch(() => {}); // the next opening does it
  }

  protected override countHandle(sql: Transaction, chats: Chat[]): Promise<void> {
    return history().count(sql, chats, this.message?.target);
  }

  protected override listHandle(): void {
    history()
      .reload()
      .catch(() => {}); // the next change reloads again
  }

  protected override receiveHandle(chats: Chat[]): Promise<void> {
    return this.batchHandleSystemMsgAboutGift(chats);
  }

  protected changeHandle(chats: Chat[]): void {
    history()
      .refreshHistory(chats)
      .catch(() => {}); // the next change reads the rows again
  }

  protected removeHandle(target: string): void {
    history().removeHistory(target, ChatType.Private);
  }

  protected override clearHandle(target: string | undefined): void {
    const self = this.userInfo?.id;
    if (target && self) chatDao.resetVideoCallTip(self, target, ChatType.Private).catch(() => {});
    history().syncHistory();
  }

  /** One gift fewer waits to be opened. */
  async wrapGift(target: string): Promise<void> {
    const row = history().getHistoryByTarget(target, ChatType.Private);
    if (!row) return;
    await privateChatHistoryDao.updateWithoutTime(row.owner, target, ChatType.Private, 0, -1, 0);
    await history().initHistory();
  }

  async batchHandleSystemMsgAboutGift(chats: Chat[]): Promise<void> {
    const notices = chats.filter(
      (chat): chat is ChatOf<ChatContentType.System> =>
        chat.contentType === ChatContentType.System && giftNotices[chat.content.type] !== undefined,
    );
    await Promise.all(notices.map((notice) => this.applyGiftNotice(notice)));
  }

  private async applyGiftNotice({ owner, target, content }: ChatOf<ChatContentType.System>): Promise<void> {
    const recordId = (content.data as { gift_record_id?: string | number } | undefined)?.gift_record_id;
    const gift = await chatDao.queryById(chatBuilder.genGiftChatId(owner, target, recordId), owner);
    if (gift?.contentType !== ChatContentType.Gift) return;
    const status = giftNotices[content.type]!;
    if (status === ChatGiftStatus.Expired) await this.wrapGift(gift.target);
    await chatBaseService.updateChat(this, { ...gift, content: { ...gift.content, status } });
  }
}
