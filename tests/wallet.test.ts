import { expect, test, vi } from 'vitest';
import { ChatContentType, ChatType } from '../src/models/chat';
import { meanwhile } from './meanwhile';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();

test('a gift is paid once and appears in the chat, and is not sent without enough diamonds', async () => {
  const a = await openClient();
  await a.signIn(leo);
  await vi.waitFor(() => expect(a.stores.selfStore.userDiamond).toBeDefined());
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

test('the loading indicator is shown while a payment is open', async () => {
  const a = await openClient();
  await a.signIn(leo);
  await a.stores.giftStore.getGiftList(true);
  const [giftItem] = a.stores.giftStore.localGiftList;
  const send = () => a.sendGift({ giftItem, num: 1, receiver_id: yueran, isPrivate: false });
  const { outcome } = await meanwhile(service, 'POST /gifts/send2', send, () =>
    vi.waitFor(() => expect(a.stores.renderStore.loading.isShow).toBe(true)),
  );
  expect(await outcome).toBe(true);
  expect(a.stores.renderStore.loading.isShow).toBe(false);
});

test('the balance is right after a payment, even if an older balance arrives during it', async () => {
  const a = await openClient();
  await a.signIn(leo);
  await a.stores.giftStore.getGiftList(true);
  const giftItem = a.stores.giftStore.localGiftList[1];
  const left = Number(service.control.change(leo, {}).diamond) - giftItem.value;
  service.control.faults({ path: '/gifts/send2', delay: 300 });
  const sending = a.sendGift({ giftItem, num: 1, receiver_id: yueran, isPrivate: false });
  await new Promise((later) => setTimeout(later, 150));
  await a.stores.selfStore.updateUserInfoWithApi();
  expect(await sending).toBe(true);
  await vi.waitFor(() => expect(a.stores.selfStore.userDiamond).toBe(left));
});
