import { expect, test } from 'vitest';
import { journey, words } from './browser';

const j = journey();

test('the app itself starts again without a network', async () => {
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  const isKept = () => page.evaluate(async () => Boolean(await (await caches.open('app')).match('/')));
  await expect.poll(isKept, { timeout: 40_000, interval: 1000 }).toBe(true);

  await page.context().setOffline(true);
  await page.reload();
  await page.getByRole('dialog').waitFor();

  await page.context().setOffline(false);
  await page.reload();
  await page.getByLabel(words.en.phoneNumber).waitFor();
});

test('whoever signs in before the rest of the app has come hears why, and comes in when it is there', async () => {
  const { mobile, password = '' } = j.service.control.members()[0];
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await j.loseFiles(page, /memberViews/);
  await page.reload();

  await page.getByRole('button', { name: words.en.pwdLogin }).click();
  await page.getByLabel(words.en.phoneNumber).fill(mobile);
  await page.getByLabel(words.en.passWord, { exact: true }).fill(password);
  const login = page.getByRole('button', { name: words.en.login, exact: true });
  const toast = page.getByText(words.en.networkUnconnected);
  await login.click();
  await toast.waitFor();

  await j.loseFiles(page);
  await toast.waitFor({ state: 'hidden' });
  await login.click();
  await page.getByRole('tab', { name: words.en.myMessage }).waitFor();
});
