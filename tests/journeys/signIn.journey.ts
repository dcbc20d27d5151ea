import { expect, test } from 'vitest';
import { injectFault } from '../meanwhile';
import { journey } from './browser';
import { fillIn, press, write, writeCode } from './hand';

const j = journey();
const mobile = '13800000001';

test('a member signs in with an SMS code, after going back once and a wrong code', async () => {
  const page = await j.phone();
  await fillIn(page.getByLabel('Phone number'), `+86 ${mobile}`); // as autofill writes it
  await press(page.getByRole('button', { name: 'Next' }));
  const faded = (text: string) => page.getByText(text, { exact: true }).waitFor({ state: 'detached' });
  await faded('Next');
  await page.goBack();
  await faded('Enter four-digit code you received');
  await press(page.getByRole('button', { name: 'Next' }));
  await page.getByText(/^5\d seconds to resend$/).waitFor();

  const { code } = j.service.control.sms(mobile);
  const field = page.getByLabel('Enter four-digit code you received');
  await writeCode(field, code === '1234' ? '4321' : '1234');
  await page.getByText('SMS code is incorrect. Please try again.').waitFor();
  await expect.poll(() => field.inputValue()).toBe('');

  await fillIn(field, ` ${j.service.control.sms(mobile).code}`); // as copied from the message
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
});

test('with the keyboard alone, a member signs in, opens a chat in the list and comes back to it', async () => {
  const page = await j.phone();
  const { keyboard } = page;
  const focused = () =>
    page.evaluate(() => document.activeElement?.ariaLabel || document.activeElement?.textContent || '');
  const tabTo = async (name: RegExp, key = 'Tab') => {
    for (let times = 0; times < 20; times++) {
      await keyboard.press(key);
      if (name.test(await focused())) return;
    }
    throw new Error(`${key} doesn't lead to ${name}`);
  };
  await page.getByRole('button', { name: 'Use Password' }).waitFor();
  await tabTo(/Use Password/);
  await keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).waitFor();
  await tabTo(/Phone number/);
  await keyboard.type(mobile);
  await keyboard.press('Tab');
  await keyboard.type('corvida');
  await keyboard.press('Enter');
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();

  await tabTo(/^Messages/); // leaves the cards of Home, which have no end
  await keyboard.press('Enter');
  await page.getByRole('button', { name: /^Daniel Ashworth/ }).waitFor();
  await tabTo(/^Daniel Ashworth/, 'Shift+Tab'); // forwards, the focus would leave the page and its window
  await keyboard.press('ArrowDown');
  const second = await focused();
  expect(second).not.toMatch(/Daniel Ashworth/);
  await keyboard.press('Enter');
  await page.getByLabel('Message', { exact: true }).waitFor();
  await keyboard.press('Escape');
  await expect.poll(focused).toContain(second.split(',')[0]);
});

test('a member replaces a forgotten password, and the old one no longer works', async () => {
  const suggested = 'wuRtyk-6haqmo-byvnet'; // as long as the passwords that an iPhone suggests
  const page = await j.phone();
  await press(page.getByRole('button', { name: 'Use Password' }));
  await write(page.getByLabel('Phone number'), mobile);
  const typed = page.getByLabel('Password', { exact: true });
  await write(typed, 'not this one');
  await press(page.getByRole('button', { name: 'Forgot Password' }));
  await page.getByText('Enter Phone Number').waitFor();
  injectFault(j.service, 'POST /users/captcha', { lose: 'answer' });
  await press(page.getByRole('button', { name: 'Next' }).last());

  // The response to the request for an SMS code is lost, but the code arrives. Entering the code must remove
  // the error message.
  const doubt = page.getByText('it may have worked');
  await doubt.waitFor();
  await writeCode(page.getByLabel('Enter four-digit code you received'), j.service.control.sms(mobile).code);
  await doubt.waitFor({ state: 'detached', timeout: 1000 });
  await write(page.getByLabel('Enter password').last(), suggested);
  await press(page.getByRole('button', { name: 'Next' }).last());
  await page.getByText('Password changed.').waitFor();
  await expect.poll(() => typed.inputValue()).toBe('');

  const enter = async (password: string) => {
    await write(page.getByLabel('Password', { exact: true }), password);
    await press(page.getByRole('button', { name: 'Log In' }));
  };
  await enter('corvida');
  await page.getByText('Incorrect password').waitFor();
  await enter(suggested);
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
});

test('a banned member reads why, and can ask the Help Center', async () => {
  j.service.control.change('10001', { banned: 'Sold tickets to strangers' });
  const page = await j.phone();
  await press(page.getByRole('button', { name: 'Use Password' }));
  await write(page.getByLabel('Phone number'), mobile);
  await write(page.getByLabel('Password', { exact: true }), 'corvida');
  await press(page.getByRole('button', { name: 'Log In' }));
  await page.getByText('Sold tickets to strangers').waitFor();
  await press(page.getByRole('button', { name: 'Help Center' }).last());
  await page.getByText('Hello! This is the Help Center.').waitFor();
});
