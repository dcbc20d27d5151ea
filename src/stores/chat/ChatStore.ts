import { runInAction } from 'mobx';
import { rememberLogin } from '../../api/sameLogin';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatContentType, ChatType } from '../../models/chat/enums';
import { placeOf } from '../../models/chat/placeOf';
import { type ShownChat, TimeMarks } from '../../models/chat/timeMarks';
import type { Transaction } from '../../platform/database/types';
import { randomId } from '../../platform/digest';
import { deleteMessageFiles } from '../../services/file/deleteMessageFiles';
import { batched } from '../../utils/batched';
import { deleteDraft } from './drafts';

/** The conversation that is open on the screen. */
interface OpenChat {
  /** A new id for each time a chat is opened: pages that were loaded for an earlier time are dropped. */
  id: string;
  owner: string;
  target: string;
  type: ChatType;
  /** How many of the stored messages, counted from the newest, have been read from the table. */
  pos: number;
  /** The loaded messages, oldest first. */
  list: ShownChat[];
  /** Whether there are older messages than those in `list`. */
  refreshState: boolean;
}

/** The messages of one page as the table gives them: newest first. */
interface ChatPage {
  list: Chat[];
  /** Whether the table holds older messages than this page. */
  hasOlder: boolean;
}

/**
 * The base of the stores for the four kinds of conversation. A store has at most one conversation open.
 * Subclasses are told of every change, so that they can update their lists of conversations and badges.
 *
 * A message is replaced, never changed in place.
 */
export abstract class ChatStore {
  message: OpenChat | undefined = undefined;
  /** How many unread messages the open conversation had when it was opened. */
  unReadNum = 0;
  /** The number of messages from the first unread one to the newest, own ones included. */
  unReadSpan = 0;
  /** Set when the list begins with the first unread message: the screen scrolls there and clears the flag. */
  scrollToFirstUnread = false;

  /** Ids of messages that were recalled or deleted: if a picture or film from one is open, it closes. */
  gone: ReadonlySet<string> = new Set();

  protected readonly marks = new TimeMarks();

  /** Stores received messages. Like all fields of a store, it is reset when the member signs out. */
  private inbox: { take(chats: Chat[]): Promise<Chat[]> } | undefined = undefined;

  constructor(readonly chatType: ChatType) {
    observed(this, 'set', 'show', 'clear', 'append', 'updateList', 'delete', 'mvToStart');
  }

  // ── What each kind of conversation adds ───────────────────────────────────────────────────────────────────

  protected unReadOf(_target: string): number {
    return 0;
  }
  protected markRead(_target: string): void {}
  /**
   * Called before received messages are stored. Returns the messages to store: the received ones, and others
   * that have to appear with them.
   */
  protected async prepareHandle(chats: Chat[]): Promise<Chat[]> {
    return chats;
  }
  /** Updates the unread counts in the list of conversations, in the transaction that stores the messages. */
  protected async countHandle(_sql: Transaction, _chats: Chat[], _isInOrder: boolean): Promise<void> {}
  /** Called after the rows of the list of conversations have changed. */
  protected listHandle(): void {}
  /** Called with received messages after they are stored. They are acknowledged once this has resolved. */
  protected async receiveHandle(_chats: Chat[]): Promise<void> {}
  /** Called after messages were changed or deleted. */
  protected changeHandle(_chats: Chat[]): void {
    this.listHandle();
  }
  /** Called when a conversation is deleted, to delete its row in the list as well. */
  protected async removeHandle(_sql: Transaction, _owner: string, _target: string): Promise<void> {}
  protected clearHandle(_target: string | undefined): void {}

  // ── Opening and closing ───────────────────────────────────────────────────────────────────────────────────

  get isInit(): boolean {
    return this.message !== undefined;
  }

  get userInfo() {
    return createStores().selfStore.userInfo;
  }

  private set(fields: Partial<OpenChat>): void {
    if (this.message) this.message = { ...this.message, ...fields };
  }

  /** Resolves with the `id` of the open chat. Rejects if nobody is signed in or the chat has been closed. */
  async init(target: string, pageSize: number): Promise<string> {
    const self = this.userInfo?.id;
    if (!self) throw new Error('nobody is signed in');
    // Another conversation may still be open: when a tapped push notification opens a chat in place of
    // another, the page of the old chat unmounts only after the animation.
    if (this.message && this.message.target !== target) this.clear();
    const id = randomId();
    const owner = this.chatType === ChatType.World ? 'world' : self;
    this.marks.forget();
    runInAction(() => {
      this.message = { id, owner, target, type: this.chatType, pos: 0, list: [], refreshState: false };
      this.scrollToFirstUnread = false;
      this.unReadNum = this.unReadOf(target);
      this.unReadSpan = 0;
    });
    const loading = chatDao.queryFirstPage(owner, target, this.chatType, pageSize, this.unReadNum, self);
    this.markRead(target); // after requesting the messages, which the member waits for
    const page = await loading;
    if (this.message?.id !== id) throw new Error('the chat was closed');
    this.append(id, page);
    runInAction(() => {
      this.unReadSpan = page.unReadSpan;
    });
    return id;
  }

  /** Closes the chat. A page passes the `id` of its chat, so as not to close one that was opened later. */
  clear(id?: string): void {
    if (id !== undefined && id !== this.message?.id) return;
    const target = this.message?.target;
    this.message = undefined;
    this.clearHandle(target);
  }

  getInfo(): Omit<OpenChat, 'list' | 'refreshState'> | undefined {
    if (!this.message) return undefined;
    const { id, owner, target, type, pos } = this.message;
    return { id, owner, target, type, pos };
  }

  // ── The messages on the screen ────────────────────────────────────────────────────────────────────────────

  /** Loads messages that are older than those shown. */
  olderPage({ owner, target, type, pos }: Omit<OpenChat, 'list' | 'refreshState'>, limit: number) {
    return chatDao.queryPage(owner, target, type, pos, limit, this.userInfo!.id);
  }

  /** Adds a page of older messages at the top. A message that came during the query may be shown already. */
  append(id: string, { list: newestFirst, hasOlder }: ChatPage): void {
    const open = this.message;
    if (!open || open.id !== id) return;
    const shown = new Map(open.list.map((chat) => [chat.id, chat]));
    const known = newestFirst.filter((chat) => shown.has(chat.id));
    if (known.length === newestFirst.length) {
      this.set({ refreshState: hasOlder });
      return;
    }
    const page = this.marks.markPage(newestFirst.toReversed()).map((chat) => {
      const newer = shown.get(chat.id);
      shown.delete(chat.id);
      return newer ? ({ ...newer, isShowTimestamp: chat.isShowTimestamp } as ShownChat) : chat;
    });
    const pos = open.pos + newestFirst.length - known.length;
    const list = [...page, ...shown.values()];
    this.marks.continueAfter(list);
    this.set({ list, pos, refreshState: hasOlder });
  }

  private isOpen({ owner, target, type }: Chat): boolean {
    const open = this.message;
    return open?.target === target && open.owner === owner && open.type === type;
  }

  private write(chats: Chat[], assertSameLogin = () => {}): Promise<Chat[]> {
    return chatDao.insert(chats, (...stored) => {
      assertSameLogin();
      return this.countHandle(...stored);
    });
  }

  /** Stores a message that the member sends, and shows it in the chat. The caller then transmits it. */
  async send(chat: Chat): Promise<void> {
    this.show(await this.write([chat]));
    this.listHandle();
  }

  /** Stores, shows and counts messages. Resolves with the new ones; rejects after a sign-out. */
  receive(chats: Chat[]): Promise<Chat[]> {
    this.inbox ??= { take: this.openInbox() };
    return this.inbox.take(chats);
  }

  /**
   * Returns the function that stores received messages. Those that arrive during a write share the next one.
   * It rejects after a sign-out, so that no message is stored for the next member.
   */
  private openInbox(): (chats: Chat[]) => Promise<Chat[]> {
    const assertSameLogin = rememberLogin();
    return batched(async (given) => {
      assertSameLogin();
      const stored = await this.write(await this.prepareHandle(given), assertSameLogin);
      if (!stored.length) return stored;
      this.show(stored);
      this.listHandle();
      await this.receiveHandle(stored);
      return stored;
    });
  }

  private show(chats: Chat[]): void {
    const here = chats.filter((chat) => this.isOpen(chat));
    if (here.length) {
      const shown = new Set(this.message!.list.map((chat) => chat.id));
      this.replace(here.filter((chat) => shown.has(chat.id)));
      this.add(here.filter((chat) => !shown.has(chat.id)));
    }
  }

  private add(chats: Chat[]): void {
    if (!chats.length) return;
    const { list: before, pos, refreshState: hasOlder } = this.message!;
    const list = [...before];
    for (const chat of chats) {
      const place = placeOf(chat, list);
      const isAbove = hasOlder && place === 0 && list.length > 0; // `chat` comes with the next older page
      if (!isAbove) list.splice(place, 0, this.marks.mark(chat));
    }
    this.set({ list, pos: pos + list.length - before.length });
    if (this.unReadSpan) this.unReadSpan += chats.length;
  }

  private replace(chats: Chat[]): void {
    if (!this.message || !chats.length) return;
    const changed = new Map(chats.map((chat) => [chat.id, chat]));
    const list = this.message.list.map((old) => {
      const chat = changed.get(old.id);
      return chat ? ({ ...chat, isShowTimestamp: old.isShowTimestamp } as ShownChat) : old;
    });
    this.set({ list });
  }

  update(chat: Chat | undefined): void {
    if (chat) this.updateList([chat]);
  }

  updateList(chats: Chat[]): void {
    this.noteGone(chats.filter(({ contentType }) => contentType === ChatContentType.Recall));
    this.replace(chats);
    this.changeHandle(chats);
  }

  private noteGone(chats: Chat[]): void {
    if (chats.length) this.gone = new Set([...this.gone, ...chats.map(({ id }) => id)]);
  }

  delete(chat: Chat): void {
    this.noteGone([chat]);
    const { list = [], pos = 0 } = this.message ?? {};
    const index = list.findIndex(({ id }) => id === chat.id);
    if (index >= 0) {
      this.set({ list: this.marks.handOver(list, index), pos: pos - 1 });
      if (this.unReadSpan && index >= list.length - this.unReadSpan) this.unReadSpan -= 1;
    }
    this.changeHandle([chat]);
  }

  /** Makes a message that was sent again the newest one. */
  mvToStart(chat: Chat): void {
    if (this.isOpen(chat)) {
      const { list, pos } = this.message!;
      const index = list.findIndex(({ id }) => id === chat.id);
      if (index < 0)
        // `chat` was older than the loaded messages. It becomes the last of the list, where the newest
        // stands. `pos`, the number of loaded messages, grows with it.
        this.set({ list: [...list, chat], pos: pos + 1 });
      else if (index === list.length - 1) this.replace([chat]);
      else this.set({ list: [...this.marks.handOver(list, index), chat] });
    }
    this.changeHandle([chat]);
  }

  /** Deletes a conversation with all its messages. */
  async remove(target: string, owner = this.userInfo!.id): Promise<void> {
    const row = (sql: Transaction) => this.removeHandle(sql, owner, target);
    deleteMessageFiles(await chatDao.deleteByTarget(owner, target, this.chatType, row));
    deleteDraft(`${ChatType[this.chatType].toLowerCase()}@${target}`);
    this.listHandle();
  }

  // ── Scrolling to the first unread message ─────────────────────────────────────────────────────────────────

  /** Whether the first unread message is older than the loaded ones. */
  get isShowClimb(): boolean {
    return this.unReadNum > 0 && this.unReadSpan > (this.message?.list.length ?? Number.POSITIVE_INFINITY);
  }

  /** Loads the messages from the first unread one on; older ones follow as the member scrolls up. */
  async climb(): Promise<void> {
    const open = this.message;
    if (!open || !this.isShowClimb) return;
    const missing = this.unReadSpan - open.list.length;
    const page = await this.olderPage(open, missing);
    if (this.message?.id !== open.id) return;
    runInAction(() => {
      this.append(open.id, page);
      this.unReadSpan = 0;
      this.scrollToFirstUnread = true;
    });
  }
}
