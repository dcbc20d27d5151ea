import { expect, test, vi } from 'vitest';
import type { IntroduceRequest } from '../src/models/introduction';
import { RefreshState } from '../src/stores/paging/PagedList';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const hannah = '10009';
const stranger = '10030';

freshWorlds();

/** Signs a member in on a new client, and returns it with its `inviteApi`. */
async function member(id: string) {
  const client = await openClient();
  await client.signIn(id);
  const { inviteApi } = await import('../src/api/inviteApi');
  return { client, inviteApi };
}

test('an accepted introduction earns rewards for the introducer, and for the member who introduced her', async () => {
  const from = await member(hannah);
  const to = await member(stranger);
  const { mobile, area_code } = service.control.members().find(({ id }) => id === stranger)!;
  await from.inviteApi.sendIntroduceApply(mobile, area_code.slice(1));
  await expect(from.inviteApi.sendIntroduceApply(mobile, area_code.slice(1))).rejects.toThrow(
    'Repeat Invitation',
  );

  const request = await vi.waitFor(() => {
    const shown = to.client.seen.find(([what, view]) => what === 'show' && view === 'introduction');
    expect(shown).toBeDefined();
    return shown![2] as { introduce_id: string; introducer: { nickname: string } };
  });
  expect(request.introducer.nickname).toBe('Hannah Lindqvist');
  const { bubbleStore } = from.client.stores;
  const before = bubbleStore.invitePrizeBubbleNum;
  await to.inviteApi.handleIntroduce(request.introduce_id, 1);
  await vi.waitFor(() => expect(bubbleStore.invitePrizeBubbleNum).toBeGreaterThan(before));

  const { inviteRecordRequestStore: records } = from.client.stores;
  await vi.waitFor(() => expect(records.result.list[0]).toMatchObject({ status: 1, user: { id: stranger } }));
  const own = await member(leo);
  const store = own.client.stores.inviteRecordRequestStore;
  await store.getInviteRecordRequestList(RefreshState.HeaderRefreshing);
  const { introduce_id, rewards } = store.result.list.find(({ user }) => user.id === hannah)!;
  await store.secondResult.loadFor(introduce_id);
  expect(store.secondResult.list.map(({ user }) => user.id)).toContain(stranger);
  expect(store.secondTotals.total_rewards).toBe(rewards);
});

test('the question about an introduction closes after any refusal, and after a second failure', async () => {
  const { client } = await member(stranger);
  const { introduceService } = await import('../src/services/invite/introduceService');
  const unknown = { introduce_id: 'unknown', introducer: { nickname: 'N', avatar: '', vip: 1 } };
  expect(await introduceService.answer(unknown, 1)).toBe(true);
  expect(client.seen.at(-1)?.[1]).toBe('This no longer exists');
  service.control.faults({
    path: '/introduce/apply/unknown',
    status: 403,
    body: { error_message: 'Something new' },
  });
  expect(await introduceService.answer(unknown, -1)).toBe(true);
  service.control.faults({ path: '/introduce/apply/unknown', status: 500, times: 2 });
  expect(await introduceService.answer(unknown, -1)).toBe(false);
  // Sending the answer has failed twice: the question closes, and appears again at the app's next start.
  expect(await introduceService.answer(unknown, -1)).toBe(true);
});

test('the question about an introduction appears again after a restart until it is answered', async () => {
  const { mobile, area_code } = service.control.members().find(({ id }) => id === stranger)!;
  await (await member(hannah)).inviteApi.sendIntroduceApply(mobile, area_code.slice(1));
  const asked = (client: Client) =>
    client.seen.filter(([what, view]) => what === 'show' && view === 'introduction');
  const first = (await member(stranger)).client;
  await vi.waitFor(() => expect(asked(first)).toHaveLength(1));
  await vi.waitFor(() => expect(service.control.waiting(stranger)).toEqual([]));
  first.kill();

  const again = await openClient({ folder: first.folder });
  again.start();
  await vi.waitFor(() => expect(asked(again)).toEqual(asked(first)));
  const { introduceService } = await import('../src/services/invite/introduceService');
  expect(await introduceService.answer(asked(again)[0][2] as IntroduceRequest, 1)).toBe(true);
  const { persisted } = await import('../src/core/persisted');
  expect(await persisted.introductions().get()).toEqual({ list: [] });
});

test('repeating a "yes" whose response was lost does not report another introducer', async () => {
  const { mobile, area_code } = service.control.members().find(({ id }) => id === stranger)!;
  for (const id of [hannah, leo])
    await (await member(id)).inviteApi.sendIntroduceApply(mobile, area_code.slice(1));
  const { client } = await member(stranger);
  const { introduceService } = await import('../src/services/invite/introduceService');
  const requests = await vi.waitFor(() => {
    const asked = client.seen.filter(([what, view]) => what === 'show' && view === 'introduction');
    expect(asked).toHaveLength(2);
    return asked.map(([, , request]) => request as IntroduceRequest);
  });
  const [first, other] = requests;
  client.lostAnswer('PUT /introduce/apply/*', 2);
  expect(await introduceService.answer(first, 1)).toBe(false);
  client.seen.length = 0;
  expect(await introduceService.answer(first, 1)).toBe(true);
  expect(client.seen).toEqual([]);
  expect(await introduceService.answer(other, 1)).toBe(true);
  expect(client.seen.map(([, text]) => text)).toEqual([client.stores.appStore.translation!.youHaveInviter]);
});

test('a card to give away shows a badge on the invitations until they are opened', async () => {
  const { bubbleStore, appStore } = (await member(leo)).client.stores;
  const cards = () => bubbleStore.mainBubble?.profile.giveVipCardNum;
  expect(cards()).toBe(0);
  service.control.change(leo, { day_popups: 1 });
  await vi.waitFor(() => expect(cards()).toBe(1));
  appStore.setRoute('App', 'InvitePrize');
  expect(cards()).toBe(0);
});

test('a 404 means that the member has no introducer, and a server error is thrown', async () => {
  const { inviteApi } = await member(stranger);
  const answers = (status: number) => {
    service.control.faults({ path: '/introduce/my_introducer', status, times: 1 });
    return inviteApi.getMyIntroducerInfo();
  };
  expect(await answers(404)).toEqual({});
  await expect(answers(500)).rejects.toThrow();
});
