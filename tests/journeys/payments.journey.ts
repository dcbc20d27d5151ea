import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import { journey, openChat, push } from './browser';
import { press, see } from './hand';

const j = journey();
const leo = '10001';
const yueran = '10002';
const friend = '林悦然';

/** Opens the list of gifts from the conversation with a friend. */
async function openGifts(page: Page): Promise<void> {
  j.service.control.message(yueran, { to: leo, text: 'Hi' });
  await openChat(page, /, Hi$/);
  await press(page, 'More');
  await press(page, /^Gift/);
}

/** Opens the page that sends a gift. */
async function chooseGift(page: Page): Promise<void> {
  await openGifts(page);
  await press(page, /^Coffee/);
  await page.getByText('Choose the amount').waitFor();
}

test('the next start reports a paid gift when the app was closed before the response', async () => {
  const page = await j.signIn(leo);
  await chooseGift(page);
  const before = Number(j.service.control.change(leo, {}).diamond);
  const sent = new Promise<void>((resolve) => {
    const hold = () => {
      resolve();
      return new Promise<void>(() => {});
    };
    j.service.control.faults({ path: '/gifts/send2', method: 'POST', hold });
  });
  await press(page, 'Send');
  await sent;
  const context = page.context();
  const address = page.url();
  await page.close();

  const again = await context.newPage();
  await again.goto(address);
  await again.getByText(`The gift for ${friend} went through. You paid once: 5 diamonds.`).waitFor();
  await press(again, 'OK');

  expect(j.service.control.change(leo, {}).diamond).toBe(before - 5);
  const device = await Device.signIn(j.service, leo);
  const { list } = (await device.call('GET', '/gifts/usersend?pos=0&limit=50')).body;
  const since = Date.now() / 1000 - 60;
  expect((list as { created_at: number }[]).filter(({ created_at }) => created_at > since)).toHaveLength(1);
});

test("a gift's button is disabled, and says why, until the app knows whether the gift was sent", async () => {
  const page = await j.signIn(leo);
  await chooseGift(page);
  const before = Number(j.service.control.change(leo, {}).diamond);
  j.service.control.faults({ path: '/gifts/send2', method: 'POST', lose: 'answer' });
  j.service.control.faults({ path: '/gifts/usersend', status: 500, times: 3 });
  await press(page, 'Send');
  const checking = page.getByRole('button', { name: 'Checking…' });
  await checking.waitFor();
  expect(await checking.isDisabled()).toBe(true);
  await page.getByText(`The gift for ${friend} went through. You paid once: 5 diamonds.`).waitFor();
  expect(j.service.control.change(leo, {}).diamond).toBe(before - 5);
});

test('the gifts for one friend close when a push opens the chat with another', async () => {
  const page = await j.signIn(leo);
  await openGifts(page);
  const gifts = page.getByRole('button', { name: /^Coffee/ });
  await gifts.waitFor();
  await push(page, { quillfen_type: 106, quillfen_content: { publisher_id: '10003' } });
  await page.getByText('Grace Whitfield').last().waitFor();
  await gifts.waitFor({ state: 'detached' });
});

test('a guest who has bought a card on the web is no longer offered one', async () => {
  const guest = '10043';
  const page = await j.signIn(guest);
  await press(page.getByRole('button', { name: /^Add/ }).first());
  await press(page, 'Register');
  const offer = page.getByRole('heading', { name: 'Become A Member' });
  await offer.waitFor();
  j.service.control.buyCard(guest, { grade: 2 });
  await offer.waitFor({ state: 'detached' });
});

test('a reservation opens after its deposit was paid', async () => {
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await press(page.getByText('Lifestyle', { exact: true }));
  await press(page, '云栖江景餐厅');
  await press(page.getByText('支付订金').last());
  await press(page, /￥200$/);
  await press(page, /^立即付款/);
  await page.locator('iframe').hover(); // waits until the page has stopped moving
  await press(page.frameLocator('iframe').getByText('Pay', { exact: true }));
  await page.getByText('确认中').last().waitFor();
  j.service.control.review({ approved: true, kind: 'visit' });
  const coupon = page.getByText('(仅限1人使用)');
  await see(coupon);
  await press(coupon); // closes the coupon that the member gets as thanks
  await coupon.waitFor({ state: 'detached' });
  await page.goBack(); // skips the entries that the payment page left in the history
  await page.getByText('支付订金').last().waitFor();
  await press(page, 'Return');
  await press(page, /^我的订单/);
  await page.getByText('已确认').last().waitFor();
});
