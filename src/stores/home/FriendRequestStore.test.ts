import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import type { Client } from '../../../tests/client';
import { meanwhile } from '../../../tests/meanwhile';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { ChatContentType, ChatType } from '../../models/chat';
import { RefreshState } from '../paging/PagedList';

const leo = '10001';
const freya = '10030';

freshWorlds();

const friendsOf = ({ stores }: Client) =>
  stores.selfStore.friendList?.list.flatMap(({ items }) => items.map(({ user_id }) => user_id));

/** Signs in Leo, and Freya, who can send him friend requests. */
async function meet() {
  const client = await openClient();
  await client.signIn(leo);
  await vi.waitFor(() => expect(client.stores.appStore.isSocketConnect).toBe(true));
  const { friendRequestStore, bubbleStore } = client.stores;
  await vi.waitFor(() => expect(bubbleStore.mainBubble).toBeDefined());

  const other = await openClient();
  await other.signIn(freya);
  const { friendApi } = await import('../../api/friendApi'); // sends as Freya, who signed in last
  const gift = { gift_id: 6, receiver_id: leo, private_flag: 0, flag_apply: 1 } as const;
  const ask = (num: number, apply_content: string) => friendApi.sendGift({ ...gift, num, apply_content });
  const { rechargeApi } = await import('../../api/rechargeApi');
  return { client, other, ask, rechargeApi, requests: friendRequestStore, bubbleStore };
}

test('one answer accepts two requests of one person, and each of their gifts comes once', async () => {
  const { client, other, ask, rechargeApi, requests, bubbleStore } = await meet();
  await ask(1, 'first');
  await vi.waitFor(() => expect(bubbleStore.mainBubble?.chat.friendRequestNum).toBe(1));

  requests.isViewRequest = true;
  await requests.getFriendRequestList(RefreshState.HeaderRefreshing);
  await ask(2, 'second');
  await vi.waitFor(() => expect(requests.result.list[0].apply_content).toBe('second'));
  expect(bubbleStore.mainBubble?.chat.friendRequestNum).toBe(1);
  expect(requests.result.list.map((one) => one.user.user_id).slice(0, 3)).toEqual([freya, freya, '10031']);

  const { ticket = 0 } = client.stores.selfStore.userInfo!;
  const answer = requests.handleRequest(requests.result.list[0], true);
  requests.handleRequest(requests.result.list[2], false); // ignored while the first answer is under way
  expect(requests.result.list.map(({ isLoading }) => isLoading).slice(0, 3)).toEqual([true, true, undefined]);
  await answer;
  expect(requests.result.list.map(({ status }) => status).slice(0, 3)).toEqual([1, 1, 0]);

  const { list: catalogue } = await rechargeApi.getGifts();
  const price = catalogue.find(({ id }) => id === 6)!.value;
  await vi.waitFor(() => expect(client.stores.selfStore.userTicket).toBe(ticket + 3 * price));

  // The service also sends the gifts as messages: each must appear in the chat only once.
  const greeted = async () => {
    const { list } = await client.chatDao.queryPage(leo, freya, ChatType.Private, 0, 99);
    return list.map(({ contentType }) => contentType).toSorted();
  };
  const { Gift, Text } = ChatContentType;
  await vi.waitFor(async () => expect(await greeted()).toEqual([Text, Gift, Gift].toSorted()));
  await vi.waitFor(() => expect(friendsOf(other)).toContain(leo));
  expect(friendsOf(client)).toContain(freya);
});

test('requests can be answered in a row, and an outdated friend list removes no new friend', async () => {
  const { client, ask, requests } = await meet();
  await ask(1, '');
  await requests.getFriendRequestList(RefreshState.FirstLoad);
  const [, second] = requests.result.list;
  const answers: Promise<void>[] = [];
  const { outcome } = await meanwhile(
    service,
    'GET /friends',
    () => client.stores.selfStore.fetchFriendList(),
    async () => {
      for (const at of [0, 1]) {
        answers.push(requests.handleRequest(requests.result.list[at], true));
        await when(() => requests.result.list[at].status === 1); // accepted; the friend list may follow later
      }
    },
  );
  await Promise.all([outcome, ...answers]);
  expect(friendsOf(client)).toEqual(expect.arrayContaining([freya, second.user.user_id]));
});

test('a refused request gives the money back; one answered elsewhere shows that answer', async () => {
  const { client, other, ask, requests } = await meet();
  const { account } = await ask(1, '');
  await requests.getFriendRequestList(RefreshState.FirstLoad);
  const [request] = requests.result.list;
  const said = () => client.seen.filter(([what]) => what === 'toast').map(([, text]) => text);
  service.control.faults({ path: '/friends/apply', method: 'PUT', status: 403, times: 1 });
  await requests.handleRequest(request, true);
  await vi.waitFor(() => expect(said()).toEqual(["That didn't work, please try again later"]));
  await requests.handleRequest(request, false);
  expect(requests.result.list[0].status).toBe(-1);
  await vi.waitFor(() => expect(other.stores.selfStore.userDiamond).toBeGreaterThan(account));
  expect(friendsOf(client)).not.toContain(freya);

  requests.result.update((one) => (one.id === request.id ? { ...one, status: 0 } : one));
  await requests.handleRequest(request, true);
  await vi.waitFor(() => expect(requests.result.list[0].status).toBe(-1));
  expect(said()).toHaveLength(1);
});
