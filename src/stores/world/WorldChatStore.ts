import { action, makeObservable, observable, observableRef } from 'mobx';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { ChatContentType, ChatType } from '../../models/chat/enums';
import { ChatStore } from '../chat/ChatStore';
import { isDeleteWorldChat } from '../chat/timeMarks';

/** The channel that everybody reads, and the ticker that shows its newest words over the other pages. */
export class WorldChatStore extends ChatStore {
  lastChat: Chat | undefined = undefined;
  isShowBubble = false;

  constructor() {
    super(ChatType.World);
    makeObservable<this, 'setLastChat'>(this, {
      lastChat: observableRef,
      isShowBubble: observable,
      setLastChat: action,
      setIsShowBubble: action,
    });
  }

  setIsShowBubble(flag: boolean): void {
    this.isShowBubble = flag;
  }

  private setLastChat(chat: Chat | undefined): void {
    this.lastChat = chat;
  }

  async initBubble(): Promise<Chat | null> {
    const self = this.userInfo?.id;
    if (!self) return null;
    this.setLastChat(await chatDao.queryForLastWorldChatBubble(self));
    return this.lastChat ?? null;
  }

  protected override async receiveHandle(chats: Chat[]): Promise<void> {
    const last = chats.findLast((chat) => !isDeleteWorldChat(chat) && !isPacketReceipt(chat));
    if (last) this.setLastChat(last);
  }

  protected changeHandle(): void {
    this.initBubble().catch(() => {}); // the ticker keeps what it has
  }

  protected removeHandle(): void {}
}

const isPacketReceipt = (chat: Chat) =>
  chat.contentType === ChatContentType.System &&
  chat.content.type === ChatSystemMsgType.WorldOtherReceivePacket;
