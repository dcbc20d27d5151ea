import { expect, test, vi } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { Flag } from '../../core/enums';
import {
  PacketFlag,
  PartyJoinStatus,
  PartyMemberType,
  PartyStatus,
  PartyType,
  SigninFlag,
} from '../../models/party';
import { RefreshState } from '../../stores/paging/PagedList';

const leo = '10001';
const daniel = '10013';
const freya = '10029';

freshWorlds({ reviewAfter: 0 });

/** Imports the modules of the client that was opened last: each client has its own copies of them. */
const latest = async () => ({
  ...(await import('../../api/partyApi')),
  ...(await import('./form/partyForm')),
  ...(await import('./apply/applications')),
  ...(await import('./chat/duties')),
  ...(await import('../../stores/party/PartyStore')),
  ...(await import('../../services/chat/chatService')),
});

async function enter(id: string) {
  const client = await openClient({ answers: ['confirm', 'confirm', 'confirm'] });
  const modules = await latest();
  await client.signIn(id);
  await vi.waitFor(() => expect(client.stores.appStore.isSocketConnect).toBe(true));
  return { client, ...modules };
}

const toasts = ({ seen }: Client) => seen.filter(([what]) => what === 'toast').map(([, text]) => text);

const lunch = {
  partyName: 'Oyster lunch',
  partyTimesNum: 0,
  partyArea: 'Long Bar',
  partyCity: '上海市',
  partyNum: 4,
  partyRedEnvelops: '3000',
};

test('a party runs from its form to its end: it is paid once, and a guest is accepted, checked in and rewarded', async () => {
  const owner = await enter(leo);
  const { stores } = owner.client;
  const before = Number(stores.selfStore.userDiamond);
  await owner.publish(new owner.PartyInfo(lunch), {});
  const own = stores.offlinePartyTablistStore.results.tab2;
  await own.load();
  const [party] = own.list;
  expect(party).toMatchObject({ name: 'Oyster lunch', num: 4, status: PartyStatus.Started });
  await vi.waitFor(() => expect(Number(stores.selfStore.userDiamond)).toBe(before - 3000));
  await vi.waitFor(() => expect(stores.partyChatStore.getPartyChatInfo(party.id)).toBeDefined());

  const guest = await enter(freya);
  await guest.partyApi.applyParty({ party_id: party.id, be_present_flag: 2, remarks: 'hungry' });
  await vi.waitFor(() => expect(stores.partyChatStore.sumUnReadApplyNum).toBe(1));

  const applications = new owner.Applications(party.id);
  await applications.load();
  await vi.waitFor(() => expect(stores.partyChatStore.sumUnReadApplyNum).toBe(0));
  const [application] = applications.list;
  // The second call comes while the first request is pending.
  await Promise.all([applications.answer(application, true), applications.answer(application, false)]);
  expect(applications.list[0].status).toBe(PartyJoinStatus.Approved);

  const known = () => guest.client.stores.partyChatStore.getPartyChatInfo(party.id);
  await vi.waitFor(() => expect(known()).toMatchObject({ signin_flag: SigninFlag.NoSign, join_num: 1 }));

  const duties = owner.partyDuties(party.id);
  await duties.sendPartyPacket();
  expect(toasts(owner.client).at(-1)).toMatch(/still doesn't have members|还没有成员/);
  service.control.faults({ path: '/party/signup', lose: 'answer' });
  await guest.partyDuties(party.id).sign();
  // The response to the check-in was lost: the phone learns of it from the chat's system message.
  await vi.waitFor(() => expect(known()?.signin_flag).toBe(SigninFlag.Signed));
  await duties.sendPartyPacket();
  await vi.waitFor(() => expect(known()?.packet_flag).toBe(PacketFlag.Sended));
  await duties.partyEnd();
  await vi.waitFor(() => expect(known()?.status).toBe(PartyStatus.Ended));

  await vi.waitFor(() => expect(service.control.waiting(freya)).toEqual([]));
  guest.client.kill();
  const later = await openClient({ folder: guest.client.folder });
  await later.start();
  expect(later.stores.partyChatStore.getPartyMemberType(party.id, leo)).toBe(PartyMemberType.Owner);
});

test('a party that is muted while the list of parties is loading stays muted', async () => {
  const { client, chatService } = await enter(leo);
  const { partyChatStore: store } = client.stores;
  const [{ id }] = store.partyChatInfoList;
  service.control.faults({ path: '/party/chat_list', hold: () => chatService.setPartyMask(id, Flag.yes) });
  await store.initPartyChatInfo();
  expect(store.getPartyChatInfo(id)?.flag_no_disturb).toBe(Flag.yes);
});

test('a guest who is removed while the list of parties is loading for the first time is not in the party', async () => {
  const { client, partyApi } = await enter(daniel);
  const { id } = client.stores.partyChatStore.partyChatInfoList.find(({ name }) =>
    name.startsWith('Rooftop'),
  )!;
  const hasHeardAll = () => vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  service.control.faults({
    path: '/party/chat_list',
    async hold() {
      await hasHeardAll();
      await partyApi.kick({ party_id: id, user_id: leo });
      await hasHeardAll();
    },
  });
  const { partyChatStore } = (await enter(leo)).client.stores;
  await vi.waitFor(() => expect(partyChatStore.partyChatInfoList).toHaveLength(2));
});

test('fields that a change event leaves out keep their values', async () => {
  const { client } = await enter(leo);
  const { partyChatStore: store } = client.stores;
  const [before] = store.partyChatInfoList;
  const party = { id: before.id, user: { id: leo }, name: 'Moved' };
  service.control.event({ to: leo, event: 'party_changed', data: { party } });
  await vi.waitFor(() => expect(store.getPartyChatInfo(before.id)).toEqual({ ...before, name: 'Moved' }));
});

test('changes that two leaders make to a party at the same time are both kept', async () => {
  const { client, partyApi, change, fromParty } = await enter(leo);
  const { id } = client.stores.partyChatStore.partyChatInfoList.find(({ name }) => name.startsWith('Lane'))!;
  const shown = await partyApi.getPartyDetail(id);
  const [here, there] = [fromParty(shown), fromParty(shown)];
  there.set({ partyArea: 'Long Bar', partyRedEnvelops: '4000' });
  here.set({ partyIntroduce: 'Bring a friend' });
  expect(await change(shown, there)).toBe(true);
  expect(await change(shown, here)).toBe(true);
  expect(await partyApi.getPartyDetail(id)).toMatchObject({
    location: 'Long Bar',
    packet_money: 4000,
    description: 'Bring a friend',
  });
});

test('a higher reward that costs more than its form has said is paid after the new price was confirmed', async () => {
  const { client, partyApi, change, fromParty } = await enter(leo);
  const { id } = client.stores.partyChatStore.partyChatInfoList.find(({ name }) => name.startsWith('Lane'))!;
  const party = await partyApi.getPartyDetail(id);
  const [refused, wanted] = [party.packet_money + 2000, party.packet_money + 3000];
  const shown = { ...party, packet_money: refused };
  const info = fromParty(shown);
  info.set({ partyRedEnvelops: String(wanted) });
  expect(await change(shown, info)).toBe(true);
  const asked = client.seen.filter(([what]) => what === 'ask');
  expect(asked).toEqual([['ask', 'Edit Event', expect.stringContaining('3,000 diamonds')]]);
});

test('when two leaders choose a place at the same time, the later place replaces the other one completely', async () => {
  const { client, partyApi, change, fromParty } = await enter(leo);
  const { id } = client.stores.partyChatStore.partyChatInfoList.find(({ name }) => name.startsWith('Lane'))!;
  const shown = await partyApi.getPartyDetail(id);
  const [here, there] = [fromParty(shown), fromParty(shown)];
  there.set({ partyArea: 'Duck House', partyCity: '北京市', address: '1 Lake Road' });
  here.set({ partyArea: 'Long Bar' });
  await change(shown, there);
  await change(shown, here);
  const { city, address } = shown;
  expect(await partyApi.getPartyDetail(id)).toMatchObject({ location: 'Long Bar', city, address });
});

test('an application that another leader has answered already shows that answer', async () => {
  const owner = await enter(leo);
  const own = owner.client.stores.offlinePartyTablistStore.results.tab2;
  await own.load();
  const party = own.list.find(({ name }) => name === 'Lane House Open Evening')!;
  const [here, there] = [new owner.Applications(party.id), new owner.Applications(party.id)];
  await Promise.all([here.load(), there.load()]);
  const waiting = here.list.find(({ status }) => Number(status) === PartyJoinStatus.Applying)!;
  await there.answer(waiting, false);
  await here.answer(waiting, true);
  expect(here.list.find(({ id }) => id === waiting.id)?.status).toBe(-3);
});

test('only parties created since the last visit are marked as new, and preloading the list is no visit', async () => {
  const { client, publish, PartyInfo } = await enter(leo);
  const { offlinePartyTablistStore: store } = client.stores;
  const fresh = () => store.results.tab1.list.filter(({ isNew }) => isNew).map(({ name }) => name);
  await store.getPartyList('tab1', RefreshState.FirstLoad);
  expect(fresh()).toEqual([]);
  await publish(new PartyInfo(lunch), {});
  store.results.tab1.clear();
  await store.getPartyList('tab1', RefreshState.PreLoad);
  expect(fresh()).toEqual([]);
  service.control.clock({ by: 60_000 });
  const shown = store.getPartyList('tab1', RefreshState.FirstLoad);
  // A list that is changed while a page of it is loading requests that page again.
  store.results.tab1.update((party) => party);
  await shown;
  expect(fresh()).toEqual(['Oyster lunch']);
});

test('the search history keeps the newest nine entries per member, each at its first position', async () => {
  const { client } = await enter(leo);
  const { partyStore: store } = client.stores;
  for (const text of [' ', ...'abcdefghij', 'd']) await store.addHistoryRecords(text, leo);
  expect(store.historicalRecords.join('')).toBe('bcdefghij');
  await store.getHistoryRecords(freya);
  expect(store.historicalRecords).toEqual([]);
  await store.getHistoryRecords(leo);
  expect(store.historicalRecords).toHaveLength(9);
});

test("who isn't in the club of a party reads its name before the form, and members go on", async () => {
  const { client } = await enter(leo);
  const { isOpenToMe } = await import('./clubOnly');
  const isIn = ({ id }: { id: string }) => client.stores.selfStore.isMyClubOrJoinClub(id);
  await client.stores.selfStore.waitForClubs();
  const clubs = service.control.clubs();
  const other = clubs.find((club) => !isIn(club))!;
  const mayCome = ({ id }: { id: string }) => isOpenToMe({ type: PartyType.club, club_id: id });
  expect([await mayCome(clubs.find(isIn)!), await mayCome(other)]).toEqual([true, false]);
  expect(client.seen.filter(([what]) => what === 'ask')).toEqual([
    ['ask', 'Club Members Only', expect.stringContaining(`only for members of “${other.name}”`)],
  ]);
});
