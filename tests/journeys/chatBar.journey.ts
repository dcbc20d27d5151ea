import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { journey } from './browser';

const j = journey();
const [me, friend] = ['10001', '10002'];
let page: Page;

beforeEach(async () => {
  page = await j.signIn(me);
  j.service.control.message(friend, { to: me, text: 'Are you there?' });
  await openChat();
});

async function openChat(): Promise<void> {
  await page.getByRole('tab', { name: /^Messages/ }).click();
  await page.getByText('Are you there?').first().click();
  await field().waitFor();
}

const field = () => page.getByRole('textbox', { name: 'Message', exact: true });
const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

/** What the other member was sent, once there are so many. */
async function received(count: number): Promise<string[]> {
  const texts = () =>
    j.service.control
      .messages(me, friend)
      .filter(({ from }) => from === me)
      .map(({ text }) => text);
  await expect.poll(texts).toHaveLength(count);
  return texts();
}

test('a text outlives speech mode and a reload, takes emoji, breaks with Shift and is sent with Return', async () => {
  await field().pressSequentially('Yes');
  await press('Voice');
  await page.getByRole('button', { name: 'Hold to Talk' }).waitFor();
  await press('Keyboard');
  await page.keyboard.type(', here');
  await press('Return');
  await page.reload();
  await openChat();

  await press('Emoji');
  await page.getByRole('tab', { name: 'Faces' }).click();
  await press('😂');
  await press('😀');
  await press('Delete');
  await press('Keyboard');
  await page.keyboard.press('Shift+Enter');
  await page.keyboard.type('And you?');
  await page.keyboard.press('Enter');
  expect(await received(1)).toEqual(['Yes, here😂\nAnd you?']);
  await expect.poll(() => field().inputValue()).toBe('');

  await page.keyboard.type('   ');
  await press('Send');
  await page.getByText('Cannot send blank message').waitFor();
});

test('an animated emoji is sent at a touch, and only looked at while it is held', async () => {
  await press('Emoji');
  await page.getByRole('tab', { name: 'Animated Emoji' }).last().click();
  const kiss = page.getByRole('button', { name: 'Kiss', exact: true }).last();
  await kiss.click({ delay: 600 });
  await kiss.click();
  expect(await received(1)).toEqual(['[:gifqinqin:]']);

  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Faces' }).waitFor({ state: 'hidden' });
});
