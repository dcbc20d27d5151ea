import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { Device } from '../../service/testing/device';
import { Flag } from '../../src/core/enums';
import { ChatContentType, ChatType, PackType } from '../../src/models/chat';
import type { PersonalTaskRecord } from '../../src/models/personalTask';
import type { Submission } from '../../src/services/chat/actions/tasks';
import type { Client } from '../client';
import { freshWorlds, openClient, service } from '../world';
import { leo, yueran } from './situations';

freshWorlds();

/** A payment whose result is unknown stays stored for a day. It must not disturb the next payments. */

const left = () => service.control.change(leo, {}).diamond;
const messages = ({ seen }: Client) =>
  seen.flatMap(([what, title, more]) => (what === 'toast' || what === 'ask' ? [`${title ?? more}`] : []));

/** Signs in Leo, who has 50,000 diamonds. */
async function richClient() {
  const client = await openClient({ answers: Array(9).fill('confirm') });
  await client.signIn(leo);
  service.control.change(leo, { diamond: 50_000 });
  await client.stores.appStore.updateBackendConifgWithApi();
  await client.stores.selfStore.updateUserInfoWithApi();
  return client;
}

/** Returns what the app tells the member when it settles stored payments, as it does with each connection. */
async function messagesOfNextConnection(client: Client): Promise<string[]> {
  const { settlePayments } = await import('../../src/services/spending/journal');
  const told = messages(client).length;
  await settlePayments();
  return messages(client).slice(told);
}

test('after a lost event is published with changes, the first one is not reported as paid', async () => {
  const client = await richClient();
  const { PartyInfo } = await import('../../src/stores/party/PartyStore');
  const { publish } = await import('../../src/screens/party/form/partyForm');
  const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here' };
  client.lostRequest('POST /party');
  expect(await publish(new PartyInfo({ ...tea, partyRedEnvelops: '300' }), { type: 1 })).toBe(false);
  expect(await publish(new PartyInfo({ ...tea, partyRedEnvelops: '400' }), { type: 1 })).toBe(true);
  expect(await messagesOfNextConnection(client)).toEqual([]);
  expect(left()).toBe(49_600);
});

test('a questionnaire that was lost and then thrown away is not reported as paid', async () => {
  const client = await richClient();
  const { worldQuestionApi } = await import('../../src/api/worldQuestionApi');
  const { questionnaire } = await import('../../src/services/spending/games');
  const { spend } = await import('../../src/services/spending/spend');
  for (let draft = await worldQuestionApi.choiceQuestion(1); draft.subject; ) {
    const { subject_id, answer } = draft.subject;
    draft = await worldQuestionApi.doChoiceQuestion({ subject_id, language: 1, answer_id: answer[0].id });
  }
  client.lostRequest('POST /question/release');
  expect(await spend(questionnaire, { money: 1000 }, 10_000)).toEqual({ paid: false });
  await worldQuestionApi.dumpChoiceQuestion();
  expect(await messagesOfNextConnection(client)).toEqual([]);
});

test('a second try at the moment of a new connection is sent', async () => {
  const client = await richClient();
  await client.stores.giftStore.getGiftList(true);
  const [giftItem] = client.stores.giftStore.localGiftList;
  const send = () => client.sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false });
  client.lostRequest('POST /gifts/send2');
  expect(await send()).toBe(false);
  const [, isSent] = await Promise.all([messagesOfNextConnection(client), send()]);
  expect([isSent, left()]).toEqual([true, 49_997]);
});

test('the member decides by the balance whether to repeat lost likes of a post that was deleted meanwhile', async () => {
  const client = await richClient();
  await client.switchOffQuestion('world_wall_like', 'world_moment_like_prices');
  const { worldWallApi } = await import('../../src/api/worldWallApi');
  const { WorldWallLikeService } = await import('../../src/screens/wall/likes/WorldWallLikeService');
  const grace = '10003';
  const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, grace)).list;
  await client.leftMeanwhile('POST /world_moment/*', () => WorldWallLikeService.like(post, 2));
  await (await Device.signIn(service, grace)).call('DELETE', `/world_moment/${post.id}`);

  const next = await openClient({ folder: client.folder, answers: ['cancel'] });
  await next.start();
  await vi.waitFor(() => expect(messages(next)).toEqual(['Did It Go Through?', 'Nothing more was paid.']));
  const asked = next.seen.find(([what]) => what === 'ask');
  expect(asked?.[2]).toMatch(
    /^Your 2 likes for .+: .+ Before, you had 50,000 diamonds\. Now you have 49,990 diamonds\./,
  );
});

test('a payment without a response is found after the database was damaged', async () => {
  const client = await richClient();
  await client.stores.giftStore.getGiftList(true);
  const [giftItem] = client.stores.giftStore.localGiftList;
  const send = () => client.sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false });
  await client.leftMeanwhile('POST /gifts/send2', send);
  writeFileSync(join(client.folder, 'corvida_data.db'), 'what a broken phone has left of it'.repeat(99));

  const next = await openClient({ folder: client.folder });
  await next.start();
  await vi.waitFor(() => expect(messages(next).join()).toMatch(/went through/));
  expect(left()).toBe(49_997);
  const { pendingPayments } = await import('../../src/services/spending/pendingPayments');
  expect(await pendingPayments.of(leo)).toEqual([]);
});

test('a phone without space pays nothing, and says why', async () => {
  const client = await richClient();
  const { pendingPayments } = await import('../../src/services/spending/pendingPayments');
  vi.spyOn(pendingPayments, 'save').mockRejectedValue(new Error('database or disk is full'));
  await client.stores.giftStore.getGiftList(true);
  const [giftItem] = client.stores.giftStore.localGiftList;
  expect(await client.sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false })).toBe(false);
  expect(messages(client)).toEqual([expect.stringMatching(/^Nothing was paid: .* Free up some space/)]);
  expect(left()).toBe(50_000);
});

test('a response that was overtaken by a newer one brings no old balance back', async () => {
  const { stores } = await richClient();
  const { selfStore } = stores;
  const now = Date.now() + 1000;
  selfStore.takeBalance({ remain_diamond: 70, apiServerTime: String(now) });
  selfStore.takeBalance({ remain_diamond: 90, apiServerTime: String(now - 10) });
  expect(selfStore.userDiamond).toBe(70);
  await selfStore.updateUserInfoWithApi(); // the response says 50,000, but is older than both balances
  expect(selfStore.userDiamond).toBe(70);
  await selfStore.saveUserInfoWithApi({ signature: 'Less is more' }); // this response also says 50,000
  expect(selfStore.userDiamond).toBe(70);
});

test('a newer credit balance does not hold back a new balance of diamonds', async () => {
  const { selfStore } = (await richClient()).stores;
  selfStore.takeBalance({ remain_ticket: 20, apiServerTime: String(Date.now() + 1000) });
  service.control.change(leo, { diamond: 60_000 });
  await selfStore.updateUserInfoWithApi(); // the response is older than the balance of 20 tickets
  expect(selfStore.userInfo).toMatchObject({ diamond: 60_000, ticket: 20 });
});

test('a reward whose response was lost is shown in the conversation', async () => {
  const client = await richClient();
  const { reward } = await import('../../src/services/spending/rewards');
  const { spend } = await import('../../src/services/spending/spend');
  const friend = await Device.signIn(service, yueran);
  const [task] = (await friend.call('GET', `/users/${leo}/personal_task`)).body.list as PersonalTaskRecord[];
  const { file_id } = (await friend.call('POST', '/file', { type: task.content_type })).body;
  await friend.call('POST', '/personal_task/submit', { task_id: task.id, file_id });
  service.control.review({ approved: true });
  const conversation = async () =>
    (await client.chatDao.queryPage(leo, yueran, ChatType.Private, 0, 20)).list as Submission[];
  const answer = async () => (await conversation()).find(({ content }) => content.personalTaskSubmit);
  await vi.waitFor(async () => expect(await answer()).toBeDefined());
  const chat = (await answer())!;

  client.lostAnswer('POST /personal_task/like');
  const { submitId } = chat.content.personalTaskSubmit!;
  expect(await spend(reward, { submitId, userId: yueran, chat }, task.reward)).toMatchObject({ paid: true });
  expect((await answer())!.content.personalTaskSubmit!.isLike).toBe(Flag.yes);
  const packets = (await conversation()).filter(
    ({ contentType }) => Number(contentType) === ChatContentType.Packet,
  );
  expect(packets).toMatchObject([{ sender: leo, content: { type: PackType.PersonalTask } }]);
});

test('a verdict on a proof shows in the list and in the conversation, wherever it was given', async () => {
  const client = await richClient();
  const { reward } = await import('../../src/services/spending/rewards');
  const { spend } = await import('../../src/services/spending/spend');
  const { showVerdict } = await import('../../src/services/chat/actions/tasks');
  const { proofs } = client.stores.taskHistoryStore;
  const friend = await Device.signIn(service, yueran);
  const tasks = (await friend.call('GET', `/users/${leo}/personal_task`)).body.list as PersonalTaskRecord[];
  for (const { id: task_id, content_type } of tasks) {
    const { file_id } = (await friend.call('POST', '/file', { type: content_type })).body;
    await friend.call('POST', '/personal_task/submit', { task_id, file_id });
  }
  service.control.review({ approved: true });
  const cards = async () =>
    ((await client.chatDao.queryPage(leo, yueran, ChatType.Private, 0, 20)).list as Submission[]).filter(
      ({ content }) => content.personalTaskSubmit,
    );
  await vi.waitFor(async () => expect(await cards()).toHaveLength(2));
  await proofs.load();
  const [first, second] = proofs.list.filter(({ user }) => user.id === yueran);

  await spend(reward, { submitId: first.id, userId: yueran }, first.task.reward);
  await showVerdict(second.id, 'reject');
  const shown = (await cards()).map(({ content: { personalTaskSubmit: card } }) => [
    String(card!.submitId),
    card!.isLike,
    card!.isReject,
  ]);
  expect(shown.sort()).toEqual(
    [
      [first.id, 1, 0],
      [second.id, 0, 1],
    ].sort(),
  );
  const inList = proofs.list.filter(({ user }) => user.id === yueran).map(({ like_flag }) => like_flag);
  expect(inList).toEqual([1, -1]);
});

test('likes are not sent while their price is unknown, and cost that price once it is loaded', async () => {
  const client = await richClient();
  const { appStore } = client.stores;
  await client.switchOffQuestion('world_wall_like', 'world_moment_like_prices');
  const { worldWallApi } = await import('../../src/api/worldWallApi');
  const { competitionApi } = await import('../../src/api/competitionApi');
  const { WorldWallLikeService } = await import('../../src/screens/wall/likes/WorldWallLikeService');
  const { giveLikes } = await import('../../src/screens/competition/giveLikes');
  const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, '10003')).list;
  const [entry] = (await competitionApi.getCompetitionRanking('', 0, 1)).list;
  const { world_moment_like_prices: ofPost, competition_like_prices: ofEntry } = appStore.backendConfig!;

  for (const like of [() => WorldWallLikeService.like(post, 2), () => giveLikes(entry.submit_id, 2, false)]) {
    appStore.updateBackendConfig({ world_moment_like_prices: undefined, competition_like_prices: undefined });
    service.control.faults({ path: '/config', status: 500 });
    const told = messages(client).length;
    expect(await like()).toBe(false);
    expect(messages(client).length).toBeGreaterThan(told);
    expect(await like()).toBe(true);
  }
  expect(left()).toBe(50_000 - 2 * Number(ofPost) - 2 * Number(ofEntry));
});

test('a member who presses again while a payment is checked is told why nothing happens', async () => {
  const client = await richClient();
  const { oneAtATime } = await import('../../src/utils/oneAtATime');
  const { spend } = await import('../../src/services/spending/spend');
  const { nicknameChance } = await import('../../src/services/spending/own');
  const once = oneAtATime();
  const press = () => once(() => spend(nicknameChance, {}, 100));
  client.lostRequest('POST /users/changenickname');
  const first = press();
  await press(); // the second tap of a double tap: the app says nothing
  const checking = 'No answer yet. Checking whether it went through…';
  await vi.waitFor(() => expect(messages(client).at(-1)).toBe(checking));
  const told = messages(client).length;
  await press();
  expect(messages(client).slice(told)).toEqual([checking]);
  await first;
  expect(left()).toBe(50_000);
});
