import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { journey, openChat } from './browser';
import { hold, press, write } from './hand';

const j = journey();
const [me, friend] = ['10001', '10002'];
let page: Page;

beforeEach(async () => {
  page = await j.signIn(me);
  j.service.control.message(friend, { to: me, text: 'Are you there?' });
  await openChat(page, /, Are you there\?$/);
});

const field = () => page.getByRole('textbox', { name: 'Message', exact: true });

/** Waits until the friend has received `count` messages, and returns their texts. */
async function received(count: number): Promise<string[]> {
  const texts = () =>
    j.service.control
      .messages(me, friend)
      .filter(({ from }) => from === me)
      .map(({ text }) => text);
  await expect.poll(texts).toHaveLength(count);
  return texts();
}

test('a draft survives voice mode and a reload, takes emoji and line breaks, and is sent with Return', async () => {
  await write(field(), 'Yes');
  await press(page, 'Voice');
  await page.getByRole('button', { name: 'Hold to Talk' }).waitFor();
  await press(page, 'Keyboard');
  await page.keyboard.type(', here');
  await press(page, 'Return');
  await page.reload();
  await openChat(page, /, Are you there\?$/);

  await press(page, 'Emoji');
  await press(page.getByRole('tab', { name: 'Faces' }));
  await press(page, '😂');
  await press(page, '😀');
  await press(page, 'Delete');
  await press(page, 'Keyboard');
  await page.keyboard.press('Shift+Enter');
  await page.keyboard.type('And you?');
  await page.keyboard.press('Enter');
  expect(await received(1)).toEqual(['Yes, here😂\nAnd you?']);
  await expect.poll(() => field().inputValue()).toBe('');

  await page.keyboard.type('   ');
  await press(page, 'Send');
  await page.getByText('Cannot send blank message').waitFor();
});

test('a tap sends an animated emoji, and a long press only previews it', async () => {
  await press(page, 'Emoji');
  await press(page.getByRole('tab', { name: 'Animated Emoji' }).last());
  const kiss = page.getByRole('button', { name: 'Kiss', exact: true }).last();
  await hold(kiss);
  await press(kiss);
  expect(await received(1)).toEqual(['[:gifqinqin:]']);

  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Faces' }).waitFor({ state: 'hidden' });
});
