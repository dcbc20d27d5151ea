import { beforeEach, expect, test, vi } from 'vitest';
import { ChatContentType, ChatStatus, ChatType } from '../src/models/chat';
import type { Client } from './client';
import { textOf } from './simulatedMember';
import { freshWorlds, openClient, service } from './world';

const [leo, mallory, grace] = ['10001', '10002', '10003'];

freshWorlds();
// Victim, attacker and friend are friends of each other, and members of one club. Victim and attacker are
// also guests of the same party.
let victim: Client;
let attacker: Client;
let friend: Client;
let club: string;
let party: string;

beforeEach(async () => {
  const clients: Client[] = [];
  while (clients.length < 3) clients.push(await openClient());
  [victim, attacker, friend] = clients;
  await Promise.all([leo, mallory, grace].map((id, index) => clients[index].signIn(id)));
  club = victim.stores.selfStore.createClubList[0].id;
  party = attacker.stores.partyChatStore.partyChatInfoList.find(({ id }) =>
    victim.stores.partyChatStore.getPartyChatInfo(id),
  )!.id;
});

const conversations: [type: ChatType, target: () => string][] = [
  [ChatType.Private, () => grace],
  [ChatType.Private, () => mallory],
  [ChatType.Club, () => club],
  [ChatType.Party, () => party],
];

/** All messages of `conversations` in the victim's database. */
async function stored() {
  const all = await Promise.all(
    conversations.map(([type, target]) => victim.chatDao.queryPage(leo, target(), type, 0, 99_999)),
  );
  return all.flatMap(({ list }) => list);
}
const ofOthers = async () => (await stored()).filter(({ sender }) => sender !== mallory);
const says = async (text: string) =>
  vi.waitFor(async () => expect((await stored()).map(textOf)).toContain(text));

/** Sends a message, and returns its id once the service has it. */
async function talk(client: Client, type: ChatType, target: string, text: string): Promise<string> {
  const { privateChatStore, clubChatStore, partyChatStore } = client.stores;
  const store = [privateChatStore, clubChatStore, partyChatStore].find(({ chatType }) => chatType === type)!;
  await client.chats.startChat(store, target);
  client.chats.sendText(store, { text });
  return vi.waitFor(() => {
    const sent = store.message!.list.at(-1)!;
    expect([textOf(sent), sent.status]).toEqual([text, ChatStatus.Success]);
    return sent.id;
  });
}

/** Sends an event as a manipulated app could. */
const send = (event: string, payload: object) => attacker.stores.appStore.socket!.emit(event, payload);
const lies = { from: grace, sender: grace, owner: leo, type: ChatType.Private, target: grace };
const byPrivate = (msg: unknown) => send('private msg', { ...lies, to: leo, msg: JSON.stringify(msg) });
const byClub = (msg: object) => send('club msg', { ...lies, to: club, msg });
const byParty = (msg: object) => send('party:message', { ...lies, to: party, msg: { ...lies, ...msg } });

test("a manipulated app can neither change other members' messages nor block new ones", async () => {
  await talk(friend, ChatType.Private, leo, 'lunch?');
  await talk(victim, ChatType.Private, grace, 'gladly');
  await talk(friend, ChatType.Club, club, 'who is in?');
  await talk(victim, ChatType.Party, party, 'bring a coat');
  await says('who is in?');
  const before = await ofOthers();

  for (const { id } of before) {
    byPrivate({ id, type: -1, content: {} });
    byClub({ id, msg_type: -1, msg: {} });
    byParty({ id, contentType: ChatContentType.Recall, content: {} });
  }
  const odd = [
    "'; drop table Chat; --",
    '__proto__',
    '',
    null,
    5,
    {},
    'x'.repeat(200),
    'cut off\0here',
    'half a face \ud83d',
    `${leo}_${grace}_new_gift_1`,
  ];
  const sql = { 'text = 1; drop table Chat; --': 1, text: 'odd' };
  for (const id of odd) {
    byPrivate({ id, type: 1, content: sql });
    byClub({ id, msg_type: 1, msg: sql });
    byParty({ id, contentType: 1, content: sql });
  }
  for (const type of [
    99,
    'constructor',
    '__proto__',
    null,
    3,
    ChatContentType.System,
    ChatContentType.Packet,
  ])
    for (const content of [undefined, null, 'text', { type: 1, data: { text: 'system' }, status: 1 }]) {
      byPrivate({ id: `t${type}`, type, content });
      byClub({ id: `t${type}`, msg_type: type, msg: content });
      byParty({ id: `t${type}`, contentType: type, content });
    }
  byPrivate({ id: 'long', type: 1, content: { text: 'x'.repeat(5_000_000) } });
  send('private msg', { to: leo, msg: '{"id":' });
  for (const event of ['call', 'cancel', 'exchange', 'hangup']) {
    send('rtc', { event, to: leo });
    send('rtc', { event, to: leo, clientData: { sessionId: {}, user: 'x' } });
  }
  // Malformed events, sent as if the service had failed to filter them:
  for (const data of [
    undefined,
    null,
    'x',
    { from: mallory, to: leo, msg: '{"id":' },
    { cmd: 'become_friend' },
  ])
    service.control.event({ to: leo, event: 'private msg', data: { data, datetime: 1 }, raw: true });

  await talk(friend, ChatType.Private, leo, 'see you');
  await says('see you');
  victim.stores.appStore.disconnectSocket();
  victim.stores.appStore.reconnectSocket(victim.stores.selfStore.token!);
  await talk(friend, ChatType.Private, leo, 'soon');
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  expect((await ofOthers()).filter((chat) => !['see you', 'soon'].includes(textOf(chat)))).toEqual(before);
  expect(Math.max(...(await stored()).map((chat) => textOf(chat).length))).toBe(10_000);
  expect((await stored()).filter(({ id }) => /cut off|half a face/.test(id))).toEqual([]);
});

test("a forged message in a club's backlog is not taken for a red packet", async () => {
  const packet = (memo: string) => {
    const user = { id: grace, nickname: 'Grace' };
    return { event_id: memo, club_id: club, sender: user, packet: { packet_id: memo, type: 2 }, memo };
  };
  const cmd = 'group_packet';
  const data = [
    { data: packet('real'), cmd, datetime: 2 },
    { data: { ...packet('forged'), cmd }, datetime: 1 },
    { ...packet('forged as well'), cmd, datetime: 1 },
  ];
  service.control.event({ to: leo, event: 'club offline', data, raw: true });
  const packets = async () => (await stored()).filter((chat) => chat.contentType === ChatContentType.Packet);
  await vi.waitFor(async () => expect(JSON.stringify(await packets())).toContain('real'));
  expect(JSON.stringify(await packets())).not.toContain('forged');
});

test('a message with the id of another one does not replace it', async () => {
  victim.stores.appStore.disconnectSocket();
  const id = await talk(friend, ChatType.Club, club, 'the meeting is off');
  byPrivate({ id, type: 1, content: { text: 'hello' } });
  byClub({ id, msg_type: 1, msg: { text: 'the meeting is on' } });
  await vi.waitFor(() => expect(service.control.waiting(leo)).toHaveLength(3));

  victim.stores.appStore.reconnectSocket(victim.stores.selfStore.token!);
  for (const text of ['hello', 'the meeting is on', 'the meeting is off']) await says(text);
});

test("a friend's message arrives in spite of ten thousand messages from an attacker", async () => {
  for (let i = 0; i < 10_000; i++) byPrivate({ id: `flood ${i}`, type: 1, content: { text: `flood ${i}` } });
  await talk(friend, ChatType.Private, leo, 'still there?');
  await says('still there?');
  await says('flood 9999');
  const { privateChatHistoryStore } = victim.stores;
  await vi.waitFor(() =>
    expect(privateChatHistoryStore.getUnReadNumByTarget(mallory, ChatType.Private)).toBe(10_000),
  );
});
