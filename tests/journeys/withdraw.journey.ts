import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from './browser';
import { press, write } from './hand';

const j = journey();
const hannah = '10009';

/** Opens the page for withdrawals from the Profile tab. */
async function openWithdrawals(page: Page): Promise<void> {
  await press(page.getByRole('tab', { name: /^Profile/ }));
  await press(page, /^Gifts/);
  await press(page, 'Withdraw');
  await page.getByText('Max Possible').waitFor();
}

test('a member can withdraw her credit once a day, and change the rest into diamonds', async () => {
  const page = await j.signIn(hannah);
  const ticketsOf = (id: string) => j.service.control.change(id, {}).ticket as number;
  const before = ticketsOf(hannah);
  await openWithdrawals(page);
  await press(page, /^Max Possible/);
  await write(page.getByRole('textbox', { name: 'Withdraw' }), '150');
  await press(page, 'Continue');
  await page.getByRole('dialog').getByText('Base conversion rate +50%').waitFor();
  await press(page, 'Withdraw');
  await page.getByText(/^Withdrawal requested/).waitFor();

  await press(page, /^History/);
  await page.getByText('Processing Transaction').waitFor();
  await page.getByText('Value ￥150').waitFor();
  await page.goBack();

  await press(page, /^Convert/);
  await press(page, /^1,000/);
  await press(page, 'Exchange');
  await page.getByText(/^Transaction successful/).waitFor();
  // 150 yuan at 80 percent cost 1875 tickets, the diamonds another 1000.
  expect(ticketsOf(hannah)).toBe(before - 2875);
  await page.goBack();
  await page.getByText('￥750', { exact: true }).waitFor(); // the page showed ￥600 before

  await press(page, 'Withdraw');
  await page.getByText('Total: ￥750').waitFor();
  j.service.control.payouts({ user: hannah, result: 'fail' });
  await page.getByText('Total: ￥600').waitFor();
});

test('a photo of a passport can be sent again when the network was lost during the upload', async () => {
  const page = await j.signIn('10003');
  await openWithdrawals(page);
  await press(page, /^Identity Verification/);
  await write(page.getByRole('textbox'), 'AB1234567');
  for (const side of ['front', 'rear']) {
    const chooser = page.waitForEvent('filechooser');
    await press(page, `Upload the ${side} side of your ID`);
    await (await chooser).setFiles('docs/home.webp');
  }
  const sent = new Promise<void>((resolve) => {
    const hold = () => {
      resolve();
      return new Promise<void>(() => {});
    };
    j.service.control.faults({ path: '/identity/front', hold });
  });
  await press(page, 'Submit');
  await sent;
  await page.context().setOffline(true);
  await page.getByText(/^Connection not stable/).waitFor();
  await page.context().setOffline(false);
  await press(page, 'Submit');
  await page.getByText(/^Identity verification application submitted/).waitFor();
});
