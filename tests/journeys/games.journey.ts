import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import { goToTomorrow } from '../../service/testing/tomorrow';
import { FileType } from '../../src/core/enums';
import { thousands } from '../../src/i18n/thousands';
import { journey } from './browser';
import { placeOf, press, pressAt, see } from './hand';

const j = journey();
const [leo, yueran, stranger] = ['10001', '10002', '10030'];

const tab = (page: Page, name: RegExp) => press(page.getByRole('tab', { name }));
const own = (id: string) => j.service.control.change(id, {});

/** Chooses the first answer to each question of a personality test. */
async function answer(page: Page, first = 1, last = 13): Promise<void> {
  for (let place = first; place <= last; place++)
    await press(
      page.getByText(new RegExp(`^${place}\\. `)).locator('xpath=following-sibling::*[@role="button"][1]'),
    );
}

async function startTest(page: Page): Promise<void> {
  await press(page.getByTestId('ticker').first());
  await press(page, 'More');
  await press(page, 'Matchmaker');
  await press(page.getByText('Start', { exact: true }));
}

test('a personality test is published, answered and matched, and its Hongbao arrives', async () => {
  j.service.control.change(leo, { diamond: 10_000 });
  const [author, guest, late] = await Promise.all([
    j.signIn(leo),
    j.signIn(yueran, 'zh'),
    j.signIn(stranger),
  ]);
  await startTest(author);
  await answer(author);
  await press(author, 'Send');
  await expect.poll(() => own(leo).diamond).toBe(0);

  const invitation = guest.getByText('我发起了¥1,000的性格测试');
  await see(invitation);
  await press(invitation);
  await press(guest.getByText('参加测试'));
  await answer(guest);
  await guest.getByText('100', { exact: true }).waitFor(); // 100 percent of the answers are equal
  await press(guest, '确认');

  await press(late.getByText(/^Take my personality test/));
  await press(late.getByText('Take the test'));
  await answer(late, 1, 12);
  j.service.control.clock({ by: 601_000 });
  await answer(late, 13);
  await late.getByRole('alert').getByText('Personality test is now closed.').waitFor();

  await press(guest, '关闭');
  await tab(guest, /^消息/);
  await press(guest, /^Leo Marchetti, /);
  await guest.getByText('第1名奖励').waitFor();
  await guest.getByText('1,000', { exact: true }).waitFor();
});

test('no new personality test begins while nobody knows whether the last one was published', async () => {
  const page = await j.signIn(leo);
  j.service.control.change(leo, { diamond: 10_000 });
  await startTest(page);
  await answer(page);
  j.service.control.faults({ path: '/question/release', lose: 'request' });
  await press(page, 'Send');
  await page.getByText('Checking…').waitFor();
  await press(page, 'Cancel');
  await press(page, 'Confirm');
  await press(page, 'Matchmaker');
  const checked = page.getByRole('alert').getByText(/^No answer yet/);
  await checked.waitFor({ state: 'hidden' });
  await press(page.getByText('Start', { exact: true }));
  await checked.waitFor();
  expect(await page.getByText(/^1\. /).count()).toBe(0);
});

test('a bet is paid, drawn at nine, and appears in the history with its prize', async () => {
  const page = await j.signIn(stranger);
  goToTomorrow(j.service, 4); // noon in China: the draw is nine hours away
  const before = own(stranger).diamond;
  await tab(page, /^Discover/);
  await press(page.getByText('Creature Raffle', { exact: true }));
  await press(page, 'Place Bet');
  await expect.poll(() => own(stranger).diamond).toBe(before - 100);
  await press(page, 'Game History');
  await page.getByText('Not drawn').waitFor();

  j.service.control.clock({ by: 9 * 3_600_000 + 1000 });
  const won = own(stranger).diamond - before + 100;
  await press(page, 'Game History'); // opens the list of all draws
  await page.getByText('Bets 100').waitFor();
  await page.getByText(won ? `Won + ${thousands(won)}` : 'No prize').waitFor();
});

test('Enter places one bet, however long it is held', async () => {
  const page = await j.signIn(stranger);
  goToTomorrow(j.service, 4); // nobody can bet shortly before a draw
  const before = own(stranger).diamond;
  await tab(page, /^Discover/);
  await press(page.getByText('Creature Raffle', { exact: true }));
  const bet = page.getByRole('button', { name: 'Place Bet' }).last();
  await bet.focus();
  for (let repeat = 0; repeat < 40; repeat++) {
    await page.keyboard.down('Enter');
    await page.waitForTimeout(30);
  }
  await page.keyboard.up('Enter');
  await expect.poll(() => own(stranger).diamond).toBe(before - 100);
});

test('the draw does not interrupt a member on another page, and is shown after going back', async () => {
  const page = await j.signIn(stranger);
  await tab(page, /^Discover/);
  await press(page.getByText('Creature Raffle', { exact: true }));
  const history = await placeOf(page.getByRole('button', { name: 'Game History' }).last());
  goToTomorrow(j.service, 12, 59);
  j.service.control.clock({ by: 50_000 }); // 20:59:50 in China
  await press(page, 'Game History');
  // Opens another page while the game's reels turn, which takes less than a second.
  await page.waitForFunction(() => document.querySelector('img[src*="animal_empty_frame"]'));
  await pressAt(page, history);
  const days = page.getByText('未参与').first();
  await days.waitFor();
  await page.waitForTimeout(3000);
  expect(await days.isVisible()).toBe(true);
  await page.goBack();
  await page.getByText(/^奖池变化/).waitFor();
});

test('a film is in the competition once it is approved, and can be liked', async () => {
  const author = await Device.signIn(j.service, yueran);
  const film = { type: FileType.Video, width: 90, height: 160, duration: 40_000 };
  const { file_id } = (await author.call('POST', '/file', film)).body;
  await author.call('POST', '/competition/submit', { file_id });

  const page = await j.signIn(leo);
  const before = own(leo).diamond;
  const open = async () => {
    await tab(page, /^Discover/);
    await press(page, 'Participate in Competition');
  };
  await open();
  await press(page.getByText(/^好的/)); // closes the dialog about new rules
  await page.getByText('Grace Whitfield').last().waitFor();
  expect(await page.getByRole('button', { name: /林悦然$/ }).count()).toBe(0);
  j.service.control.review({ approved: true, kind: 'entry' });
  await press(page, 'Return');
  await open();
  await press(page, 'Like 0');
  await press(page, 'Like 10');
  await press(page.getByRole('dialog'), 'Like');
  await expect.poll(() => own(leo).diamond).toBe(before - 100);
  await page.getByRole('button', { name: 'Like 10', exact: true }).last().waitFor();
});
