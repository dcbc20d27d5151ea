import { expect, test, vi } from 'vitest';
import { Device } from '../../service/testing/device';
import { PackType } from '../../src/models/chat/enums';
import type { Options } from '../client';
import { freshWorlds, openClient, service } from '../world';
import { leo, yueran } from './situations';

freshWorlds();

const question = 'Did It Go Through?';

async function richClient(answers: Options['answers']) {
  const client = await openClient({ answers });
  await client.signIn(leo);
  service.control.change(leo, { diamond: 5000, ticket: 5000 });
  const { selfStore, giftStore } = client.stores;
  await Promise.all([selfStore.updateUserInfoWithApi(), giftStore.getGiftList(true)]);
  return client;
}
const left = () => service.control.change(leo, {});

test('the member decides whether to repeat a lost gift when another phone has sent the friend one, too', async () => {
  const client = await richClient(['confirm']);
  const [rose] = client.stores.giftStore.localGiftList;
  const other = Device.with(service, client.stores.selfStore.token!);
  // How long the app looks for the lost gift: long enough for the other phone to send one meanwhile.
  client.config.payment.patience = 5000;
  client.lostRequest('POST /gifts/send2');
  const sending = client.sendGift({ giftItem: rose, num: 1, receiver_id: yueran, isPrivate: false });
  await vi.waitFor(() =>
    expect(client.seen.at(-1)).toEqual(['toast', expect.stringMatching(/^No answer/), 'meanwhile']),
  );
  await other.call('POST', '/gifts/send2', { gift_id: 2, receiver_id: yueran, num: 1, private_flag: 1 });

  expect(await sending).toBe(true);
  const asked = client.seen.find(([, title]) => title === question);
  expect(asked?.[2]).toMatch(
    /^The gift for 林悦然: we can't tell if this went through\. Your list shows a gift to 林悦然 at \d\d:\d\d.*\. Do it again for 1 diamond\?$/,
  );
  expect(left().diamond).toBe(5000 - 5 - 1);
});

test.each([
  ['response', 'cancel', 100],
  ['response', 'confirm', 200],
  ['request', 'cancel', 0],
] as const)(
  'when the %s of an exchange is lost, the app asks whether to repeat it: after "%s", %i diamonds arrive',
  async (lost, answer, diamonds) => {
    const client = await richClient([answer]);
    const { spend } = await import('../../src/services/spending/spend');
    const { exchange } = await import('../../src/services/spending/credit');
    const route = 'POST /users/diamond/exchange';
    if (lost === 'response') client.lostAnswer(route);
    else client.lostRequest(route);
    const paid = answer === 'confirm';
    expect(await spend(exchange, { id: 1, ticket: 100, diamond: 100 }, 100)).toMatchObject({ paid });
    const balance =
      lost === 'response'
        ? 'Before, you had 5,000 credit and 5,000 diamonds. Now you have 4,900 credit and 5,100 diamonds.'
        : 'You have 5,000 credit and 5,000 diamonds, as much as before.';
    expect(client.seen).toContainEqual([
      'ask',
      question,
      `The exchange of 100 credit for 100 diamonds: we can't tell if this went through. ${balance} Do it again for 100 credit?`,
    ]);
    if (!paid) expect(client.seen.at(-1)).toEqual(['toast', 'Nothing more was paid.', 'success']);
    await vi.waitFor(() =>
      expect(client.stores.selfStore.userInfo).toMatchObject({ diamond: 5000 + diamonds }),
    );
  },
);

test('a member who repeats a payment at the next start is told that it went through', async () => {
  const client = await richClient([]);
  const { spend } = await import('../../src/services/spending/spend');
  const { exchange } = await import('../../src/services/spending/credit');
  await client.leftMeanwhile('POST /users/diamond/exchange', () =>
    spend(exchange, { id: 1, ticket: 100, diamond: 100 }, 100),
  );
  const next = await openClient({ folder: client.folder, answers: ['confirm'] });
  await next.start();
  await vi.waitFor(() =>
    expect(next.seen.at(-1)).toEqual([
      'toast',
      'The exchange of 100 credit for 100 diamonds went through.',
      'success',
    ]),
  );
  expect(left()).toMatchObject({ ticket: 4800, diamond: 5200 });
});

test('the owner of a club is told that she has paid, also when her clubs are loaded late', async () => {
  const client = await richClient([]);
  const { spend } = await import('../../src/services/spending/spend');
  const { superClub } = await import('../../src/services/spending/clubs');
  service.control.change(leo, { vip: 200, diamond: 20_000 });
  await client.stores.selfStore.waitForClubs();
  const [{ id: clubId }] = client.stores.selfStore.createClubList;
  await client.leftMeanwhile('PUT /clubs/upgrade_super_club', () => spend(superClub, { clubId }, 10_000));

  const next = await openClient({ folder: client.folder });
  next.config.startGate.sideLimit = 50;
  service.control.faults({ path: '/users/clubs', delay: 1000, times: 9 });
  await next.start();
  const told = () => next.seen.filter(([what]) => what === 'ask').map(([, , text]) => text);
  await vi.waitFor(() => expect(told()).toEqual([expect.stringContaining('You paid once: 10,000')]));
});

test('diamonds that arrive show in the balance at once', async () => {
  const client = await richClient([]);
  service.control.change(leo, { diamond: 0 });
  await client.stores.selfStore.updateUserInfoWithApi();
  service.control.topUp(leo, { diamonds: 5000 });
  await vi.waitFor(() => expect(client.stores.selfStore.userDiamond).toBe(5000));
});

test('a new club whose response was lost is found by its name, and created once', async () => {
  const client = await richClient([]);
  const { spend } = await import('../../src/services/spending/spend');
  const { newClub } = await import('../../src/services/spending/clubs');
  const draft = { name: 'Night Owls', gender_limit: 0, send_time_id: 1, packet_money: 20, notice: 'Late' };
  client.lostAnswer('POST /clubs');
  const { paid, answer } = await spend(newClub, draft, 1000);
  expect([paid, answer?.name]).toEqual([true, 'Night Owls']);
  const { createClubList } = client.stores.selfStore;
  expect(createClubList.filter(({ name }) => name === 'Night Owls')).toHaveLength(1);
});

test('the member decides whether to repeat lost private likes, because no ranking shows whether they arrived', async () => {
  const client = await richClient(['confirm', 'cancel']);
  const { competitionApi } = await import('../../src/api/competitionApi');
  const { giveLikes } = await import('../../src/screens/competition/giveLikes');
  const { list } = await competitionApi.getCompetitionRanking('', 0, 1);
  client.lostRequest('POST /competition/like');
  expect(await giveLikes(list[0].submit_id, 2, true)).toBe(false);
  expect(client.seen).toContainEqual([
    'ask',
    question,
    expect.stringContaining('You have 5,000 diamonds, as much as before.'),
  ]);
});

test.each([
  ['did not arrive is sent again with the same id', 'no', 1],
  ['may have arrived is repeated with a new id', { shows: 'One is there.' }, 2],
] as const)('a payment that %s', async (_, proof, differentIds) => {
  await richClient(['confirm']);
  const { pay } = await import('../../src/services/spending/journal');
  const { payable } = await import('../../src/services/spending/payable');
  const { ApiFailure } = await import('../../src/api/ApiFailure');
  const ids: string[] = [];
  const thing = payable<object, object>({
    kind: 'thing',
    subject: () => 'one',
    name: () => 'It',
    requiredFields: [],
    find: async () => proof,
    async send(_wish, id) {
      if (ids.push(id) === 1) throw new ApiFailure({ error: 'lost' });
      return {};
    },
  });
  if (!(await pay(thing, {}, 1)).paid) await pay(thing, {}, 1);
  expect(ids).toHaveLength(2);
  expect(new Set(ids).size).toBe(differentIds);
});

test('a payment that is found at the next try continues with what the member has now chosen', async () => {
  const client = await richClient([]);
  const { pay } = await import('../../src/services/spending/journal');
  const { payable } = await import('../../src/services/spending/payable');
  const { ApiFailure } = await import('../../src/api/ApiFailure');
  const sent: string[] = [];
  let hasArrived = false;
  const thing = payable<{ photo: string }, object>({
    kind: 'thing',
    subject: () => 'one',
    name: ({ photo }) => `It with ${photo}`,
    requiredFields: [],
    find: async () => (hasArrived ? 'yes' : 'no'),
    send: () => Promise.reject(new ApiFailure({ error: 'lost' })),
    paid: ({ photo }) => sent.push(photo),
  });
  expect(await pay(thing, { photo: 'a lost file' }, 1)).toEqual({ paid: false });
  hasArrived = true;
  expect(await pay(thing, { photo: 'the same again' }, 1)).toMatchObject({ paid: true });
  expect(sent).toEqual(['the same again']);
  expect(client.seen.at(-1)?.[1]).toBe('It with a lost file went through. You paid once: 1 diamond.');
});

test("a payment is named in whole words, also when the name of whoever it is for can't be loaded", async () => {
  await richClient([]);
  const { entryLikes } = await import('../../src/services/spending/likes');
  const { packet } = await import('../../src/services/spending/packets');
  const { competitionApi } = await import('../../src/api/competitionApi');
  const { partyApi } = await import('../../src/api/partyApi');
  const [entry] = (await competitionApi.getCompetitionSubmitionList(1, 0, 1)).list;
  const [party] = (await partyApi.getPartyList({ pos: 0, limit: 1, type: 1 })).list;
  const names = () =>
    Promise.all([
      entryLikes.name({ submitId: entry.submit_id, num: 3, flag: 1 }),
      packet.name({ type: PackType.PartyReward, total_money: 5, memo: '', party_id: party.id }),
    ]);
  expect(await names()).toEqual([
    `Your 3 likes for ${entry.user.nickname}`,
    `The Hongbao for “${party.name}”`,
  ]);
  service.control.faults({ path: '/api/*', status: 500, times: 99 });
  expect(await names()).toEqual(['Your 3 likes for this member', 'The Hongbao']);
});
