import { expect, vi } from 'vitest';
import type { SocketAction } from '../service/control';
import { type Service, startService } from '../service/service';
import { type Chat, ChatContentType, ChatStatus, ChatType, SocketStatus } from '../src/models/chat';
import type { Client } from './client';
import { dice } from './dice';
import { type Kind, kinds, Sailor, textOf } from './sailor';

const members = ['10001', '10002'] as const;
const guest = '10003';
const trouble: SocketAction[] = ['cut', 'repeat', 'swap', 'lose-request', 'lose-answer'];
/** Requests that pay for something or open a gift, and whose responses may get lost. */
const paidRoutes = ['/gifts/send2', '/gifts/record/*', '/clubs/packet'];

/** Signs both members in, and opens the conversations that they share. */
async function startBoth(service: Service): Promise<Sailor[]> {
  const sailors = members.map((id, i) => new Sailor(service, id, members[1 - i]));
  for (const { id } of sailors) service.control.change(id, { diamond: 1_000_000 });
  for (const sailor of sailors) await sailor.startApp();
  const both = <T>(of: (client: Client) => T[]) =>
    of(sailors[0].client).find((id) => of(sailors[1].client).includes(id))!;
  const club = both(({ stores }) => stores.selfStore.allClubList.map(({ id }) => String(id)));
  const party = both(({ stores }) => stores.partyChatStore.partyChatInfoList.map(({ id }) => id));
  for (const sailor of sailors) {
    sailor.targets = { 1: sailor.other, 2: club, 5: party, 3: 'world' };
    await sailor.openAll();
  }
  return sailors;
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * A random test: two members talk in every kind of conversation while the line is cut and repeats, swaps or
 * loses messages, while time passes, and while their apps end or somebody else signs in on their phones. They
 * send gifts, and a moderator deletes messages from the world channel. Failed messages are sent again, and
 * gifts that didn't open are opened again. In the end both phones and the service must hold the same.
 */
export async function storm(seed: number, count = 1000): Promise<void> {
  const { chance, pick } = dice(seed);
  const service = await startService({ port: 0, quiet: true });
  const sailors = await startBoth(service);
  // The gifts of the seeded data, which new phones don't know.
  const former = new Set(service.control.gifts(...members).map(({ id }) => id));
  // Phones load the newest messages of the world channel first, and may miss what is written before that.
  for (const sailor of sailors)
    await vi.waitFor(async () => expect(await sailor.messages(ChatType.World)).not.toEqual([]));

  const said: Record<Kind, { from: string; text: string }[]> = { 1: [], 2: [], 3: [], 5: [] };
  const recalled = new Set<string>();
  /**
   * By id, the texts of messages whose recall was requested: phones delete them, even
   * when the response was lost.
   */
  const recallTexts = new Map<string, string>();
  const originalText = (chat: Chat) => recallTexts.get(chat.id) ?? textOf(chat);
  const deleted = new Set<string>();
  const resent = new Set<string>();
  const notices: string[] = [];
  const resend = async (sailor: Sailor) => {
    for (const text of await sailor.resendFailed()) resent.add(text);
  };
  const deleteOne = async (sailor: Sailor) => {
    const chat = (await sailor.messages(ChatType.World)).findLast(
      (one) => one.socketPos && textOf(one).startsWith(`${seed}-`) && !deleted.has(textOf(one)),
    );
    if (!chat) return;
    deleted.add(textOf(chat));
    service.control.world({ pos: chat.socketPos!, status: SocketStatus.Delete });
  };
  /**
   * The messages that `reader` must see in the end. A moderator deletes them only for
   * others, not for their author.
   */
  const expectedFor = (kind: Kind, reader: Sailor) =>
    said[kind].filter(({ from, text }) => from === reader.id || !deleted.has(text));
  const tellClub = (text: string) => {
    notices.push(`notice ${text}`);
    const data = { club_id: sailors[0].targets[ChatType.Club], message: { type: 1, content: { text } } };
    for (const to of members) service.control.event({ to, event: 'club_system_message', data });
  };

  for (let i = 0; i < count; i++) {
    const sailor = pick(sailors);
    const kind = pick(kinds);
    const text = `${seed}-${i}`;
    said[kind].push({ from: sailor.id, text });
    sailor.say(kind, text);

    if (chance(0.02)) service.control.sockets(pick(members), pick(trouble));
    if (chance(0.01)) service.control.clock({ by: 600_000 });
    if (chance(0.01)) service.control.topUp(pick(members), { diamonds: 1 });
    if (chance(0.02)) sailor.giveGift();
    if (chance(0.01)) await sailor.openGift();
    if (chance(0.01)) service.control.faults({ path: pick(paidRoutes), lose: 'answer' });
    if (chance(0.01)) await deleteOne(sailor);
    if (chance(0.01)) sailor.sendPacket();
    if (chance(0.01)) tellClub(text);
    if (chance(0.02)) {
      const taken = await sailor.recallOne(pick([ChatType.Private, ChatType.Club, ChatType.Party]));
      if (taken) recallTexts.set(taken.chat.id, textOf(taken.chat));
      if (taken?.isRecalled) recalled.add(taken.chat.id);
    }
    if (chance(0.004)) for (const unsent of await sailor.restartApp()) resent.add(unsent);
    if (chance(0.003)) for (const unsent of await sailor.lendPhone(guest)) resent.add(unsent);
    if (chance(0.1)) await pause(5);
    if (chance(0.005)) await resend(sailor);
  }

  for (const sailor of sailors) await sailor.requestsSettled();
  service.control.noFaults();
  for (const sailor of sailors) await sailor.retryGifts();
  const settled = () =>
    compareMarks(sailors, deleted).catch((failure) => {
      for (const id of members) service.control.sockets(id, 'cut'); // reconnecting delivers the rest
      throw failure;
    });
  await vi.waitFor(settled, { timeout: 60_000, interval: 3000 });
  await vi.waitFor(
    async () => {
      for (const sailor of sailors) await resend(sailor);
      for (const kind of kinds) {
        for (const sailor of sailors) {
          const expected = expectedFor(kind, sailor)
            .map(({ text }) => text)
            .sort();
          const own = (await sailor.messages(kind)).filter((chat) =>
            originalText(chat).startsWith(`${seed}-`),
          );
          expect(own.map(originalText).sort(), `kind ${kind} at ${sailor.id}`).toEqual(expected);
          expect(own.filter(({ status }) => status === ChatStatus.Loading)).toEqual([]);
        }
      }
    },
    { timeout: 60_000, interval: 800 },
  );

  // Lost messages are sent again, and arrive after newer ones: only the order of the others is certain.
  const lost = JSON.stringify(members.map((id) => service.control.lost(id)));
  for (const kind of kinds)
    for (const sailor of sailors) {
      const texts = (await sailor.messages(kind)).map(originalText);
      for (const from of members) {
        const steady = expectedFor(kind, sailor)
          .filter((one) => one.from === from && !resent.has(one.text) && !lost.includes(one.text))
          .map(({ text }) => text);
        const there = texts.filter((text) => steady.includes(text));
        expect(there, `order of ${from} in kind ${kind} at ${sailor.id}`).toEqual(steady);
      }
    }

  await vi.waitFor(async () => {
    for (const sailor of sailors)
      for (const kind of kinds)
        for (const chat of await sailor.messages(kind))
          if (recalled.has(chat.id))
            expect([chat.contentType, chat.content], `${originalText(chat)} at ${sailor.id}`).toEqual([
              ChatContentType.Recall,
              {},
            ]);

    for (const kind of [ChatType.Private, ChatType.Club] as const) {
      const [mine, theirs] = await Promise.all(sailors.map((sailor) => sailor.extras(kind)));
      expect(mine.sort(), `gifts, packets and notices in kind ${kind}`).toEqual(theirs.sort());
      expect(mine).toEqual([...new Set(mine)]);
      if (kind === ChatType.Club) expect(mine).toEqual(expect.arrayContaining(notices));
    }
  });

  await vi.waitFor(async () => {
    for (const sailor of sailors) {
      const { privateChatHistoryStore } = sailor.client.stores;
      const row = privateChatHistoryStore.getHistoryByTarget(sailor.other, ChatType.Private);
      expect(row, `the list at ${sailor.id}`).toMatchObject(await sailor.summary());
      const open = service.control
        .gifts(...members)
        .filter(({ id, state }) => state === 'opened' && !former.has(id));
      const seen = (await sailor.extras(ChatType.Private)).filter((one) => one.endsWith('Unwrapped'));
      expect(seen.sort(), `open gifts at ${sailor.id}`).toEqual(
        open.map(({ id }) => `gift ${id} Unwrapped`).sort(),
      );
    }
    const texts = service.control.messages(...members).map(({ text }) => text);
    const own = texts.filter((text) => text.startsWith(`${seed}-`));
    expect(own.sort(), 'what the service has').toEqual(said[ChatType.Private].map(({ text }) => text).sort());
  });

  await countUnread(sailors, (id, action) => service.control.sockets(id, action));
  for (const { client } of sailors) client.kill();
  await service.stop();
}

/**
 * Checks the marks of messages before any is sent again: the other member has none of those that are marked
 * as failed, and all others, unless a moderator has deleted them.
 */
async function compareMarks(sailors: Sailor[], deleted: ReadonlySet<string>): Promise<void> {
  for (const kind of kinds)
    for (const [sailor, reader] of [sailors, sailors.toReversed()]) {
      const read = new Map((await reader.messages(kind)).map((chat) => [chat.id, chat.contentType]));
      for (const chat of await sailor.messages(kind)) {
        const { id, status, contentType, sender } = chat;
        if (sender !== sailor.id || !textOf(chat) || deleted.has(textOf(chat))) continue;
        const what = `${textOf(chat)} of ${sailor.id} in kind ${kind}, ${ChatStatus[status!]}`;
        expect(status, what).not.toBe(ChatStatus.Loading);
        expect(read.get(id), what).toBe(status === ChatStatus.Fail ? undefined : contentType);
      }
    }
}

/**
 * Checks that each new message for closed chats counts as unread once, though the line
 * repeats some and breaks.
 */
async function countUnread([a, b]: Sailor[], disturb: (id: string, action: SocketAction) => void) {
  b.closeAll();
  for (const action of ['repeat', 'repeat', 'cut'] as const) {
    disturb(b.id, action);
    for (let i = 0; i < 3; i++) a.say(ChatType.Private, `unread ${i}`);
    for (let i = 0; i < 2; i++) a.say(ChatType.Club, `unread ${i}`);
    a.say(ChatType.Party, 'unread');
    await pause(20);
  }
  const { privateChatHistoryStore, clubChatStore } = b.client.stores;
  await vi.waitFor(
    async () => {
      await a.resendFailed();
      expect(privateChatHistoryStore.getUnReadNumByTarget(a.id, ChatType.Private)).toBe(9);
      const party = b.targets[ChatType.Party];
      expect(privateChatHistoryStore.getUnReadNumByTarget(party, ChatType.Party)).toBe(3);
      const clubs = [...clubChatStore.myClubChatHistoryList, ...clubChatStore.joinClubChatHistoryList];
      expect(clubs.find(({ clubId }) => clubId === b.targets[ChatType.Club])?.unReadNum).toBe(6);
    },
    { timeout: 30_000, interval: 800 },
  );
}

const listed = [ChatType.Private, ChatType.Club, ChatType.Party] as const;

/**
 * A random test like `storm`, in which the members also delete messages, unopened gifts and whole
 * conversations, and close their chats. In the end each row of the list and each open chat must show
 * what the database holds.
 */
export async function clearance(seed: number, count = 400): Promise<void> {
  const { chance, pick } = dice(seed);
  const service = await startService({ port: 0, quiet: true });
  const sailors = await startBoth(service);
  for (let i = 0; i < count; i++) {
    const sailor = pick(sailors);
    const kind = pick(listed);
    const store = sailor.store(kind);
    if (!store.isInit) await sailor.client.chats.startChat(store, sailor.targets[kind]);
    sailor.say(kind, `${seed}-${i}`);
    if (chance(0.06)) sailor.giveGift();
    if (chance(0.02)) sailor.openGift();
    if (chance(0.12) && store.message?.list.length)
      sailor.client.chats.delete(store, pick(store.message.list));
    if (chance(0.03)) sailor.recallOne(kind);
    if (chance(0.05)) store.clear();
    if (chance(0.005) && kind !== ChatType.Club) {
      store.clear();
      await pause(50); // a member needs longer to return to the list
      await sailor.client.chats.removeChat(kind, sailor.targets[kind]);
    }
    if (chance(0.02)) service.control.sockets(sailor.id, pick(trouble));
    if (chance(0.005)) {
      sailor.client.kill();
      await sailor.startApp();
    }
    if (chance(0.2)) await pause(3);
  }
  for (const sailor of sailors) await sailor.requestsSettled();
  await vi.waitFor(
    async () => {
      for (const sailor of sailors) {
        expect(service.control.waiting(sailor.id)).toEqual([]);
        for (const kind of listed) await sailor.expectConsistent(kind);
      }
    },
    { timeout: 30_000, interval: 500 },
  );
  for (const { client } of sailors) client.kill();
  await service.stop();
}
