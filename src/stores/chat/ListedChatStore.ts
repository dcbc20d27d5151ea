import { createStores } from '../../core/registry';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';
import type { Transaction } from '../../platform/database/types';
import { ChatStore } from './ChatStore';

const history = () => createStores().privateChatHistoryStore;
const ignore = () => {}; // for a failed update of the list of conversations: the next change updates it

/** The base of private chats and party chats, which have their rows in the Messages tab. */
export abstract class ListedChatStore extends ChatStore {
  constructor(private readonly kind: PrivateChatHistory['type']) {
    super(kind);
  }

  protected override unReadOf(target: string): number {
    return history().getUnReadNumByTarget(target, this.kind);
  }

  protected override markRead(target: string): void {
    history().reset(target, this.kind).catch(ignore);
  }

  protected override countHandle(sql: Transaction, chats: Chat[], isInOrder: boolean): Promise<void> {
    return history().batchUpdateHistory(sql, chats, isInOrder, this.message?.target);
  }

  protected override listHandle(): void {
    history().reload().catch(ignore);
  }

  protected override changeHandle(chats: Chat[]): void {
    history().refreshHistory(chats).catch(ignore);
  }

  protected override removeHandle(sql: Transaction, owner: string, target: string): Promise<void> {
    return privateChatHistoryDao.delete(owner, target, this.kind, sql);
  }

  protected override clearHandle(_target: string | undefined): void {
    history().syncHistory();
  }
}
