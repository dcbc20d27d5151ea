import { expect, vi } from 'vitest';
import type { SocketAction } from '../service/control';
import { startService } from '../service/service';
import { type Chat, ChatContentType, ChatStatus, ChatType, type TextContent } from '../src/models/chat';
import type { ChatStore } from '../src/stores/chat/ChatStore';
import { type Client, newClient } from './client';

const members = ['10001', '10002'] as const;
const kinds = [ChatType.Private, ChatType.Club, ChatType.Party, ChatType.World] as const;
type Kind = (typeof kinds)[number];

const trouble: SocketAction[] = ['cut', 'repeat', 'swap', 'lose-request', 'lose-answer'];

/** The same seed brings the same storm. */
function dice(seed: number) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  return {
    chance: (share: number) => next() < share,
    pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)],
  };
}

const textOf = (chat: Chat) => (chat.content as TextContent).text ?? '';
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A member with all four kinds of conversation open at once. */
class Sailor {
  client!: Client;
  /** Whom each kind of conversation is with. */
  targets!: Record<Kind, string>;

  constructor(
    private readonly service: Awaited<ReturnType<typeof startService>>,
    readonly id: string,
    readonly other: string,
  ) {}

  async board(): Promise<void> {
    const folder = this.client?.folder;
    this.client = await newClient(this.service, { folder });
    this.client.config.socket.overtime = 700;
    if (folder) await vi.waitFor(() => this.start(), { timeout: 20_000, interval: 300 });
    else await this.client.signIn(this.id);
  }

  /** The gate may find the line dead: a member then taps "Retry". */
  private async start(): Promise<void> {
    await this.client.start();
    expect(this.client.seen).toContainEqual(['open', 'App']);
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
    const { list } = await this.client.chatDao.queryPage(owner, this.targets[kind], kind, 0, 99_999);
    return list.reverse();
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
}

/**
 * Two members talk in every kind of conversation while the line is cut, repeats, swaps and loses, and while their
 * phones end the app. Whoever finds a failed message sends it again. In the end both have read the same.
 */
export async function storm(seed: number, count = 1000): Promise<void> {
  const { chance, pick } = dice(seed);
  const service = await startService({ port: 0, quiet: true });
  const crew = members.map((id, i) => new Sailor(service, id, members[1 - i]));
  for (const { id } of crew) service.control.change(id, { diamond: 1_000_000 });
  for (const sailor of crew) await sailor.board();

  const both = <T>(of: (client: Client) => T[]) =>
    of(crew[0].client).find((id) => of(crew[1].client).includes(id))!;
  const club = both(({ stores }) => stores.selfStore.allClubList.map(({ id }) => String(id)));
  const party = both(({ stores }) => stores.partyChatStore.partyChatInfoList.map(({ id }) => id));
  for (const sailor of crew) {
    sailor.targets = { 1: sailor.other, 2: club, 5: party, 3: 'world' };
    await sailor.openAll();
  }

  const said: Record<Kind, { from: string; text: string }[]> = { 1: [], 2: [], 3: [], 5: [] };
  const recalled = new Set<string>();
  const resent = new Set<string>();
  const resend = async (sailor: Sailor) => {
    for (const text of await sailor.resendFailed()) resent.add(text);
  };

  for (let i = 0; i < count; i++) {
    const sailor = pick(crew);
    const kind = pick(kinds);
    const text = `${seed}-${i}`;
    said[kind].push({ from: sailor.id, text });
    sailor.client.chats.sendText(sailor.store(kind), { text });

    if (chance(0.02)) service.control.sockets(pick(members), pick(trouble));
    if (chance(0.01)) service.control.topUp(pick(members), { diamonds: 1 });
    if (chance(0.02))
      await recallOne(sailor, pick([ChatType.Private, ChatType.Club, ChatType.Party]), recalled);
    if (chance(0.004)) {
      await pause(20); // what was typed a moment ago lies in the database
      sailor.client.kill();
      await sailor.board();
      await sailor.openAll();
    }
    if (chance(0.1)) await pause(5);
    if (chance(0.005)) await resend(sailor);
  }

  await vi.waitFor(
    async () => {
      for (const sailor of crew) await resend(sailor);
      for (const kind of kinds) {
        const expected = said[kind].map(({ text }) => text).sort();
        for (const sailor of crew) {
          const own = (await sailor.messages(kind)).filter((chat) => textOf(chat).startsWith(`${seed}-`));
          expect(own.map(textOf).sort(), `kind ${kind} at ${sailor.id}`).toEqual(expected);
          expect(own.filter(({ status }) => status === ChatStatus.Loading)).toEqual([]);
        }
      }
    },
    { timeout: 60_000, interval: 800 },
  );

  for (const kind of kinds)
    for (const sailor of crew) {
      const texts = (await sailor.messages(kind)).map(textOf);
      for (const from of members) {
        const steady = said[kind]
          .filter((one) => one.from === from && !resent.has(one.text))
          .map(({ text }) => text);
        const there = texts.filter((text) => steady.includes(text));
        expect(there, `order of ${from} in kind ${kind} at ${sailor.id}`).toEqual(steady);
      }
    }
  await vi.waitFor(async () => {
    for (const sailor of crew)
      for (const kind of kinds)
        for (const chat of await sailor.messages(kind))
          if (recalled.has(textOf(chat))) expect(chat.contentType).toBe(ChatContentType.Recall);
  });

  await countUnread(crew);
  for (const { client } of crew) client.kill();
  await service.stop();
}

/** Asks for a message back; only what the service has taken counts as recalled. */
async function recallOne(sailor: Sailor, kind: Kind, recalled: Set<string>): Promise<void> {
  const mine = sailor
    .store(kind)
    .message?.list.filter(
      (chat) =>
        chat.sender === sailor.id &&
        chat.status === ChatStatus.Success &&
        chat.contentType === ChatContentType.Text,
    );
  const chat = mine?.at(-1);
  if (!chat) return;
  await sailor.client.chats.recall(sailor.store(kind), chat);
  const now = sailor.store(kind).message?.list.find(({ id }) => id === chat.id);
  if (now?.contentType === ChatContentType.Recall) recalled.add(textOf(chat));
}

/** The chats are closed: each new message counts once, though the line repeats some. */
async function countUnread([a, b]: Sailor[]): Promise<void> {
  b.closeAll();
  for (let i = 0; i < 7; i++) a.client.chats.sendText(a.store(ChatType.Private), { text: `unread ${i}` });
  for (let i = 0; i < 5; i++) a.client.chats.sendText(a.store(ChatType.Club), { text: `unread ${i}` });
  const { privateChatHistoryStore, clubChatStore } = b.client.stores;
  await vi.waitFor(
    () => {
      expect(privateChatHistoryStore.getUnReadNumByTarget(a.id, ChatType.Private)).toBe(7);
      const clubs = [...clubChatStore.myClubChatHistoryList, ...clubChatStore.joinClubChatHistoryList];
      expect(clubs.find(({ clubId }) => clubId === b.targets[ChatType.Club])?.unReadNum).toBe(5);
    },
    { timeout: 10_000 },
  );
}
