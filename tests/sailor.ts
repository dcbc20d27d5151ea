import { expect, vi } from 'vitest';
import type { Service } from '../service/service';
import { Flag } from '../src/core/enums';
import { sleep } from '../src/core/sleep';
import {
  type Chat,
  ChatContentType,
  ChatGiftStatus,
  type ChatOf,
  ChatStatus,
  ChatType,
  PackType,
  type SystemContent,
  type TextContent,
} from '../src/models/chat';
import type { ChatStore } from '../src/stores/chat/ChatStore';
import { type Client, newClient } from './client';

export const kinds = [ChatType.Private, ChatType.Club, ChatType.Party, ChatType.World] as const;
export type Kind = (typeof kinds)[number];

export const textOf = (chat: Chat) => (chat.content as TextContent).text ?? '';

type Gift = ChatOf<ChatContentType.Gift>;
const isGift = (chat: Chat): chat is Gift => chat.contentType === ChatContentType.Gift;

/** As on a slow phone with much to do: now and then the database takes its time. */
async function slowDown({ chatDao }: Client): Promise<void> {
  const database = await chatDao.database();
  const { transaction } = database;
  let looks = 0;
  database.transaction = (work) =>
    transaction(async (sql) => {
      looks += 1;
      if (looks % 4 === 0) await sleep(10);
      return work(sql);
    });
}

/** A member with all four kinds of conversation open at once, on a phone that may end the app at any moment. */
export class Sailor {
  client!: Client;
  /** Whom each kind of conversation is with. */
  targets!: Record<Kind, string>;
  /** What this run of the app has asked of the service and not heard of yet. */
  private errands: Promise<unknown>[] = [];
  /** Gifts that this member has tried to open. */
  private readonly touched = new Set<string>();

  constructor(
    private readonly service: Service,
    readonly id: string,
    readonly other: string,
  ) {}

  async board(): Promise<void> {
    const folder = this.client?.folder;
    this.errands = []; // an ended app hears nothing more
    this.client = await newClient(this.service, { folder });
    // Twice as long as a busy computer may need to answer: after half of it, a phone takes its line for a dead one.
    this.client.config.socket.overtime = 2000;
    await slowDown(this.client);
    if (folder) await vi.waitFor(() => this.start(), { timeout: 20_000, interval: 300 });
    else await this.client.signIn(this.id);
  }

  /** The gate may find the line dead: a member then taps "Retry". */
  private async start(): Promise<void> {
    await this.client.start();
    expect(this.client.seen).toContainEqual(['open', 'App']);
  }

  /**
   * The phone ends the app, whatever is on its way. Answers what it will say again by itself, perhaps after newer words.
   */
  async reload(): Promise<string[]> {
    const unheard = await this.onTheWay();
    this.client.kill();
    await this.board();
    await this.openAll();
    return unheard;
  }

  /** Somebody else signs in on this phone, and finds nothing there that was meant for its owner. */
  async lend(guest: string): Promise<string[]> {
    const unheard = await this.onTheWay();
    await this.client.nextMember(guest);
    await sleep(50);
    const { list } = await this.client.chatDao.queryPage(guest, this.other, ChatType.Private, 0, 99);
    const foreign = list.map(textOf).filter((text) => /^\d+-\d+$/.test(text));
    expect(foreign, `what ${guest} reads on the phone of ${this.id}`).toEqual([]);
    await this.client.nextMember(this.id);
    await this.openAll();
    return unheard;
  }

  /** What was typed a moment ago lies in the database, too. */
  private async onTheWay(): Promise<string[]> {
    const all = await Promise.all(kinds.map((kind) => this.messages(kind)));
    return all
      .flat()
      .filter(({ status }) => status === ChatStatus.Loading)
      .map(textOf);
  }

  store(kind: Kind): ChatStore {
    const { privateChatStore, clubChatStore, partyChatStore, worldChatStore } = this.client.stores;
    const stores = {
      [ChatType.Private]: privateChatStore,
      [ChatType.Club]: clubChatStore,
      [ChatType.Party]: partyChatStore,
      [ChatType.World]: worldChatStore,
    };
    return stores[kind];
  }

  async openAll(): Promise<void> {
    for (const kind of kinds) await this.client.chats.startChat(this.store(kind), this.targets[kind]);
  }

  closeAll(): void {
    for (const kind of kinds) this.store(kind).clear();
  }

  async messages(kind: Kind): Promise<Chat[]> {
    const owner = kind === ChatType.World ? 'world' : this.id;
    const { list } = await this.client.chatDao.queryPage(owner, this.targets[kind], kind, 0, 99_999, this.id);
    return list.reverse();
  }

  say(kind: Kind, text: string): void {
    this.client.chats.sendText(this.store(kind), { text });
  }

  async resendFailed(): Promise<Set<string>> {
    const failed: string[] = [];
    for (const kind of kinds)
      for (const chat of await this.messages(kind))
        if (chat.status === ChatStatus.Fail) {
          failed.push(textOf(chat));
          this.client.chats.resend(this.store(kind), chat);
        }
    return new Set(failed);
  }

  /** Asks for the newest message back. Answers it as it was, and whether this phone has heard of the consent. */
  async recallOne(kind: Kind): Promise<{ chat: Chat; isBack: boolean } | undefined> {
    const shown = () => this.store(kind).message?.list ?? [];
    const { Text, Recall } = ChatContentType;
    const chat = shown().findLast(
      ({ sender, status, contentType }) =>
        sender === this.id && status === ChatStatus.Success && contentType === Text,
    );
    if (!chat) return undefined;
    await this.client.chats.recall(this.store(kind), chat);
    return { chat, isBack: shown().find(({ id }) => id === chat.id)?.contentType === Recall };
  }

  // ── Gifts, packets, notices ───────────────────────────────────────────────────────────────────────────────

  giveGift(): void {
    const gift = { gift_id: 1, receiver_id: this.other, num: 1, private_flag: Flag.no };
    this.begin(this.client.friendApi.sendGift(gift));
  }

  sendPacket(): void {
    const club_id = this.targets[ChatType.Club];
    const packet = { type: PackType.Reward, club_id, total_money: 10, user_num: 1, memo: '' } as const;
    this.begin(this.client.actions.sendPacket(packet));
  }

  /** Some fail: the line was down, and nothing was given, or nobody heard of it. */
  private begin(errand: Promise<unknown>): void {
    this.errands.push(errand.catch(() => {}));
  }

  rest = () => Promise.all(this.errands);

  /** Without an answer it stays closed: see `touchAgain`. */
  async openGift(): Promise<void> {
    const gift = (await this.closedGifts()).at(-1);
    if (!gift) return;
    this.touched.add(gift.id);
    await this.open(gift);
  }

  /** As the page does: the box opens, then the lists show it. */
  private async open(gift: Gift): Promise<void> {
    await this.client.actions.openGift(gift).catch(() => {});
    await this.client.actions.showGift(gift).catch(() => {});
  }

  async touchAgain(): Promise<void> {
    for (const gift of await this.closedGifts()) if (this.touched.has(gift.id)) await this.open(gift);
  }

  private async closedGifts(): Promise<Gift[]> {
    return (await this.messages(ChatType.Private))
      .filter(isGift)
      .filter(({ sender, content }) => sender !== this.id && content.status === ChatGiftStatus.Wrapped);
  }

  /** What the list of conversations must say of the private one. */
  async summary() {
    const last = (await this.messages(ChatType.Private)).at(-1);
    return { lastChat: { id: last?.id }, unWrapGiftNum: (await this.closedGifts()).length };
  }

  /** What the list says of a conversation, and what its open chat shows, against what is stored. */
  async compare(kind: ChatType.Private | ChatType.Club | ChatType.Party): Promise<void> {
    const { privateChatHistoryStore, clubChatStore } = this.client.stores;
    const target = this.targets[kind];
    const row =
      kind === ChatType.Club
        ? clubChatStore.getHistoryByClubId(target)
        : privateChatHistoryStore.getHistoryByTarget(target, kind);
    const all = await this.messages(kind);
    const where = `kind ${kind} at ${this.id}`;
    expect(row?.lastChat?.id, `last line, ${where}`).toBe(all.at(-1)?.id);
    const { message } = this.store(kind);
    const unread = message ? 0 : all.filter(({ sender }) => sender !== this.id).length;
    expect(row?.unReadNum ?? 0, `unread, ${where}`).toBeLessThanOrEqual(unread);
    if (row && 'unWrapGiftNum' in row && kind === ChatType.Private)
      expect(row.unWrapGiftNum, `gifts at ${this.id}`).toBe((await this.closedGifts()).length);
    const shown = message?.list.map(({ id }) => id) ?? [];
    expect(shown, `shown, ${where}`).toEqual(all.slice(all.length - shown.length).map(({ id }) => id));
  }

  /** What stands in a conversation beside texts, by what both phones know of it. */
  async others(kind: Kind): Promise<string[]> {
    return (await this.messages(kind)).flatMap((chat) => {
      if (isGift(chat)) return [`gift ${chat.content.recordId} ${ChatGiftStatus[chat.content.status!]}`];
      if (chat.contentType === ChatContentType.Packet) return [`packet ${chat.id} ${chat.content.packId}`];
      const { text } = ((chat.content as SystemContent).data ?? {}) as { text?: string };
      return text ? [`notice ${text}`] : [];
    });
  }
}
