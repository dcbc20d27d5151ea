import { expect, test, vi } from 'vitest';
import { Device } from '../service/testing/device';
import { PackType } from '../src/models/chat';
import { type PartyDetail, PartyMemberType } from '../src/models/party';
import { PayTypeEnum } from '../src/models/purchase';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

freshWorlds();

const [leo, grace] = ['10001', '10003'];
const diamonds = (id = leo) => Number(service.control.change(id, {}).diamond);
const toasts = ({ seen }: Client) => seen.filter(([what]) => what === 'toast').map(([, text]) => text);

test('a form whose price has changed shows the new one, and pays when confirmed again', async () => {
  const client = await openClient();
  await client.signIn(leo);
  await client.stores.appStore.updateBackendConifgWithApi();
  const { sendPacket } = await import('../src/screens/packet/sendPacket');
  const params = { type: PackType.Reward, clubId: service.control.clubs()[0].id } as const;
  const press = () => sendPacket({ params, money: '150', count: '2', remark: '', punished: 1 }, () => {});
  const before = diamonds();

  service.control.settings({ diamondsPerYuan: 20 });
  expect([await press(), diamonds()]).toEqual([false, before]);
  expect(toasts(client)).toEqual(['The price has changed: it is 3,000 diamonds now. Please confirm again.']);
  expect([await press(), diamonds()]).toEqual([true, before - 3000]);
});

/** The names of prices in the service's responses. */
const isPrice = /^value$|^ticket$|_prices$|^open_multiple_club_diamond$/;

interface Offer {
  path: string;
  /** Loads an offer at its current price. Returns a function that presses the button to pay. */
  read(client: Client): Promise<() => Promise<unknown>>;
}

const offers: Record<string, Offer> = {
  'a gift': {
    path: '/gifts',
    async read({ stores: { giftStore }, sendGift }) {
      if (!giftStore.giftList.length) await giftStore.getGiftList(true);
      const giftItem = giftStore.localGiftList[1];
      return () => sendGift({ giftItem, num: 2, receiver_id: '10002', isPrivate: false });
    },
  },
  'credit for diamonds': {
    path: '/options/exchange',
    async read() {
      const { rechargeApi } = await import('../src/api/rechargeApi');
      const { exchange } = await import('../src/services/spending/credit');
      const { spend } = await import('../src/services/spending/spend');
      const [option] = await rechargeApi.getExchanges();
      return async () => (await spend(exchange, option, option.ticket)).paid;
    },
  },
  'likes after "don\'t ask again"': {
    path: '/config',
    async read({ switchOffQuestion }) {
      const { worldWallApi } = await import('../src/api/worldWallApi');
      const { WorldWallLikeService } = await import('../src/screens/wall/likes/WorldWallLikeService');
      await switchOffQuestion('world_wall_like', 'world_moment_like_prices');
      const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, grace)).list;
      return () => WorldWallLikeService.like(post, 3);
    },
  },
  'a second club': {
    path: '/config',
    async read({ stores }) {
      const { newClub } = await import('../src/services/spending/clubs');
      const { spend } = await import('../src/services/spending/spend');
      const draft = { name: 'Owls', gender_limit: 0, send_time_id: 1, packet_money: 20, notice: 'Late' };
      const price = Number(stores.appStore.backendConfig?.open_multiple_club_diamond);
      return async () => (await spend(newClub, draft, price)).paid;
    },
  },
};

test.each(Object.entries(offers))(
  'nobody pays a price that has changed since it was read: %s',
  async (_, { path, read }) => {
    const client = await openClient();
    client.config.settingsStay = 0;
    service.control.change(leo, { diamond: 9000, ticket: 9000 });
    await client.signIn(leo);
    const own = () => {
      const { diamond, ticket } = service.control.change(leo, {});
      return [diamond, ticket];
    };
    const before = own();
    const press = await read(client);

    const other = await Device.signIn(service, grace);
    const { body } = await other.call('GET', path);
    const dearer = JSON.parse(JSON.stringify(body), (name, value) =>
      isPrice.test(name) ? 2 * value : value,
    );
    service.control.faults({ method: 'GET', path, status: 200, body: dearer, times: 99 });
    expect([await press(), own()]).toEqual([false, before]);
    expect(toasts(client).at(-1)).toMatch(/^The price has changed|^This offer has ended/);

    const pressAgain = await read(client);
    expect(await pressAgain()).toBe(true);
    expect(own()).not.toEqual(before);
  },
);

test('diamonds are sold at the current price, not at the one that was loaded before', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { getPackages, pricedToday } = await import('../src/services/spending/orders');
  const { id, currency, money, reward_currency } = (await getPackages()).at(-1)!;
  const read = {
    payType: PayTypeEnum.recharge,
    goods: currency,
    bonus: reward_currency,
    actualMoney: money,
    details: { recharge_id: id },
  };
  expect(await pricedToday(read)).toEqual(read);
  service.control.settings({ diamondsPerYuan: 5 });
  expect(await pricedToday(read)).toEqual({ ...read, goods: currency / 2, bonus: reward_currency / 2 });
});

test('a card is sold at the current price, too', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { pricedToday } = await import('../src/services/spending/orders');
  const read = { payType: PayTypeEnum.mask, goods: 29_980, actualMoney: 2998, details: null };
  expect(await pricedToday(read)).toEqual(read);
  const config = await client.stores.appStore.updateBackendConifgWithApi();
  service.control.faults({ path: '/config', status: 200, body: { ...config, mask_money_cost: 1998 } });
  expect(await pricedToday(read)).toEqual({ ...read, actualMoney: 1998 });
});

test("a secretary reads that the club's owner has paid, also when the response was lost", async () => {
  const client = await openClient();
  await client.signIn(grace);
  const { PartyInfo } = await import('../src/stores/party/PartyStore');
  const { publish } = await import('../src/screens/party/form/partyForm');
  const info = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '3000' };
  service.control.change(leo, { diamond: 5000 });
  const own = diamonds(grace);
  client.lostAnswer('POST /party');
  await publish(new PartyInfo(info), { type: 2, club_id: service.control.clubs()[0].id });
  expect(toasts(client).at(-1)).toMatch(
    /^The event “Tea” went through\. The club owner paid once: 3,000 diamonds\.\nUsers can start applying/,
  );
  expect([diamonds(), diamonds(grace)]).toEqual([2000, own]);
});

test("a secretary reads that the rest of an event's reward has returned to the club's owner", async () => {
  const client = await openClient();
  await client.signIn(grace);
  const { change, fromParty, publish } = await import('../src/screens/party/form/partyForm');
  const { PartyInfo } = await import('../src/stores/party/PartyStore');
  const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '300' };
  await publish(new PartyInfo(tea), { type: 2, club_id: service.control.clubs()[0].id });
  const [{ id }] = (await client.partyApi.getPartyList({ pos: 0, limit: 1, type: 2 })).list;
  service.control.review({ approved: true });
  const { partyChatStore } = client.stores;
  await vi.waitFor(() => expect(partyChatStore.getPartyMemberType(id, grace)).toBe(PartyMemberType.Owner));
  const party = await client.partyApi.getPartyDetail(id);
  service.control.faults({
    path: `/party/${id}`,
    method: 'PUT',
    status: 200,
    body: { party, diamond_change: 50 },
  });
  await change(party, fromParty(party));
  expect(toasts(client).at(-1)).toMatch("50 diamonds have been returned to Club Owner's balance.");
});

test("a club's owner reads that the diamonds are hers, although her clubs load slowly", async () => {
  const client = await openClient();
  const { change, fromParty } = await import('../src/screens/party/form/partyForm');
  client.config.startGate.sideLimit = 50;
  service.control.faults({ path: '/users/clubs', delay: 500 });
  await client.signIn(leo);
  const club_id = service.control.clubs().find(({ owner }) => owner === leo)!.id;
  const party = { id: '9', name: 'Tea', num: 2, packet_money: 300, club_id } as PartyDetail;
  const body = { party, diamond_change: 50 };
  service.control.faults({ path: '/party/9', method: 'PUT', status: 200, body });
  expect(client.stores.selfStore.isMyClub(club_id)).toBe(false);
  await change(party, fromParty(party));
  expect(toasts(client).at(-1)).toMatch('50 diamonds have been returned to your balance.');
});

test('a dialog that names its price only in yuan gets a line with the price in diamonds', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { priced } = await import('../src/services/spending/spend');
  const line = (content: string) => priced({ content }, 100).price;
  const yuan = ['Pass your ¥100 reward on.', 'Reward the user a ￥100 Hongbao.', '发起100元相同的冒险游戏'];
  expect(yuan.map(line)).toEqual(yuan.map(() => 'Price: 100 diamonds'));
  expect(['Send a 100 diamond Hongbao.', '消耗100钻石'].map(line)).toEqual([undefined, undefined]);
});
