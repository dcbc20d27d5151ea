import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, test, vi } from 'vitest';
import { PayCallbackKey } from '../src/core/enums';
import { ChatContentType, ChatType, PackType } from '../src/models/chat';
import { PayTypeEnum } from '../src/models/pay';
import type { Client, Options } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();

async function member(id: string, views?: Options) {
  const client = await openClient(views);
  await client.signIn(id);
  await vi.waitFor(() => expect(client.stores.selfStore.userInfo?.diamond).toBeDefined());
  return client;
}

test.each([
  ['success', 'comes back', [PayCallbackKey.rechargeSuccess], 60],
  ['success', 'leaves too early', [PayCallbackKey.rechargeSuccess], 60],
  ['cancel', 'comes back', [PayCallbackKey.PayCancel], 0],
])(
  'a payment that ends with "%s" on its page, which the member %s from',
  async (result, way, told, bought) => {
    const heard: PayCallbackKey[] = [];
    const payPage = async ({ url, onReturn }: { url: string; onReturn: () => void }) => {
      const headers = { 'Content-Type': 'application/json' };
      await fetch(url, { method: 'POST', headers, body: JSON.stringify({ result }) });
      if (way === 'comes back') onReturn();
    };
    const a = await member(leo, { views: { payPage } });
    const before = a.stores.selfStore.userDiamond!;
    const onResult = (key: PayCallbackKey) => void heard.push(key);
    const sheet = {
      payType: PayTypeEnum.recharge,
      goods: 60,
      actualMoney: 6,
      details: { recharge_id: 1 },
      onResult,
    };
    await a.pay(sheet, 'alipay', () => {});
    expect(heard).toEqual(told);
    await vi.waitFor(() => expect(a.stores.selfStore.userDiamond).toBe(before + bought));
  },
);

test('a gift is paid once and lies wrapped in the chat; of diamonds that are gone nothing is sent', async () => {
  const a = await member(leo);
  const before = a.stores.selfStore.userDiamond!;
  await a.stores.giftStore.getGiftList(true);
  const bear = a.stores.giftStore.localGiftList.find(({ name_en }) => name_en === 'Teddy Bear')!;
  const gift = { giftItem: bear, num: 2, receiver_id: yueran, isPrivate: false };

  expect(await a.sendGift(gift)).toBe(true);
  expect(a.stores.selfStore.userDiamond).toBe(before - 2 * bear.value);
  await vi.waitFor(async () => {
    const { list } = await a.chatDao.queryPage(leo, yueran, ChatType.Private, 0, 20);
    expect(list.filter(({ contentType }) => contentType === ChatContentType.Gift)).toHaveLength(1);
  });

  a.spentElsewhere(before - 2 * bear.value - 10);
  expect(await a.sendGift(gift)).toBe(false);
  expect(a.seen.at(-1)).toMatchObject(['show', 'purchase', {}]);
});

interface Payment {
  price: number;
  purse?: 'diamond' | 'ticket';
  /** What must have happened before. */
  before?: () => Promise<unknown>;
  /** True when the member reads that it is done. */
  pay: (client: Client) => Promise<boolean>;
}

const isToldOfSuccess = ({ seen }: Client) =>
  seen.some(([what, , kind]) => what === 'toast' && kind === 'success');

/** By the path that takes the money. */
const payments: Record<string, Payment> = {
  '/gifts/send2': {
    price: 3,
    async pay({ stores, sendGift }) {
      await stores.giftStore.getGiftList(true);
      const [giftItem] = stores.giftStore.localGiftList;
      return sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false });
    },
  },
  '/clubs/packet': {
    price: 500,
    async pay({ stores }) {
      const { sendPacket } = await import('../src/screens/packet/sendPacket');
      await vi.waitFor(() => expect(stores.selfStore.allClubList).not.toEqual([]));
      const params = { type: PackType.Reward, clubId: stores.selfStore.allClubList[0].id } as const;
      return sendPacket({ params, money: '50', count: '2', remark: '', punished: 1 }, () => {});
    },
  },
  '/competition/like': {
    price: 20,
    async pay() {
      const { competitionApi } = await import('../src/api/competitionApi');
      const { giveLikes } = await import('../src/screens/competition/giveLikes');
      const { list } = await competitionApi.getCompetitionRanking('', 0, 1);
      return giveLikes(list[0].submit_id, 2, false);
    },
  },
  '/party': {
    price: 300,
    async pay(client) {
      const { PartyInfo } = await import('../src/stores/party/PartyStore');
      const { publish } = await import('../src/screens/party/form/partyForm');
      const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '300' };
      await publish(new PartyInfo(tea), { type: 1 });
      return isToldOfSuccess(client);
    },
  },
  '/world_moment': {
    price: 20,
    async before() {
      const { worldWallApi } = await import('../src/api/worldWallApi');
      await worldWallApi.createWorldWall({ user_id: leo, context: 'The free one', file_num: 0 });
    },
    async pay({ stores, folder }) {
      const { worldWallService } = await import('../src/services/world/worldWallService');
      const photo = join(folder, 'a.png');
      writeFileSync(photo, 'a picture');
      await worldWallService.startWorldWall({ context: 'Look' }, { photos: [photo] }).catch(() => {});
      const [post] = stores.worldWallStore.result.list;
      return post?.context === 'Look' && post.files.length === 1;
    },
  },
  '/withdraw': {
    price: 4000,
    purse: 'ticket',
    async before() {
      const { uploadApi } = await import('../src/api/uploadApi');
      const card = join(tmpdir(), 'card.png');
      writeFileSync(card, 'a picture');
      const { id } = await uploadApi.uploadIdentityFront(card, 'AB1234567');
      await uploadApi.uploadIdentityBack(card, id);
      service.control.review({ approved: true });
      const { withdrawApi } = await import('../src/api/withdrawApi');
      await withdrawApi.bindAlipayAccount({ alipay_account: 'leo@corvida.example', true_name: 'Leo' });
    },
    async pay(client) {
      const { withdraw } = await import('../src/screens/wallet/withdraw/withdraw');
      await withdraw(4000);
      return isToldOfSuccess(client);
    },
  },
};

describe.each(Object.entries(payments))(
  'a payment to %s',
  (path, { price, purse = 'diamond', before, pay }) => {
    test.each([
      ['lostAnswer', true],
      ['lostRequest', false],
    ] as const)('with a %s counts as done: %s', async (trouble, done) => {
      const a = await member(leo, { answers: ['confirm'] });
      const { selfStore, appStore } = a.stores;
      await appStore.updateBackendConifgWithApi();
      await before?.();
      service.control.change(leo, { [purse]: 5000 });
      await selfStore.updateUserInfoWithApi();
      a[trouble](`POST ${path}`);
      expect(await pay(a)).toBe(done);
      // The last word is not an invitation to pay again.
      expect(a.seen.findLast(([what]) => what === 'toast')?.[2] === 'success').toBe(done);
      await vi.waitFor(() => expect(selfStore.userInfo?.[purse]).toBe(5000 - (done ? price : 0)));
    });
  },
);
