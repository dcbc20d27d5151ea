import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, words } from './browser';

const j = journey();
const [leo, yueran] = ['10001', '10002'];
const {
  answer,
  callCancel,
  hangUp,
  invitesYouToVideoCall,
  purchase,
  realTimeVideo,
  sendGift,
  userHungUpTip,
} = words.en;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Leo calls a friend who has just written to him. */
async function call(page: Page): Promise<void> {
  j.service.control.message(yueran, { to: leo, text: 'Call me!' });
  await page.getByRole('tab', { name: /^Messages/ }).click();
  await page.getByRole('button', { name: /^林悦然, / }).click();
  await button(page, words.en.chatMore).click();
  await button(page, realTimeVideo).click();
}

test('the caller closes the tab: while they talk, and while it rings', async () => {
  const b = await j.signIn(yueran);
  let a = await j.signIn(leo);
  await call(a);
  await b.getByText(invitesYouToVideoCall).waitFor();
  await button(b, answer).click();
  await a.getByText(/^00:0[2-9]$/).waitFor();
  expect(await b.locator('video').count()).toBeGreaterThan(0);

  // Whatever lies above the call hides neither how to end it nor why it ended.
  await button(b, sendGift).click();
  await button(b, purchase.trim()).click();
  await button(b, hangUp).last().click({ trial: true });
  await a.close({ runBeforeUnload: true });
  await b.getByRole('alert').filter({ hasText: userHungUpTip }).waitFor({ timeout: 5000 }); // said, not found out

  a = await j.signIn(leo);
  await call(a);
  await b.getByText(invitesYouToVideoCall).waitFor();
  await a.close({ runBeforeUnload: true });
  await b.getByText(invitesYouToVideoCall).waitFor({ state: 'detached', timeout: 8000 });
  expect(await button(b, callCancel).count()).toBe(0);
});
