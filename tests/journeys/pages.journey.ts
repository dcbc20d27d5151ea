import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from './browser';
import { placeOf, press, pressAt, see } from './hand';

const j = journey();
const zhao = '10004';
const leo = '10001';

const reads = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();

/** Holds the response to `path` back until `leave` is done, and returns after the response has arrived. */
async function meanwhile(page: Page, path: string, ask: () => Promise<void>, leave: () => Promise<void>) {
  let letGo = () => {};
  const answer = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  const asked = new Promise<void>((resolve) => {
    j.service.control.faults({
      path,
      hold() {
        resolve();
        return answer;
      },
    });
  });
  const arrived = page.waitForResponse((response) => response.url().includes(path));
  await ask();
  await asked;
  await leave();
  letGo();
  await (await arrived).finished();
  await page.waitForTimeout(1000); // a page that the response opens would be open by now
}

test('a late response opens and closes no page after the member has gone back', async () => {
  const page = await j.signIn(zhao);
  await press(page.getByRole('tab', { name: /^Club/ }));
  await press(page, 'Create Club, Join Club');
  await press(page, /^Join Club$/);
  const openClub = async () => {
    await press(page, /深夜读书会/);
    await reads(page, 'Apply');
  };
  const apply = () => press(page, 'Apply');

  await openClub();
  await meanwhile(page, '/clubs/accessibility', apply, async () => void (await page.goBack()));
  await page.getByText('New Clubs').waitFor(); // the application form didn't open above the search

  await openClub();
  const isReady = () =>
    expect
      .poll(() => page.evaluate(() => document.activeElement?.getAttribute('aria-label')))
      .toBe('Be interesting please');
  await apply();
  await isReady();
  await page.goBack();
  await apply();
  await isReady(); // when the form opens again, its code is already loaded
  await page.keyboard.type('I read at night.');
  const send = () => press(page, 'Send');
  await meanwhile(page, '/clubs/apply', send, async () => void (await page.goBack()));
  await reads(page, 'Waiting for Response'); // the response didn't close the club's page
  expect(await page.getByText('New Clubs').isVisible()).toBe(false);
});

test("a member who was removed from a club is told when she returns to the club's page", async () => {
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Club/ }));
  await press(page, 'Create Club, Join Club');
  await press(page, /^Join Club$/);
  const club = page.waitForResponse((response) => response.url().includes('/clubs/info'));
  await press(page, /Night Kitchen/);
  const { id } = await (await club).json();
  await press(page.getByText('Chloe Bennett', { exact: true }).last());
  await reads(page, 'Yoga teacher');

  j.service.control.event({ to: leo, event: 'removed_out_from_club', data: { club_id: id } });
  const isKnown = () =>
    !j.service.control.waiting(leo).some(({ event }) => event === 'removed_out_from_club');
  await expect.poll(isKnown, { timeout: 20_000 }).toBe(true);
  await page.waitForTimeout(1000);
  expect(await page.getByRole('dialog').count()).toBe(0);
  await page.goBack();
  await page.getByRole('dialog').getByText('You were kicked from the Night Kitchen club').waitFor();
  await press(page, 'OK');
  await page.getByRole('heading', { name: 'Clubs' }).waitFor();
});

test('a list still works after one of its rows was tapped while another page opened', async () => {
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await reads(page, 'Lifestyle');
  await press(page.getByText('Lifestyle', { exact: true }));
  const place = page.getByRole('button', { name: '云栖江景餐厅' }).last();
  const orders = page.getByRole('button', { name: '我的订单' }).last();
  await see(place);
  const places = [await placeOf(place), await placeOf(orders)];
  await Promise.all(places.map((at) => pressAt(page, at)));
  await orders.waitFor({ state: 'hidden' });
  await page.goBack();
  // If the tap on the place came first, it is open below the orders.
  const details = page.getByRole('dialog', { name: '云栖江景餐厅' });
  await place.or(details).first().waitFor();
  if (await details.count()) {
    await press(details.getByRole('button', { name: 'Return' }));
    await details.waitFor({ state: 'detached' });
  }
  await press(place);
  await reads(page, '支付订金');
});
