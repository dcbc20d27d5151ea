import { observed } from '../../core/observed';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import type { PacketContent } from '../../models/chat/content';
import { ChatContentType, ChatType } from '../../models/chat/enums';
import { isDeleteWorldChat } from '../../models/chat/timeMarks';
import { keywordUtil, type RainIcon } from '../../services/world/keywordUtil';
import { ChatStore } from '../chat/ChatStore';

/** The world channel, which all members read, and the ticker that shows its newest messages elsewhere. */
export class WorldChatStore extends ChatStore {
  /** The newest message, with which the ticker begins. */
  lastWorldChatBubble: Chat | undefined = undefined;
  isShowBubble = false;
  /** Messages that the ticker has still to show, the newest first: it takes from the end. */
  worldChatBubbleList: Chat[] = [];
  /** Ids of messages that a moderator has just removed: the ticker stops showing them at once. */
  takenFromTicker: ReadonlySet<string> = new Set();
  /** Icons that fall over the channel, chosen by a red packet's text and amount. Each new list falls once. */
  keywordIconList: RainIcon[] = [];
  packetMoneyKeywordIconList: RainIcon[] = [];

  constructor() {
    super(ChatType.World);
    observed(
      this,
      'clearKeywordIconList',
      'packetExtractKeyword',
      'takeFromTicker',
      'setLast',
      'takeNews',
      'setIsShowBubble',
    );
  }

  setIsShowBubble(flag: boolean): void {
    this.isShowBubble = flag;
    if (!flag) this.worldChatBubbleList = [];
  }

  clearKeywordIconList(): void {
    this.keywordIconList = [];
    this.packetMoneyKeywordIconList = [];
  }

  private packetExtractKeyword({ remark, totalMoney }: PacketContent): void {
    const { icon: words } = keywordUtil.extract(remark ?? '');
    const money = keywordUtil.packetAmountExtract(totalMoney ?? '');
    if (words.length) this.keywordIconList = [...words];
    if (money.length) this.packetMoneyKeywordIconList = [...money];
  }

  private takeFromTicker(ids: ReadonlySet<string>): void {
    this.takenFromTicker = ids;
    this.worldChatBubbleList = this.worldChatBubbleList.filter(({ id }) => !ids.has(id));
    if (ids.has(this.lastWorldChatBubble?.id ?? '')) this.setLast(undefined);
  }

  private setLast(chat: Chat | undefined): void {
    this.lastWorldChatBubble = chat;
  }

  async initBubble(): Promise<Chat | null> {
    const self = this.userInfo?.id;
    if (!self) return null;
    this.setLast(await chatDao.queryForLastWorldChatBubble(self));
    return this.lastWorldChatBubble ?? null;
  }

  protected override async receiveHandle(chats: Chat[]): Promise<void> {
    const [only, ...others] = chats;
    if (!others.length && only?.contentType === ChatContentType.Packet)
      this.packetExtractKeyword(only.content);
    const news = chats.filter((chat) => !isDeleteWorldChat(chat) && !isPacketReceipt(chat));
    if (news.length) this.takeNews(news);
  }

  private takeNews(news: Chat[]): void {
    this.lastWorldChatBubble = news.at(-1);
    // New messages replace those that the ticker hasn't shown yet, so that it never falls behind.
    if (this.isShowBubble) this.worldChatBubbleList = news.toReversed();
  }

  protected override changeHandle(chats: Chat[]): void {
    const gone = new Set(chats.filter(isDeleteWorldChat).map(({ id }) => id));
    if (gone.size) this.takeFromTicker(gone);
    this.initBubble().catch(() => {}); // the ticker goes on with the old message
  }
}

const isPacketReceipt = (chat: Chat) =>
  chat.contentType === ChatContentType.System &&
  chat.content.type === ChatSystemMsgType.WorldOtherReceivePacket;
