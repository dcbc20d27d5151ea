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

/** Delays every fourth transaction of the database, as on a slow phone. */
async function slowDown({ chatDao }: Client): Promise<void> {
  const database = await chatDao.database();
  const { transaction } = database;
  let count = 0;
  database.transaction = (work) =>
    transaction(async (sql) => {
      count += 1;
      if (count % 4 === 0) await sleep(10);
      return work(sql);
    });
}

/**
 * A simulated member of the random tests in `storm.ts`, with all four kinds of conversations open at once.
 */
export class SimulatedMember {
  client!: Client;
  /** The id of the friend, club, party or channel of each kind of conversation. */
  targets!: Record<Kind, string>;
  /** Requests for gifts and packets that this run of the app has sent. */
  private requests: Promise<unknown>[] = [];
  /** Ids of the gifts that this member has tried to open. */
  private readonly triedGifts = new Set<string>();

  constructor(
    private readonly service: Service,
    readonly id: string,
    readonly other: string,
  ) {}

  async startApp(): Promise<void> {
    const folder = this.client?.folder;
    this.requests = []; // requests of an ended app never settle
    this.client = await newClient(this.service, { folder });
    // After half of `overtime` without a response, the app takes its socket for dead: a
    // busy computer may be slow.
    this.client.config.socket.overtime = 2000;
    await slowDown(this.client);
    if (folder) await vi.waitFor(() => this.passGate(), { timeout: 20_000, interval: 300 });
    else await this.client.signIn(this.id);
  }

  /**
   * Starts the app. Throws if the app has found no connection. To call this again is to tap on "Retry".
   */
  private async passGate(): Promise<void> {
    await this.client.start();
    expect(this.client.seen).toContainEqual(['open', 'App']);
  }

  /**
   * Ends the app and starts it again. Returns the texts that were still being sent: the app sends them again
   * by itself, perhaps after newer ones.
   */
  async restartApp(): Promise<string[]> {
    const unsent = await this.textsBeingSent();
    this.client.kill();
    await this.startApp();
    await this.openAll();
    return unsent;
  }

  /**
   * Signs `guest` in on this phone, who must find no message of its owner, and then the owner again.
   * Returns the texts that were still being sent.
   */
  async lendPhone(guest: string): Promise<string[]> {
    const unsent = await this.textsBeingSent();
    await this.client.nextMember(guest);
    await sleep(50);
    const { list } = await this.client.chatDao.queryPage(guest, this.other, ChatType.Private, 0, 99);
    const foreign = list.map(textOf).filter((text) => /^\d+-\d+$/.test(text));
    expect(foreign, `what ${guest} reads on the phone of ${this.id}`).toEqual([]);
    await this.client.nextMember(this.id);
    await this.openAll();
    return unsent;
  }

  private async textsBeingSent(): Promise<string[]> {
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

  /**
   * Recalls the newest own message. Returns the message as it was, and whether this phone knows
   * that the service agreed.
   */
  async recallOne(kind: Kind): Promise<{ chat: Chat; isRecalled: boolean } | undefined> {
    const shown = () => this.store(kind).message?.list ?? [];
    const { Text, Recall } = ChatContentType;
    const chat = shown().findLast(
      ({ sender, status, contentType }) =>
        sender === this.id && status === ChatStatus.Success && contentType === Text,
    );
    if (!chat) return undefined;
    await this.client.chats.recall(this.store(kind), chat);
    return { chat, isRecalled: shown().find(({ id }) => id === chat.id)?.contentType === Recall };
  }

  // ── Gifts, packets, notices ───────────────────────────────────────────────────────────────────────────────

  giveGift(): void {
    const gift = { gift_id: 1, receiver_id: this.other, num: 1, private_flag: Flag.no };
    this.track(this.client.friendApi.sendGift(gift));
  }

  sendPacket(): void {
    const club_id = this.targets[ChatType.Club];
    const packet = { type: PackType.Reward, club_id, total_money: 10, user_num: 1, memo: '' } as const;
    this.track(this.client.actions.sendPacket(packet));
  }

  /** Adds a request to those that `requestsSettled` waits for. It may fail: the test cuts connections. */
  private track(request: Promise<unknown>): void {
    this.requests.push(request.catch(() => {}));
  }

  requestsSettled = () => Promise.all(this.requests);

  /** Opens a gift. When the response is lost, the gift stays closed on this phone until `retryGifts`. */
  async openGift(): Promise<void> {
    const gift = (await this.closedGifts()).at(-1);
    if (!gift) return;
    this.triedGifts.add(gift.id);
    await this.open(gift);
  }

  /** Opens a gift as the chat's page does, and then shows the content in the chat and the list. */
  private async open(gift: Gift): Promise<void> {
    await this.client.actions.openGift(gift).catch(() => {});
    await this.client.actions.showGift(gift).catch(() => {});
  }

  /** Tries once more to open the gifts that `openGift` failed to open. */
  async retryGifts(): Promise<void> {
    for (const gift of await this.closedGifts()) if (this.triedGifts.has(gift.id)) await this.open(gift);
  }

  private async closedGifts(): Promise<Gift[]> {
    return (await this.messages(ChatType.Private))
      .filter(isGift)
      .filter(({ sender, content }) => sender !== this.id && content.status === ChatGiftStatus.Wrapped);
  }

  /** What the row of the private conversation must show in the list of conversations. */
  async summary() {
    const last = (await this.messages(ChatType.Private)).at(-1);
    return { lastChat: { id: last?.id }, unWrapGiftNum: (await this.closedGifts()).length };
  }

  /**
   * Checks the row of a conversation in the list, and the messages in its open chat, against the database.
   */
  async expectConsistent(kind: ChatType.Private | ChatType.Club | ChatType.Party): Promise<void> {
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

  /** Gifts, packets and notices of a conversation, in words that must be equal on both phones. */
  async extras(kind: Kind): Promise<string[]> {
    return (await this.messages(kind)).flatMap((chat) => {
      if (isGift(chat)) return [`gift ${chat.content.recordId} ${ChatGiftStatus[chat.content.status!]}`];
      if (chat.contentType === ChatContentType.Packet) return [`packet ${chat.id} ${chat.content.packId}`];
      const { text } = ((chat.content as SystemContent).data ?? {}) as { text?: string };
      return text ? [`notice ${text}`] : [];
    });
  }
}
