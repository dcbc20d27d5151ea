import { expect, test, vi } from 'vitest';
import { Device } from '../../service/testing/device';
import type { Client } from '../client';
import { freshWorlds, openClient, service } from '../world';
import { leo, yueran } from './situations';

freshWorlds();

/** A payment that wasn't found stays noted for a day. Neither it nor its silence may stand in the way later on. */

const left = () => service.control.change(leo, {}).diamond;
const words = ({ seen }: Client) =>
  seen.flatMap(([what, title, more]) => (what === 'toast' || what === 'ask' ? [`${title ?? more}`] : []));

async function rich() {
  const client = await openClient({ answers: Array(9).fill('confirm') });
  await client.signIn(leo);
  service.control.change(leo, { diamond: 50_000 });
  await client.stores.appStore.updateBackendConifgWithApi();
  await client.stores.selfStore.updateUserInfoWithApi();
  return client;
}

/** What the app has to say when it looks through its notes. */
async function wordsOfNextConnection(client: Client): Promise<string[]> {
  const { settlePayments } = await import('../../src/services/spending/journal');
  const told = words(client).length;
  await settlePayments();
  return words(client).slice(told);
}

test('an event that got lost is changed and published: the lost one is not said to have gone through', async () => {
  const client = await rich();
  const { PartyInfo } = await import('../../src/stores/party/PartyStore');
  const { publish } = await import('../../src/screens/party/form/partyForm');
  const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here' };
  client.lostRequest('POST /party');
  expect(await publish(new PartyInfo({ ...tea, partyRedEnvelops: '300' }), { type: 1 })).toBe(false);
  expect(await publish(new PartyInfo({ ...tea, partyRedEnvelops: '400' }), { type: 1 })).toBe(true);
  expect(await wordsOfNextConnection(client)).toEqual([]);
  expect(left()).toBe(49_600);
});

test('a questionnaire that got lost is thrown away: nobody says that it was paid for', async () => {
  const client = await rich();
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
  expect(await wordsOfNextConnection(client)).toEqual([]);
});

test('whoever tries again in the moment of the new connection is heard', async () => {
  const client = await rich();
  await client.stores.giftStore.getGiftList(true);
  const [giftItem] = client.stores.giftStore.localGiftList;
  const send = () => client.sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false });
  client.lostRequest('POST /gifts/send2');
  expect(await send()).toBe(false);
  const [, isSent] = await Promise.all([wordsOfNextConnection(client), send()]);
  expect([isSent, left()]).toEqual([true, 49_997]);
});

test('a post is gone, and the records of its likes with it: the member sees the balance and decides', async () => {
  const client = await rich();
  await client.stores.selfStore.setRemindSwitcher('world_wall_like', 1);
  const { worldWallApi } = await import('../../src/api/worldWallApi');
  const { WorldWallLikeService } = await import('../../src/services/world/WorldWallLikeService');
  const grace = '10003';
  const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, grace)).list;
  await client.leftMeanwhile('POST /world_moment/*', () => WorldWallLikeService.like(post, 2));
  await (await Device.signIn(service, grace)).call('DELETE', `/world_moment/${post.id}`);

  const next = await openClient({ folder: client.folder, answers: ['cancel'] });
  await next.start();
  await vi.waitFor(() => expect(words(next)).toEqual(['Did It Go Through?', 'Nothing more was paid.']));
  const asked = next.seen.find(([what]) => what === 'ask');
  expect(asked?.[2]).toMatch(
    /^Your likes \(2\) got no answer\. You have \d+ credit and 49990 diamonds now\./,
  );
});

test('a phone without space pays nothing, and says why', async () => {
  const client = await rich();
  const { paymentDao } = await import('../../src/db/paymentDao');
  vi.spyOn(paymentDao, 'save').mockRejectedValue(new Error('database or disk is full'));
  await client.stores.giftStore.getGiftList(true);
  const [giftItem] = client.stores.giftStore.localGiftList;
  expect(await client.sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false })).toBe(false);
  expect(words(client)).toEqual(['Your phone has no space left, so nothing was paid.']);
  expect(left()).toBe(50_000);
});

test('an answer that was overtaken brings no old balance back', async () => {
  const { stores } = await rich();
  const { selfStore } = stores;
  const now = Date.now() + 1000;
  selfStore.takeBalance({ remain_diamond: 70, apiServerTime: String(now) });
  selfStore.takeBalance({ remain_diamond: 90, apiServerTime: String(now - 10) });
  expect(selfStore.userDiamond).toBe(70);
  await selfStore.updateUserInfoWithApi(); // it was answered before, too
  expect(selfStore.userDiamond).toBe(70);
});
