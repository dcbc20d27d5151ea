import type { Page } from 'playwright-core';

/** A quick pair of presses, as a hand makes them: it doesn't wait until the page has answered the first. */
export async function twice(page: Page, press: () => Promise<void>, pause = 60): Promise<void> {
  await Promise.all([press(), page.waitForTimeout(pause).then(press)]);
  await page.waitForTimeout(500);
}
