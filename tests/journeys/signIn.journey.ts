import { expect, test } from 'vitest';
import { journey } from './browser';

const j = journey();
const mobile = '13800000001';

test('a known number, a look back at it, a wrong code, the right one', async () => {
  const page = await j.phone();
  await page.getByLabel('Phone number').fill(`+86 ${mobile}`); // as phones fill it in
  await page.getByRole('button', { name: 'Next' }).click();
  const faded = (text: string) => page.getByText(text, { exact: true }).waitFor({ state: 'detached' });
  await faded('Next');
  await page.goBack();
  await faded('Enter four-digit code you received');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText(/^5\d seconds to resend$/).waitFor();

  const { code } = j.service.control.sms(mobile);
  const field = page.getByLabel('Enter four-digit code you received');
  await field.fill(code === '1234' ? '4321' : '1234');
  await page.getByText('SMS code is incorrect. Please try again.').waitFor();
  await expect.poll(() => field.inputValue()).toBe('');

  await field.fill(j.service.control.sms(mobile).code);
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
});

test('a forgotten password: the new one opens the door, the old one no longer does', async () => {
  const page = await j.phone();
  await page.getByRole('button', { name: 'Use Password' }).click();
  await page.getByLabel('Phone number').fill(mobile);
  await page.getByRole('button', { name: 'Forgot Password' }).click();
  await page.getByText('Enter Phone Number').waitFor();
  await page.getByRole('button', { name: 'Next' }).last().click();

  const field = page.getByLabel('Enter four-digit code you received');
  await field.waitFor();
  await field.fill(j.service.control.sms(mobile).code);
  await page.getByLabel('Enter password').last().fill('golden');
  await page.getByRole('button', { name: 'Next' }).last().click();
  await page.getByText('Password changed.').waitFor();

  const enter = async (password: string) => {
    await page.getByLabel('Password', { exact: true }).fill(password);
    await page.getByRole('button', { name: 'Log In' }).click();
  };
  await enter('corvida');
  await page.getByText('Incorrect password').waitFor();
  await enter('golden');
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
});

test('a banned member reads why, and can ask the Help Center', async () => {
  j.service.control.change('10001', { banned: 'Sold tickets to strangers' });
  const page = await j.phone();
  await page.getByRole('button', { name: 'Use Password' }).click();
  await page.getByLabel('Phone number').fill(mobile);
  await page.getByLabel('Password', { exact: true }).fill('corvida');
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByText('Sold tickets to strangers').waitFor();
  await page.getByRole('button', { name: 'Help Center' }).last().click();
  await page.getByText('Hello! This is the Help Center.').waitFor();
});
