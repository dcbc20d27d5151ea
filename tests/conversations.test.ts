import { reaction } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { Flag } from '../src/core/enums';
import {
  type Chat,
  ChatContentType,
  ChatGiftStatus,
  ChatStatus,
  ChatSystemMsgType,
  ChatType,
} from '../src/models/chat';
import type { Client } from './client';
import { textOf } from './simulatedMember';
import { freshWorlds, openClient, service } from './world';

const [leo, yueran, stranger] = ['10001', '10002', '10040'];

freshWorlds();
let a: Client;
let b: Client;

beforeEach(async () => {
  [a, b] = [await openClient(), await openClient()];
  a.config.socket.overtime = 500;
  await Promise.all([a.signIn(leo), b.signIn(yueran)]);
  await vi.waitFor(() => expect(a.stores.appStore.translation).toBeDefined());
});

const chat = (client: Client) => client.stores.privateChatStore;
const open = (client: Client, target: string) => client.chats.startChat(chat(client), target);
const shown = (client: Client) => chat(client).message!.list;
const last = (client: Client) => shown(client).at(-1)!;
const say = (client: Client, text: string) => client.chats.sendText(chat(client), { text });

const rows = ({ stores }: Client) => stores.privateChatHistoryStore.privateChatHistoryList;
const row = (client: Client, target: string) => rows(client).find((one) => one.target === target);
/** The text below a conversation's name in the list. */
const summary = (client: Client, target: string) =>
  client.display.lastChatPrivate(row(client, target)?.lastChat, { nickname: '林悦然' });

/** Collects every value that `read` returns from now on, even those that last for a moment only. */
function followed<Value>(read: () => Value): Value[] {
  const values: Value[] = [];
  reaction(read, (value) => void values.push(value));
  return values;
}

test('a message is shown at once, then delivered, and moves its conversation up', async () => {
  await open(a, yueran);
  const states = followed(() => chat(a).message?.list.at(-1)?.status);
  say(a, 'hello');
  await vi.waitFor(() => expect(states).toEqual([ChatStatus.Loading, ChatStatus.Success]));
  await vi.waitFor(() => expect(rows(b).find(({ isTop }) => !isTop)?.target).toBe(leo));
  expect([summary(a, yueran), summary(b, leo)]).toEqual(['hello', 'hello']);
});

test.each([
  ['somebody who is no friend', () => {}, stranger, 'User is not your friend.'],
  [
    'somebody who has blocked the member',
    () => service.control.change(yueran, { blocks: [leo] }),
    yueran,
    '',
  ],
])('a message to %s fails, and a notice below it says why', async (_, before, target, reason) => {
  before();
  await open(a, target);
  say(a, 'hello');
  await vi.waitFor(() => {
    const [message, notice] = shown(a).slice(-2);
    expect([textOf(message), message.status]).toEqual(['hello', ChatStatus.Fail]);
    expect(notice.sender).toBe('system');
    expect(a.display.lastChatPrivate(notice)).toBe(
      reason || a.stores.appStore.translation!.theAccountHasBeenBanned,
    );
  });
});

test('a lost message is marked until it is sent again, and is then the last one of the chat', async () => {
  const listed = (unsent: ChatStatus | null = null) =>
    vi.waitFor(() => expect(row(a, yueran)?.unsent).toBe(unsent));
  await open(a, yueran);
  service.control.sockets(leo, 'refuse');
  service.control.sockets(leo, 'cut');
  say(a, 'first');
  const failed = await vi.waitFor(() => {
    expect(textOf(last(a))).toBe('first');
    return last(a);
  });
  chat(a).clear();
  await listed(ChatStatus.Loading);
  await listed(ChatStatus.Fail);
  await open(a, yueran);

  service.control.sockets(leo, 'accept');
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(true));
  say(a, 'second');
  await vi.waitFor(() =>
    expect(last(a)).toMatchObject({ status: ChatStatus.Success, content: { text: 'second' } }),
  );
  await listed(ChatStatus.Fail);
  await a.chats.resend(chat(a), failed);
  await listed();
  await vi.waitFor(() => expect(last(a)).toMatchObject({ id: failed.id, status: ChatStatus.Success }));
  expect(shown(a).at(-2)).toMatchObject({ content: { text: 'second' }, isShowTimestamp: true });

  chat(a).clear();
  await open(a, yueran);
  expect(shown(a).slice(-2).map(textOf)).toEqual(['second', 'first']);
});

test('a message that was being sent when the app ended is marked as failed at the next start', async () => {
  await open(a, yueran);
  service.control.sockets(leo, 'refuse');
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  say(a, 'first');
  await vi.waitFor(() => expect(row(a, yueran)?.unsent).toBe(ChatStatus.Loading));
  a.kill();
  service.control.sockets(leo, 'accept');
  a = await openClient({ folder: a.folder });
  await a.start();
  await vi.waitFor(() => expect(row(a, yueran)?.unsent).toBe(ChatStatus.Fail));
});

test('the list shows the last message of the chat, also when an older one arrives later', async () => {
  const place = { owner: leo, target: yueran, type: ChatType.Private, sender: yueran };
  const now = Date.now();
  const sent = { ...place, contentType: ChatContentType.Text, status: ChatStatus.Success };
  const said = (text: string, createTime: number) =>
    ({ ...sent, id: text, content: { text }, createTime }) as Chat;
  await a.chats.onReceive(chat(a), [said('later', now + 50)]);
  await a.chats.onReceive(chat(a), [said('overtaken', now)]);
  await open(a, yueran);
  expect(shown(a).slice(-2).map(textOf)).toEqual(['overtaken', 'later']);
  await vi.waitFor(() => expect(summary(a, yueran)).toBe('later'));
});

/** Messages from Yueran arrive that were sent at these times, in milliseconds since 1970. */
function receive(...times: number[]): Promise<Chat[]> {
  const place = { owner: leo, target: yueran, type: ChatType.Private, sender: yueran };
  const sent = { ...place, contentType: ChatContentType.Text, status: ChatStatus.Success };
  const said = times.map((time) => ({
    ...sent,
    id: `${time}`,
    content: { text: `${time}` },
    createTime: time,
  }));
  return a.chats.onReceive(chat(a), said as Chat[]);
}

test('a message shows no time of its own soon after the last one, also if older ones were loaded since', async () => {
  const minute = 60_000;
  await receive(10 * minute, 70 * minute);
  await a.chats.startChat(chat(a), yueran, 1);
  await a.chats.fetch(chat(a), 1);
  await receive(72 * minute);
  expect(shown(a).map(({ isShowTimestamp }) => isShowTimestamp)).toEqual([true, true, undefined]);
});

test('a late message that is older than the loaded page appears with the next page', async () => {
  await receive(1, 3, 4);
  await a.chats.startChat(chat(a), yueran, 1);
  await receive(2);
  expect(shown(a).map(textOf)).toEqual(['4']);
  await a.chats.fetch(chat(a), 3);
  expect(shown(a).map(textOf)).toEqual(['1', '2', '3', '4']);
});

test('messages of an absence show "getting", then count as unread until the chat is opened', async () => {
  const { appStore, renderStore, privateChatHistoryStore } = a.stores;
  const unread = () => rows(a).reduce((sum, { unReadNum }) => sum + unReadNum, 0);
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  const before = unread();
  appStore.setRoute('App', 'Messages');
  appStore.disconnectSocket();
  for (const text of ['one', 'two', 'three']) service.control.message(yueran, { to: leo, text });

  const getting = followed(() => renderStore.isShowGetting);
  appStore.reconnectSocket(a.stores.selfStore.token!);
  await vi.waitFor(() => expect(row(a, yueran)?.unReadNum).toBe(3));
  await vi.waitFor(() => expect(getting).toEqual([true, false]));
  expect(summary(a, yueran)).toBe('three');
  await vi.waitFor(() =>
    expect([privateChatHistoryStore.sumUnReadNum, unread()]).toEqual([before + 3, before + 3]),
  );

  await open(a, yueran);
  await vi.waitFor(() => expect(row(a, yueran)?.unReadNum).toBe(0));
  await vi.waitFor(() => expect(privateChatHistoryStore.sumUnReadNum).toBe(before));
});

test('a new phone knows that it has all chats only after those that were on their way', async () => {
  a.kill();
  for (let line = 0; line < 200; line++) service.control.message(yueran, { to: leo, text: `${line}` });
  a = await openClient(); // another phone: nothing is stored on it
  const { appStore, privateChatHistoryStore } = a.stores;
  const isSure = () => appStore.hasSentMissed && appStore.receiveOnlinePrivateMsgFlag;
  const chats = followed(() => isSure() && privateChatHistoryStore.privateChatHistoryList.length);
  await a.signIn(leo);
  await vi.waitFor(() => expect(chats.at(-1)).toBeTruthy());
  expect(chats).not.toContain(0);
});

test.each([
  ['arrives with them', false],
  ['arrived before, and is still being stored', true],
])('a new message appears below those of an absence, also when a gift %s', async (_, isBefore) => {
  const { appStore } = a.stores;
  const gift = () => b.friendApi.sendGift({ gift_id: 1, receiver_id: leo, num: 1, private_flag: Flag.no });
  const database = await a.chatDao.database();
  let goOn = (_: unknown) => {};
  // Blocks the database, as on a slow phone.
  database.transaction(() => new Promise((resolve) => (goOn = resolve)));
  if (isBefore) await Promise.all([new Promise((came) => appStore.socket!.on('private msg', came)), gift()]);
  appStore.disconnectSocket();
  if (!isBefore) await gift();
  service.control.message(yueran, { to: leo, text: 'hours ago' });
  service.control.clock({ by: 3 * 3_600_000 });
  appStore.reconnectSocket(a.stores.selfStore.token!);
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  service.control.message(yueran, { to: leo, text: 'just now' });
  setTimeout(goOn, 200);
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  await open(a, yueran);
  expect(shown(a).slice(-2).map(textOf)).toEqual(['hours ago', 'just now']);
});

test("a reservation's bill is shown as paid, also when the bill and the payment arrive together", async () => {
  const { chatBuilder } = await import('../src/models/chat/chatBuilder');
  const bill = (reserve_id: number, isPaid: Flag) => {
    const data = { reserve_id, index: 1, is_tail: isPaid, is_update: isPaid };
    const content = { type: ChatSystemMsgType.PrivateLifestyleRemainOrder, data };
    const id = chatBuilder.genLifestyleChatId(reserve_id, 1);
    return chatBuilder.buildSystem(leo, ChatType.Private, leo, content, 1, ChatStatus.Success, id);
  };
  await b.chats.onReceive(chat(b), [bill(1, Flag.no)]);
  await b.chats.onReceive(chat(b), [bill(1, Flag.yes), bill(2, Flag.no), bill(2, Flag.yes)]);
  await open(b, leo);
  expect(shown(b).slice(-2)).toMatchObject([1, 2].map((id) => ({ content: bill(id, Flag.yes).content })));
});

test('a chat that is opened while a message arrives shows it, and counts it as read', async () => {
  const place = { owner: leo, target: yueran, type: ChatType.Private, sender: yueran };
  const texts: string[] = [];
  // Opens the chat at each of the 80 microtasks after the message's arrival.
  for (let moment = 0; moment < 80; moment++) {
    chat(a).clear();
    const text = `at ${moment}`;
    texts.push(text);
    const message = {
      ...place,
      id: text,
      contentType: ChatContentType.Text,
      content: { text },
      createTime: moment,
    };
    const arriving = a.chats.onReceive(chat(a), [{ ...message, status: ChatStatus.Success } as Chat]);
    for (let step = 0; step < moment; step++) await null;
    await open(a, yueran);
    await arriving;
    expect(shown(a).slice(-20).map(textOf), text).toEqual(texts.slice(-20));
    await vi.waitFor(() => expect(row(a, yueran)?.unReadNum, text).toBe(0));
  }
});

test('a chat whose page the member has left before it was loaded does not count as open', async () => {
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { preloadChat } = await import('../src/screens/chat/useOpenChat');
  const starting = preloadChat(chat(b), leo);
  b.moveOn();
  expect(await starting).toBe(false);
  await open(a, yueran);
  say(a, 'did you see?');
  await vi.waitFor(() => expect(row(b, leo)).toMatchObject({ unReadNum: 1 }));
});

test('a message is not stored when its conversation can not be, and arrives again', async () => {
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { privateChatHistoryDao } = await import('../src/db/privateChatHistoryDao');
  vi.spyOn(privateChatHistoryDao, 'merge').mockRejectedValueOnce(new Error('disk full'));
  service.control.message(leo, { to: yueran, text: 'hello' });
  await vi.waitFor(() => expect(privateChatHistoryDao.merge).toHaveBeenCalled());
  expect(row(b, leo)).toBeUndefined();

  service.control.sockets(yueran, 'cut');
  await vi.waitFor(() =>
    expect(row(b, leo)).toMatchObject({ unReadNum: 1, lastChat: { content: { text: 'hello' } } }),
  );
});

test('the giver sees that a gift was opened, even if the app ended while it stored that', async () => {
  await b.chats.sendGift(chat(b), { recordId: 55, status: ChatGiftStatus.Wrapped }, leo);
  const insert = b.chatDao.insert.bind(b.chatDao);
  vi.spyOn(b.chatDao, 'insert').mockImplementationOnce(async (...given) => {
    const stored = await insert(...given);
    b.kill();
    return stored;
  });
  const opened = { event_id: 'opened', type: 7, content: { gift_record_id: 55 } };
  const data = { cmd: 'private_system_msg', from: Number(leo), data: opened };
  service.control.event({ to: yueran, event: 'private msg', data: { data, datetime: 1 }, raw: true });
  await vi.waitFor(() => expect(b.chatDao.insert).toHaveBeenCalled());

  b = await openClient({ folder: b.folder });
  await b.start();
  await vi.waitFor(() => expect(service.control.waiting(yueran)).toEqual([]));
  const { list } = await b.chatDao.queryPage(yueran, leo, ChatType.Private, 0, 2);
  expect(list[1].content).toEqual({ recordId: 55, status: ChatGiftStatus.Unwrapped });
});

test('a gift that is deleted unopened no longer counts as waiting', async () => {
  await b.friendApi.sendGift({ gift_id: 1, receiver_id: leo, num: 1, private_flag: 0 });
  await vi.waitFor(() => expect(row(a, yueran)?.unWrapGiftNum).toBe(1));
  await open(a, yueran);
  await a.chats.delete(chat(a), last(a));
  await vi.waitFor(() => expect(row(a, yueran)?.unWrapGiftNum).toBe(0));
});

test('messages of clubs and parties that arrive before the lists count as unread', async () => {
  const { clubChatStore, partyChatStore, selfStore } = a.stores;
  const [party] = b.stores.partyChatStore.partyChatInfoList;
  const club = String(selfStore.createClubList[0].id);
  await vi.waitFor(() => expect(service.control.waiting(yueran)).toEqual([]));
  b.stores.appStore.disconnectSocket();
  await a.chats.startChat(clubChatStore, club);
  await a.chats.startChat(partyChatStore, party.id);
  for (const store of [clubChatStore, partyChatStore]) a.chats.sendText(store, { text: 'who is in?' });
  await vi.waitFor(() => expect(service.control.waiting(yueran).length).toBeGreaterThan(1));

  let come = () => {};
  const lists = new Promise<void>((resolve) => (come = resolve));
  for (const path of ['/users/clubs', '/party/chat_list'])
    service.control.faults({ path, hold: () => lists, times: 9 });
  b = await openClient();
  b.config.startGate.sideLimit = 50;
  await b.signIn(yueran);
  await vi.waitFor(() => expect(service.control.waiting(yueran)).toEqual([]));
  come();
  await vi.waitFor(() => {
    expect(b.stores.clubChatStore.getHistoryByClubId(club)).toMatchObject({ unReadNum: 1 });
    expect(row(b, party.id)).toMatchObject({ unReadNum: 1, lastChat: { content: { text: 'who is in?' } } });
  });
});

test('messages that arrive before the lists, at the next sign-in, leave pins alone and count as unread', async () => {
  const { partyChatStore } = a.stores;
  const party = b.stores.partyChatStore.partyChatInfoList[0].id;
  const sayToBoth = async (text: string) => {
    await open(a, yueran);
    await say(a, text);
    await a.chats.startChat(partyChatStore, party);
    await a.chats.sendText(partyChatStore, { text });
  };
  const arrived = (text: string) =>
    vi.waitFor(() => {
      for (const target of [leo, party])
        expect(row(b, target)).toMatchObject({ lastChat: { content: { text } } });
    });
  await b.actions.setFriendTop(leo, Flag.yes);
  await sayToBoth('one');
  await arrived('one');
  const unread = row(b, party)!.unReadNum;

  await b.nextMember('10003');
  await sayToBoth('two');
  for (const path of ['/friends', '/party/chat_list'])
    service.control.faults({ path, hold: () => new Promise(() => {}), times: 9 });
  b.config.startGate.sideLimit = 50;
  await b.nextMember(yueran);
  await arrived('two');
  expect([row(b, leo)?.isTop, row(b, party)?.unReadNum]).toEqual([Flag.yes, unread + 1]);
});

test('the button for unread messages loads all up to the first one', async () => {
  for (let i = 0; i < 30; i++) service.control.message(yueran, { to: leo, text: `new ${i}` });
  await vi.waitFor(() => expect(row(a, yueran)?.unReadNum).toBe(30));
  await open(a, yueran);
  expect([shown(a).length, chat(a).unReadNum, chat(a).isShowClimb]).toEqual([20, 30, true]);
  await chat(a).climb();
  expect([textOf(shown(a)[0]), shown(a).length, chat(a).isShowClimb]).toEqual(['new 0', 30, false]);
});

test('both members see a recall, even if it arrives before the message', async () => {
  await open(a, yueran);
  await open(b, leo);
  service.control.sockets(leo, 'swap');
  say(b, 'too much');
  await vi.waitFor(() =>
    expect(last(b)).toMatchObject({ status: ChatStatus.Success, content: { text: 'too much' } }),
  );
  await b.chats.recall(chat(b), last(b));
  const words = ["You've recalled a message", '"林悦然" recalled a message'];
  await vi.waitFor(() => {
    expect([last(b), last(a)].map((one) => a.display.lastChatPrivate(one, { nickname: '林悦然' }))).toEqual(
      words,
    );
    expect([summary(b, leo), summary(a, yueran)].at(1)).toBe(words[1]);
  });
});

test('a message that was recalled during an absence is never shown', async () => {
  const { chatBuilder } = await import('../src/models/chat/chatBuilder');
  const text = (id: string): Chat => ({
    ...chatBuilder.buildText(leo, ChatType.Private, leo, { text: id }, 1, ChatStatus.Success, id),
    owner: yueran,
  });
  const recall = { ...text('too much'), contentType: ChatContentType.Recall, content: {} } as Chat;
  const insert = b.chatDao.insert.bind(b.chatDao);
  vi.spyOn(b.chatDao, 'insert').mockImplementationOnce(async (...given) => {
    await new Promise((resolve) => setTimeout(resolve, 50)); // inserting takes as long on a slow phone
    return insert(...given);
  });
  const storing: Promise<unknown>[] = [];
  for (const part of [text('before it'), text('too much'), recall]) {
    storing.push(b.chats.onReceive(chat(b), [part], true));
    await new Promise(setImmediate);
  }
  await Promise.all(storing);
  const { list } = await b.chatDao.queryPage(yueran, leo, ChatType.Private, 0, 1);
  expect(list.map(({ id, content }) => [id, content])).toEqual([['too much', {}]]);
});

test('a recall that fails leaves the message, and the member reads that it failed', async () => {
  await open(a, yueran);
  say(a, 'too much');
  await vi.waitFor(() => expect(last(a).status).toBe(ChatStatus.Success));
  for (const trouble of ['lose-request', 'refuse'] as const) service.control.sockets(leo, trouble);
  const states = followed(() => last(a).status);
  await a.chats.recall(chat(a), last(a));
  expect(states).toEqual([ChatStatus.recalling, ChatStatus.Success]);
  expect([textOf(last(a)), a.seen.at(-1)?.[1]]).toEqual([
    'too much',
    a.stores.appStore.translation!.yourNetworkIsNotStable,
  ]);
});

test('a message that is deleted while it waits for the connection is never sent', async () => {
  a.config.socket.overtime = 20_000;
  await open(a, yueran);
  service.control.sockets(leo, 'refuse');
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  const write = async (text: string) => {
    say(a, text);
    await vi.waitFor(() => expect(textOf(last(a))).toBe(text));
  };
  await write('a whole conversation');
  await a.chats.removeChat(ChatType.Private, yueran);
  await open(a, yueran);
  await write('one message');
  await a.chats.delete(chat(a), last(a));
  await write('meant');
  service.control.sockets(leo, 'accept');
  await vi.waitFor(() => expect(last(a).status).toBe(ChatStatus.Success));
  expect(service.control.messages(leo, yueran).map(({ text }) => text)).toEqual(['meant']);
});

test('a conversation is deleted with all its messages and what was being written, or not at all', async () => {
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { privateChatHistoryDao } = await import('../src/db/privateChatHistoryDao');
  const { draftOf } = await import('../src/stores/chat/drafts');
  const draft = draftOf(`private@${leo}`);
  const left = async () => [
    draft.text,
    (await b.chatDao.queryPage(yueran, leo, ChatType.Private, 0, 9)).list.length,
    (await privateChatHistoryDao.queryByOwner(yueran)).some(({ target }) => target === leo),
  ];
  draft.type('I wanted');
  service.control.message(leo, { to: yueran, text: 'hello' });
  await vi.waitFor(async () => expect(await left()).toEqual(['I wanted', 1, true]));
  vi.spyOn(privateChatHistoryDao, 'delete').mockRejectedValueOnce(new Error('database is locked'));
  await expect(b.chats.removeChat(ChatType.Private, leo)).rejects.toThrow();
  expect(await left()).toEqual(['I wanted', 1, true]);
  await b.chats.removeChat(ChatType.Private, leo);
  expect(await left()).toEqual(['', 0, false]);
});

test('a message to the world channel whose response was lost is sent and paid once', async () => {
  const { worldChatStore, selfStore, appStore } = a.stores;
  await a.chats.startChat(worldChatStore, 'world');
  const before = service.control.change(leo, {}).diamond;
  const states = followed(
    () => worldChatStore.message?.list.find((one) => textOf(one) === 'hello, world')?.status,
  );
  service.control.sockets(leo, 'lose-answer');
  a.chats.sendText(worldChatStore, { text: 'hello, world' });
  await vi.waitFor(() => expect(service.control.change(leo, {}).diamond).toBeLessThan(before));
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(false));
  await vi.waitFor(() => expect(states.at(-1)).toBe(ChatStatus.Success));
  await new Promise((resolve) => setTimeout(resolve, a.config.socket.overtime));
  expect(states.at(-1)).toBe(ChatStatus.Success);
  expect(selfStore.userDiamond).toBe(service.control.change(leo, {}).diamond);

  // The member may still confirm a dialog that offered to send the message again: the app must not send it
  // a second time.
  const statesBefore = [...states];
  await a.chats.resend(
    worldChatStore,
    worldChatStore.message!.list.find((one) => textOf(one) === 'hello, world')!,
  );
  expect(states).toEqual(statesBefore);
});

test('a message to a member who has blocked the sender can not be recalled', async () => {
  await open(a, yueran);
  say(a, 'too much');
  await vi.waitFor(() => expect(last(a).status).toBe(ChatStatus.Success));
  service.control.change(yueran, { blocks: [leo] });
  await a.chats.recall(chat(a), last(a));
  const { theAccountHasBeenBanned } = a.stores.appStore.translation!;
  const lines = shown(a)
    .slice(-2)
    .map((one) => a.display.lastChatPrivate(one));
  expect(lines).toEqual(['too much', theAccountHasBeenBanned]);
});

test('a sign-in on another phone signs the member out on this one', async () => {
  const other = await openClient();
  await other.signIn(leo);
  await vi.waitFor(() => {
    expect(a.seen).toContainEqual(['toast', 'Session timed out, please relog', undefined]);
    expect(a.seen.at(-1)).toEqual(['open', 'Auth']);
  });
  expect([a.stores.selfStore.token, rows(a)]).toEqual([undefined, []]);
});

test('an accepted guest gets the chat of the party at once, with its new messages', async () => {
  const applicant = '10017';
  const guest = await openClient();
  await guest.signIn(applicant);
  const party = a.stores.partyChatStore.partyChatInfoList.find(
    ({ name }) => name === 'Lane House Open Evening',
  )!;
  const { list } = await a.partyApi.getPartyApplyListNew(party.id, { pos: 0, limit: 9 });
  const application = list.find(({ user }) => String(user.id) === applicant)!;
  await a.partyApi.handlePartyApply(application.id, { id: application.id, result: 1 });

  const { partyChatStore } = a.stores;
  await a.chats.startChat(partyChatStore, party.id);
  a.chats.sendText(partyChatStore, { text: 'welcome' });
  await vi.waitFor(() => expect(row(guest, party.id)?.lastChat?.content).toEqual({ text: 'welcome' }));
  expect(guest.stores.partyChatStore.getPartyChatInfo(party.id)).toMatchObject({
    name: party.name,
    join_num: party.join_num + 1,
  });
  await vi.waitFor(() =>
    expect(partyChatStore.getPartyChatInfo(party.id)!.join_num).toBe(party.join_num + 1),
  );
});

test("an invitation to a party appears in the sender's chat, with the party's picture", async () => {
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { PartyInvitations } = await import('../src/screens/party/invite/invitations');
  const { partyChatStore, selfStore } = b.stores;
  const [{ id, name, small_pic_url }] = await partyChatStore.initPartyChatInfo();
  const [{ items }] = (await selfStore.fetchFriendList()).list;
  const friend = String(items[0].user_id);
  const next = { id: '10005', name: 'Chosen meanwhile' };
  const invitations = new PartyInvitations(id);
  invitations.friends.toggle({ id: friend, name: items[0].nickname });
  const sent = invitations.send();
  invitations.friends.toggle(next);
  await sent;
  expect(invitations.friends.chosen).toEqual([next]);
  expect(small_pic_url).toBeTruthy();
  const { lastChat } = row(b, friend) ?? {};
  expect(lastChat?.content).toMatchObject({ data: { party: { id, name, small_pic_url } } });
});
