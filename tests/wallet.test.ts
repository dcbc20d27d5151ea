import { expect, test, vi } from 'vitest';
import { PayCallbackKey } from '../src/core/enums';
import { ChatContentType, ChatType } from '../src/models/chat';
import { PayTypeEnum } from '../src/models/pay';
import type { Options } from './client';
import { freshWorlds, openClient } from './world';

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
