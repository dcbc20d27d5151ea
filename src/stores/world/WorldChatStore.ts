import { action, makeObservable, observable, observableRef } from 'mobx';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import type { PacketContent } from '../../models/chat/content';
import { ChatContentType, ChatType } from '../../models/chat/enums';
import { iconsForAmount, iconsForWords, type RainIcon } from '../../utils/rainIcons';
import { ChatStore } from '../chat/ChatStore';
import { isDeleteWorldChat } from '../chat/timeMarks';

const tickerLength = 20;

/** The channel that everybody reads, and the ticker that shows its newest words over the other pages. */
export class WorldChatStore extends ChatStore {
  lastChat: Chat | undefined = undefined;
  isShowBubble = false;
  /** What the ticker has still to show, the oldest first. */
  private waiting: Chat[] = [];
  /** Icons that rain over the channel for the words and the amount of a red packet; a new list is a new rain. */
  keywordIconList: RainIcon[] = [];
  packetMoneyKeywordIconList: RainIcon[] = [];

  constructor() {
    super(ChatType.World);
    makeObservable<WorldChatStore, 'setLastChat' | 'packetExtractKeyword'>(this, {
      keywordIconList: observableRef,
      packetMoneyKeywordIconList: observableRef,
      clearKeywordIconList: action,
      packetExtractKeyword: action,
      lastChat: observableRef,
      isShowBubble: observable,
      setLastChat: action,
      setIsShowBubble: action,
    });
  }

  setIsShowBubble(flag: boolean): void {
    this.isShowBubble = flag;
    if (!flag) this.waiting = [];
  }

  /** The next message for the ticker. */
  takeBubble(): Chat | undefined {
    return this.waiting.shift();
  }

  clearKeywordIconList(): void {
    this.keywordIconList = [];
    this.packetMoneyKeywordIconList = [];
  }

  private packetExtractKeyword({ remark, totalMoney }: PacketContent): void {
    const words = iconsForWords(remark ?? '');
    const money = iconsForAmount(totalMoney ?? '');
    if (words.length) this.keywordIconList = [...words];
    if (money.length) this.packetMoneyKeywordIconList = [...money];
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
    const [only, ...others] = chats;
    if (!others.length && only?.contentType === ChatContentType.Packet)
      this.packetExtractKeyword(only.content);
    const news = chats.filter((chat) => !isDeleteWorldChat(chat) && !isPacketReceipt(chat));
    if (!news.length) return;
    this.setLastChat(news.at(-1));
    // After a long absence only the newest are worth a look.
    if (this.isShowBubble) this.waiting = [...this.waiting, ...news].slice(-tickerLength);
  }

  protected changeHandle(): void {
    this.initBubble().catch(() => {}); // the ticker keeps what it has
  }

  protected removeHandle(): void {}
}

const isPacketReceipt = (chat: Chat) =>
  chat.contentType === ChatContentType.System &&
  chat.content.type === ChatSystemMsgType.WorldOtherReceivePacket;
