import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from './browser';
import { placeOf, press, pressAt } from './hand';

const j = journey();
const zhao = '10004';
const leo = '10001';

const reads = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();

/** The next answer on that path waits until it is let go, and has then reached the page. */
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
  await page.waitForTimeout(1000); // whatever it would open has opened by now
}

test('whoever goes back while an answer is out stays where he went', async () => {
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
  await page.getByText('New Clubs').waitFor(); // the form didn't open over the search

  await openClub();
  const isReady = () =>
    expect
      .poll(() => page.evaluate(() => document.activeElement?.getAttribute('aria-label')))
      .toBe('Be interesting please');
  await apply();
  await isReady();
  await page.goBack();
  await apply();
  await isReady(); // also when the page is there at once
  await page.keyboard.type('I read at night.');
  const send = () => press(page, 'Send');
  await meanwhile(page, '/clubs/apply', send, async () => void (await page.goBack()));
  await reads(page, 'Waiting for Response'); // the answer didn't close the club's page
  expect(await page.getByText('New Clubs').isVisible()).toBe(false);
});

test('who was sent away from a club while another page lay above it is told on the way back', async () => {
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

test('a place touched in the moment in which another page opens leaves its list alive', async () => {
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await reads(page, 'Lifestyle');
  await press(page.getByText('Lifestyle', { exact: true }));
  const place = page.getByRole('button', { name: '云栖江景餐厅' }).last();
  const orders = page.getByRole('button', { name: '我的订单' }).last();
  await place.waitFor();
  const places = [await placeOf(place), await placeOf(orders)];
  await Promise.all(places.map((at) => pressAt(page, at)));
  await orders.waitFor({ state: 'hidden' });
  await page.goBack();
  await press(place);
  await reads(page, '支付订金');
});
