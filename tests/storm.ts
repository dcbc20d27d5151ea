import { expect, vi } from 'vitest';
import type { SocketAction } from '../service/control';
import { type Service, startService } from '../service/service';
import { Flag } from '../src/core/enums';
import { type Chat, ChatContentType, ChatStatus, ChatType, SocketStatus } from '../src/models/chat';
import type { Client } from './client';
import { seededRandom } from './seededRandom';
import { type Kind, kinds, SimulatedMember, textOf } from './simulatedMember';

const memberIds = ['10001', '10002'] as const;
const guest = '10003';
const trouble: SocketAction[] = ['cut', 'repeat', 'swap', 'lose-request', 'lose-answer'];
/** Requests that pay for something or open a gift, and whose responses may get lost. */
const paidRoutes = ['/gifts/send2', '/gifts/record/*', '/clubs/packet'];

/** Signs both members in, and opens the conversations that they share. */
async function startBoth(service: Service): Promise<SimulatedMember[]> {
  const members = memberIds.map((id, i) => new SimulatedMember(service, id, memberIds[1 - i]));
  for (const { id } of members) service.control.change(id, { diamond: 1_000_000 });
  for (const member of members) await member.startApp();
  const both = <T>(of: (client: Client) => T[]) =>
    of(members[0].client).find((id) => of(members[1].client).includes(id))!;
  const club = both(({ stores }) => stores.selfStore.allClubList.map(({ id }) => String(id)));
  const party = both(({ stores }) => stores.partyChatStore.partyChatInfoList.map(({ id }) => id));
  for (const member of members) {
    member.targets = { 1: member.other, 2: club, 5: party, 3: 'world' };
    await member.openAll();
  }
  // A club's managers can excuse members from its daily task. Whoever misses it leaves the club at midnight.
  const { members: ofClub } = service.control.club(club, {});
  for (const id of memberIds) ofClub[id].task_ignore_flag = Flag.yes;
  return members;
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * A random test: two members talk in every kind of conversation while the connection is cut and repeats,
 * swaps or loses messages, while time passes, and while their apps end or somebody else signs in on their
 * phones. They send gifts, and a moderator deletes messages from the world channel. Failed messages are sent
 * again, and gifts that didn't open are opened again. In the end both phones and the service must hold the
 * same.
 */
export async function storm(seed: number, count = 1000): Promise<void> {
  const { chance, pick } = seededRandom(seed);
  const service = await startService({ port: 0, quiet: true });
  const members = await startBoth(service);
  // The gifts of the seeded data, which new phones don't know.
  const former = new Set(service.control.gifts(...memberIds).map(({ id }) => id));
  // Waits until both phones have loaded the world channel: they may miss what is written there before.
  for (const member of members)
    await vi.waitFor(async () => expect(await member.messages(ChatType.World)).not.toEqual([]));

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
  const resend = async (member: SimulatedMember) => {
    for (const text of await member.resendFailed()) resent.add(text);
  };
  const deleteOne = async (member: SimulatedMember) => {
    const chat = (await member.messages(ChatType.World)).findLast(
      (one) => one.socketPos && textOf(one).startsWith(`${seed}-`) && !deleted.has(textOf(one)),
    );
    if (!chat) return;
    deleted.add(textOf(chat));
    service.control.world({ pos: chat.socketPos!, status: SocketStatus.Delete });
  };
  /**
   * The messages that `reader` must see in the end. Those that a moderator has deleted stay visible to their
   * authors.
   */
  const expectedFor = (kind: Kind, reader: SimulatedMember) =>
    said[kind].filter(({ from, text }) => from === reader.id || !deleted.has(text));
  const tellClub = (text: string) => {
    notices.push(`notice ${text}`);
    const data = { club_id: members[0].targets[ChatType.Club], message: { type: 1, content: { text } } };
    for (const to of memberIds) service.control.event({ to, event: 'club_system_message', data });
  };

  for (let i = 0; i < count; i++) {
    const member = pick(members);
    const kind = pick(kinds);
    const text = `${seed}-${i}`;
    said[kind].push({ from: member.id, text });
    member.say(kind, text);

    if (chance(0.02)) service.control.sockets(pick(memberIds), pick(trouble));
    if (chance(0.01)) service.control.clock({ by: 600_000 });
    if (chance(0.01)) service.control.topUp(pick(memberIds), { diamonds: 1 });
    if (chance(0.02)) member.giveGift();
    if (chance(0.01)) await member.openGift();
    if (chance(0.01)) service.control.faults({ path: pick(paidRoutes), lose: 'answer' });
    if (chance(0.01)) await deleteOne(member);
    if (chance(0.01)) member.sendPacket();
    if (chance(0.01)) tellClub(text);
    if (chance(0.02)) {
      const taken = await member.recallOne(pick([ChatType.Private, ChatType.Club, ChatType.Party]));
      if (taken) recallTexts.set(taken.chat.id, textOf(taken.chat));
      if (taken?.isRecalled) recalled.add(taken.chat.id);
    }
    if (chance(0.004)) for (const unsent of await member.restartApp()) resent.add(unsent);
    if (chance(0.003)) for (const unsent of await member.lendPhone(guest)) resent.add(unsent);
    if (chance(0.1)) await pause(5);
    if (chance(0.005)) await resend(member);
  }

  for (const member of members) await member.requestsSettled();
  service.control.noFaults();
  for (const member of members) await member.retryGifts();
  const settled = () =>
    compareMarks(members, deleted).catch((failure) => {
      for (const id of memberIds) service.control.sockets(id, 'cut'); // a new connection brings lost messages
      throw failure;
    });
  await vi.waitFor(settled, { timeout: 60_000, interval: 3000 });
  await vi.waitFor(
    async () => {
      for (const member of members) await resend(member);
      for (const kind of kinds) {
        for (const member of members) {
          const expected = expectedFor(kind, member)
            .map(({ text }) => text)
            .sort();
          const own = (await member.messages(kind)).filter((chat) =>
            originalText(chat).startsWith(`${seed}-`),
          );
          expect(own.map(originalText).sort(), `kind ${kind} at ${member.id}`).toEqual(expected);
          expect(own.filter(({ status }) => status === ChatStatus.Loading)).toEqual([]);
        }
      }
    },
    { timeout: 60_000, interval: 800 },
  );

  // Lost messages are sent again, and arrive after newer ones: only the other messages keep their order.
  const lost = JSON.stringify(memberIds.map((id) => service.control.lost(id)));
  for (const kind of kinds)
    for (const member of members) {
      const texts = (await member.messages(kind)).map(originalText);
      for (const from of memberIds) {
        const steady = expectedFor(kind, member)
          .filter((one) => one.from === from && !resent.has(one.text) && !lost.includes(one.text))
          .map(({ text }) => text);
        const there = texts.filter((text) => steady.includes(text));
        expect(there, `order of ${from} in kind ${kind} at ${member.id}`).toEqual(steady);
      }
    }

  await vi.waitFor(async () => {
    for (const member of members)
      for (const kind of kinds)
        for (const chat of await member.messages(kind))
          if (recalled.has(chat.id))
            expect([chat.contentType, chat.content], `${originalText(chat)} at ${member.id}`).toEqual([
              ChatContentType.Recall,
              {},
            ]);

    for (const kind of [ChatType.Private, ChatType.Club] as const) {
      const [mine, theirs] = await Promise.all(members.map((member) => member.extras(kind)));
      expect(mine.sort(), `gifts, packets and notices in kind ${kind}`).toEqual(theirs.sort());
      expect(mine).toEqual([...new Set(mine)]);
      if (kind === ChatType.Club) expect(mine).toEqual(expect.arrayContaining(notices));
    }
  });

  await vi.waitFor(async () => {
    for (const member of members) {
      const { privateChatHistoryStore } = member.client.stores;
      const row = privateChatHistoryStore.getHistoryByTarget(member.other, ChatType.Private);
      expect(row, `the list at ${member.id}`).toMatchObject(await member.summary());
      const open = service.control
        .gifts(...memberIds)
        .filter(({ id, state }) => state === 'opened' && !former.has(id));
      const seen = (await member.extras(ChatType.Private)).filter((one) => one.endsWith('Unwrapped'));
      expect(seen.sort(), `open gifts at ${member.id}`).toEqual(
        open.map(({ id }) => `gift ${id} Unwrapped`).sort(),
      );
    }
    const texts = service.control.messages(...memberIds).map(({ text }) => text);
    const own = texts.filter((text) => text.startsWith(`${seed}-`));
    expect(own.sort(), 'what the service has').toEqual(said[ChatType.Private].map(({ text }) => text).sort());
  });

  await countUnread(members, (id, action) => service.control.sockets(id, action));
  for (const { client } of members) client.kill();
  await service.stop();
}

/**
 * Checks the marks of messages before any is sent again: the other member has none of those that are marked
 * as failed, and all others, unless a moderator has deleted them.
 */
async function compareMarks(members: SimulatedMember[], deleted: ReadonlySet<string>): Promise<void> {
  for (const kind of kinds)
    for (const [member, reader] of [members, members.toReversed()]) {
      const read = new Map((await reader.messages(kind)).map((chat) => [chat.id, chat.contentType]));
      for (const chat of await member.messages(kind)) {
        const { id, status, contentType, sender } = chat;
        if (sender !== member.id || !textOf(chat) || deleted.has(textOf(chat))) continue;
        const what = `${textOf(chat)} of ${member.id} in kind ${kind}, ${ChatStatus[status!]}`;
        expect(status, what).not.toBe(ChatStatus.Loading);
        expect(read.get(id), what).toBe(status === ChatStatus.Fail ? undefined : contentType);
      }
    }
}

/**
 * Checks that each new message for closed chats counts as unread once, though the
 * connection repeats some and breaks.
 */
async function countUnread([a, b]: SimulatedMember[], disturb: (id: string, action: SocketAction) => void) {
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
export async function deletionStorm(seed: number, count = 400): Promise<void> {
  const { chance, pick } = seededRandom(seed);
  const service = await startService({ port: 0, quiet: true });
  const members = await startBoth(service);
  for (let i = 0; i < count; i++) {
    const member = pick(members);
    const kind = pick(listed);
    const store = member.store(kind);
    if (!store.isInit) await member.client.chats.startChat(store, member.targets[kind]);
    member.say(kind, `${seed}-${i}`);
    if (chance(0.06)) member.giveGift();
    if (chance(0.02)) member.openGift();
    if (chance(0.12) && store.message?.list.length)
      member.client.chats.delete(store, pick(store.message.list));
    if (chance(0.03)) member.recallOne(kind);
    if (chance(0.05)) store.clear();
    if (chance(0.005) && kind !== ChatType.Club) {
      store.clear();
      await pause(50); // a member takes even longer to go back to the list
      await member.client.chats.removeChat(kind, member.targets[kind]);
    }
    if (chance(0.02)) service.control.sockets(member.id, pick(trouble));
    if (chance(0.005)) {
      member.client.kill();
      await member.startApp();
    }
    if (chance(0.2)) await pause(3);
  }
  for (const member of members) await member.requestsSettled();
  await vi.waitFor(
    async () => {
      for (const member of members) {
        expect(service.control.waiting(member.id)).toEqual([]);
        for (const kind of listed) await member.expectConsistent(kind);
      }
    },
    { timeout: 30_000, interval: 500 },
  );
  for (const { client } of members) client.kill();
  await service.stop();
}
