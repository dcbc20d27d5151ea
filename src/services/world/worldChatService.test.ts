import { beforeEach, expect, test, vi } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { ChatContentType, SocketStatus, type TextContent } from '../../models/chat';
import { readBatch } from './worldChatService';

test.each([
  ['the first response ever, wherever it begins', true, undefined, 40, { store: true, fetch: true }],
  ['the response that was requested', true, 7, 7, { store: true, fetch: true }],
  ['a response that came too late', true, 7, 5, { store: false, fetch: false }],
  ['a response that leaves a gap', true, 7, 9, { store: false, fetch: false }],
  ['a new message before the first response', false, undefined, 7, { store: false, fetch: false }],
  ['the next message', false, 7, 7, { store: true, fetch: false }],
  ['a message behind a gap', false, 7, 9, { store: false, fetch: true }],
  ['a message that is stored already', false, 7, 6, { store: false, fetch: false }],
])('whether a batch is stored, and more is fetched: %s', (_, isFetch, expected, first, result) => {
  expect(readBatch(isFetch, expected, first)).toEqual(result);
});

const leo = '10001';
freshWorlds();
let client: Client;
beforeEach(async () => {
  client = await openClient();
  await client.signIn(leo);
});

const said = (pos: number, text: string) => ({
  pos,
  datetime: Date.now(),
  from: '10002',
  msg: { id: text, msg_type: 1, msg: { text }, send_user: { id: '10002' }, send_time: Date.now() },
});

test('a new phone starts at the end of the channel, and its ticker shows the newest batch', async () => {
  const { worldChatService: channel } = await import('./worldChatService');
  const { worldChatStore: store } = client.stores;
  await vi.waitFor(() => expect(store.lastWorldChatBubble).toBeDefined());
  store.setIsShowBubble(true);

  const pos = (await channel.getLocalPos())!;
  const waiting = () => store.worldChatBubbleList.map(({ id }) => id);
  await channel.saveWorldMsg([said(pos, 'one')], false);
  // The last message can't be read. It is skipped, and the channel doesn't wait for it.
  await channel.saveWorldMsg(
    [said(pos + 1, 'two'), JSON.stringify(said(pos + 2, 'three')), '{"pos":'],
    false,
  );
  expect(waiting()).toEqual(['three', 'two']);
  expect(await channel.getLocalPos()).toBe(pos + 4);

  store.setIsShowBubble(false);
  expect(waiting()).toEqual([]);
  expect(store.lastWorldChatBubble?.id).toBe('three');
});

test('messages that a moderator removes disappear from chat and ticker, also after an absence', async () => {
  const { worldChatService: channel } = await import('./worldChatService');
  const { worldChatApi } = await import('../../api/worldChatApi');
  const { worldChatStore: store, appStore, selfStore } = client.stores;
  await vi.waitFor(() => expect(store.lastWorldChatBubble).toBeDefined());
  await client.chats.startChat(store, 'world');
  const texts = () => store.message!.list.flatMap(({ content }) => (content as TextContent).text ?? []);
  const [first, second, third, fourth] = store
    .message!.list.filter(({ sender, contentType }) => sender !== leo && contentType === ChatContentType.Text)
    .map(({ socketPos, content }) => ({ pos: socketPos!, text: (content as TextContent).text! }));
  const take = ({ pos }: { pos: number }) => service.control.world({ pos, status: SocketStatus.Delete });

  // When the phone goes offline, nobody has deleted a message yet.
  appStore.disconnectSocket();
  take(first);
  const asked = vi.spyOn(worldChatApi, 'getUpdatedMsg').mockRejectedValueOnce(new Error('lost'));
  appStore.reconnectSocket(selfStore.token!);
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  expect(texts()).toContain(first.text);
  take(second); // the second change also brings the one that was missed
  await vi.waitFor(() => expect(texts()).not.toContain(first.text));
  expect(texts()).not.toContain(second.text);

  appStore.disconnectSocket();
  take(third);
  appStore.reconnectSocket(selfStore.token!);
  await vi.waitFor(() => expect(texts()).not.toContain(third.text));
  expect(texts()).toContain(fourth.text);

  store.setIsShowBubble(true);
  const pos = (await channel.getLocalPos())!;
  channel.onWorldMsg({ data: [said(pos, 'rude'), said(pos + 1, 'kind')] });
  channel.onStatus({ pos, status: SocketStatus.Delete });
  await vi.waitFor(() => expect(texts()).toContain('kind'));
  await vi.waitFor(() => expect(texts()).not.toContain('rude'));
  expect(store.worldChatBubbleList.map(({ id }) => id)).toEqual(['kind']);
});

test('the channel goes on when the service counts from a lower place, and ignores repeats', async () => {
  const { worldChatService: channel } = await import('./worldChatService');
  const { worldChatStore: store } = client.stores;
  await vi.waitFor(() => expect(store.lastWorldChatBubble).toBeDefined());
  await client.chats.startChat(store, 'world');
  const texts = () => store.message!.list.flatMap(({ content }) => (content as TextContent).text ?? []);
  const pos = (await channel.getLocalPos())!;
  const before = Array.from({ length: 9 }, (_, at) => said(pos + at, `before ${at}`));
  await channel.saveWorldMsg(before, false);

  await channel.saveWorldMsg([before[2]], false);
  expect(await channel.getLocalPos()).toBe(pos + 9);

  channel.onWorldMsg({ data: [said(pos, 'after')] });
  await vi.waitFor(() => expect(texts()).toContain('after'));
  expect(await channel.getLocalPos()).toBe(pos + 1);
  channel.onStatus({ pos, status: SocketStatus.Delete }); // the change is about the new message at this place
  await vi.waitFor(() => expect(texts()).not.toContain('after'));
  expect(texts()).toContain('before 0');
});

test('the greeting of a packet rains icons when it comes alone, not in a batch', async () => {
  const { worldChatStore: store } = client.stores;
  const { PackType } = await import('../../models/chat/enums');
  const sum = { user_num: 2, total_money: 6666 };
  await vi.waitFor(() => expect(store.lastWorldChatBubble).toBeDefined());
  expect(store.keywordIconList).toEqual([]);
  service.control.change(leo, { diamond: 100_000 });
  await client.actions.sendPacket({ type: PackType.World, memo: 'HAPPY BIRTHDAY Hannah', ...sum });
  await vi.waitFor(() => expect(store.keywordIconList[0]).toEqual({ text: '🎂' }));
  expect(store.packetMoneyKeywordIconList).toEqual([{ text: '💰' }]);
});
