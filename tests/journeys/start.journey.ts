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
