import { reaction } from 'mobx';
import { config } from '../../core/config';
import { flagOf, isYes } from '../../core/enums';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { newestChat } from '../../db/chatDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { countMessages } from '../../models/chat/countMessages';
import { ChatType } from '../../models/chat/enums';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';
import type { Transaction } from '../../platform/database/types';
import { getFriend } from '../../services/user/friendList';
import { sharedRun } from '../../utils/sharedRun';

type Kind = PrivateChatHistory['type'];

const partyOf = (target: string) => createStores().partyChatStore.getPartyChatInfo(target);

/** The conversations of the Messages tab: private chats and parties, pinned ones first. */
export class PrivateChatHistoryStore {
  privateChatHistoryList: PrivateChatHistory[] = [];
  /** The list of conversations for screens, which follows the stored one after `config.renderDelay`. */
  showPrivateChatHistoryList: PrivateChatHistory[] = [];

  /** Reloads the list of conversations. Calls share a reload that hasn't begun yet. */
  readonly reload = sharedRun(async () => {
    const owner = this.userInfo?.id;
    const rows = owner ? await privateChatHistoryDao.queryByOwner(owner) : [];
    if (owner === this.userInfo?.id) this.setList(rows);
  });

  constructor() {
    observed(this, 'setList', 'syncHistory');
    reaction(
      () => this.privateChatHistoryList,
      () => this.syncHistory(),
      { delay: config.renderDelay },
    );
  }

  get userInfo() {
    return createStores().selfStore.userInfo;
  }

  get sumUnReadNum(): number {
    return this.showPrivateChatHistoryList.reduce((sum, row) => sum + row.unReadNum, 0);
  }

  private setList(rows: PrivateChatHistory[]): void {
    this.privateChatHistoryList = rows;
  }

  syncHistory(): void {
    this.showPrivateChatHistoryList = this.privateChatHistoryList;
  }

  clearHistory(): void {
    this.setList([]);
  }

  /** Loads the conversations. With `migrate`, rows stored by earlier versions get their last message. */
  async initHistory(migrate = false): Promise<void> {
    await this.reload();
    if (!migrate) return;
    const [first] = this.privateChatHistoryList;
    if (!first || first.lastChat || (await persisted.areRowsFilled().get())) return;
    await privateChatHistoryDao.refreshLastChat(this.privateChatHistoryList);
    await persisted.areRowsFilled().trySet(true);
    await this.reload();
  }

  getHistoryByTarget(target: string, type: Kind): PrivateChatHistory | undefined {
    return this.privateChatHistoryList.find((row) => row.target === target && row.type === type);
  }

  getUnReadNumByTarget(target: string, type: Kind): number {
    return this.getHistoryByTarget(target, type)?.unReadNum ?? 0;
  }

  /** Updates the rows of conversations in which messages were changed, recalled or deleted. */
  async refreshHistory(chats: Chat[]): Promise<void> {
    const rows = new Map(chats.map((chat) => [`${chat.owner}/${chat.target}/${chat.type}`, chat]));
    await privateChatHistoryDao.refreshLastChat([...rows.values()]);
    await this.reload();
  }

  /** Marks a conversation as read when it is opened. */
  async reset(target: string, type: Kind): Promise<void> {
    await privateChatHistoryDao.reset(this.userInfo!.id, target, type);
    await this.reload();
  }

  async setTop(target: string, isTop: boolean, topTime: number, type: Kind): Promise<void> {
    await privateChatHistoryDao.pin(this.userInfo!.id, target, type, flagOf(isTop), topTime);
    await this.reload();
  }

  async batchRecallTipMsg(type: Kind, counts: Map<string, number>): Promise<void> {
    await privateChatHistoryDao.batchRecallTipMsg(this.userInfo!.id, type, counts);
    await this.reload();
  }

  /**
   * Whether a conversation is pinned. The friend's or party's record says so. Until the friends are loaded,
   * the value in the conversation's row counts.
   */
  private isPinned({ type, target }: Chat): boolean {
    if (type === ChatType.Party) return isYes(partyOf(target)?.flag_top);
    const areFriendsKnown = createStores().selfStore.friendList !== undefined;
    return isYes(
      areFriendsKnown
        ? getFriend(target)?.flag_top
        : this.getHistoryByTarget(target, ChatType.Private)?.isTop,
    );
  }

  /** Writes newly stored messages into the rows of their conversations. `reload` then updates the list. */
  async batchUpdateHistory(
    sql: Transaction,
    chats: Chat[],
    isInOrder: boolean,
    openTarget?: string,
  ): Promise<void> {
    const rows: PrivateChatHistory[] = [];
    for (const { chat, unRead, unReadTip, unWrapGift } of countMessages(chats, openTarget)) {
      const { owner, target, type } = chat;
      if (type === ChatType.Party && !partyOf(target)) continue;
      const lastChat = (isInOrder ? undefined : await newestChat(sql, owner, target, type)) ?? chat;
      rows.push({
        owner,
        target,
        type: type as Kind,
        isTop: flagOf(this.isPinned(chat)),
        chatTime: lastChat.createTime,
        topTime: lastChat.createTime,
        unReadNum: unRead,
        unReadTipNum: unReadTip,
        unWrapGiftNum: unWrapGift,
        lastChat,
      });
    }
    await privateChatHistoryDao.merge(rows, sql);
  }
}
