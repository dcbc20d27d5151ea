import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import { FileType } from '../../src/core/enums';
import { journey, openChat } from './browser';
import { openMenu, press, see, write } from './hand';

const j = journey();
const leo = '10001';
const yueran = '10002';

const barHeight = 44;

async function say(page: Page, text: string): Promise<void> {
  await write(page.getByRole('textbox'), text);
  await press(page, 'Send');
}

/** A message in the conversation. The list of chats below has buttons with longer names. */
const message = (page: Page | Frame, text: string) => page.getByRole('button', { name: text, exact: true });

async function act(page: Page | Frame, text: string, action: string): Promise<void> {
  await openMenu(message(page, text));
  await press(page.getByRole('menuitem', { name: action }));
}

test('two members exchange messages, resend one that was written offline, and recall one', async () => {
  j.service.control.message(yueran, { to: leo, text: 'Are you there?' });
  const a = await j.signIn(leo);
  await openChat(a, /^林悦然, /);
  await message(a, 'Are you there?').waitFor();
  await say(a, 'On my way');
  const b = await j.signIn(yueran);
  await openChat(b, /^Leo Marchetti, /);
  await message(b, 'On my way').waitFor();

  j.service.control.sockets(leo, 'refuse');
  j.service.control.sockets(leo, 'cut');
  await say(a, 'I am in the lift');
  await press(a, 'Return');
  await a.getByText('[Sending] ').waitFor();
  await a.getByText('[Not sent] ').waitFor({ timeout: 60_000 });
  j.service.control.sockets(leo, 'accept');
  await a.getByRole('button', { name: '林悦然, Not sent, I am in the lift' }).waitFor();
  j.service.control.message(yueran, { to: leo, text: 'Hello?' });
  const row = a.getByRole('button', { name: '林悦然, 1 New Message, Unsent message, Hello?' });
  await see(row);
  await press(row);
  await press(a, 'Resend Message');
  await press(a, 'Yes');
  await message(b, 'I am in the lift').waitFor();
  await a.getByText('[Unsent message] ').waitFor({ state: 'detached' });

  await say(a, '   ');
  await a.getByText('Cannot send blank message').waitFor();
  await press(a, 'OK');

  await act(a, 'On my way', 'Recall');
  await press(a, 'Recall');
  await a.getByText("You've recalled a message").waitFor();
  await b.getByText('"Leo Marchetti" recalled a message').waitFor();
  await message(b, 'On my way').waitFor({ state: 'detached' });
});

test('an opened gift shows its content after a reload during the animation', async () => {
  const device = await Device.signIn(j.service, yueran);
  await device.call('POST', '/gifts/send2', { gift_id: 2, receiver_id: leo, num: 3, private_flag: 1 });
  const page = await j.signIn(leo);
  await openChat(page, /^林悦然, /);
  const gift = page.getByText('tap to open');
  await see(gift);
  await press(gift);
  await page.locator('img[src*="gift-pic/box11."]').first().waitFor();
  await page.reload();
  await press(page.getByRole('tab', { name: /^Messages/ }));
  await page.getByRole('button', { name: /^林悦然, / }).waitFor();
  expect(await page.getByText('[Gift]').count()).toBe(0);
  await openChat(page, /^林悦然, /);
  await page.getByText('Opened (Credit +15)').waitFor();
});

test("taps above an open panel work, and a message's menu stays beside it", async () => {
  for (let line = 1; line < 12; line++) j.service.control.message(yueran, { to: leo, text: `Line ${line}` });
  const page = await j.signIn(leo);
  await openChat(page, /^林悦然, /);
  const proof = {
    personal_task: { id: 1, context: 'Ten seconds of rain', content_type: FileType.Video, reward: 100 },
    submit: { id: 2, file: { file_url: '/rain.mp4', thumbnail_url: '/rain.png', width: 0, height: 0 } },
  };
  const data = { cmd: 'personal_task_submit', from: Number(yueran), data: { event_id: 3, ...proof } };
  const datetime = Date.now();
  j.service.control.event({ to: leo, event: 'private msg', data: { data, datetime }, raw: true });
  await page.getByText('Ten seconds of rain').waitFor(); // shown although the film's width and height are 0

  const openPanel = () => press(page, 'Emoji');
  await openPanel();
  await press(page, 'Like');
  await press(page, 'Cancel');

  await openPanel();
  await openMenu(message(page, 'Line 11'));
  const menu = page.getByRole('menu');
  await menu.waitFor();
  const apart = async () => {
    const [actions, held] = [await menu.boundingBox(), await message(page, 'Line 11').boundingBox()];
    return Math.abs(actions!.y + actions!.height - held!.y);
  };
  await page.waitForTimeout(500); // if the emoji panel closed, the messages would have moved by now
  expect(await apart()).toBeLessThan(20);
  j.service.control.message(yueran, { to: leo, text: 'One more' }); // pushes the older messages up
  await message(page, 'One more').waitFor();
  await expect.poll(apart).toBeLessThan(20);
});

test('the button for unread messages scrolls to the first one, and older ones follow', async () => {
  const send = (text: string) => j.service.control.message(yueran, { to: leo, text });
  for (let i = 1; i <= 30; i++) send(`Earlier ${i}.`);
  const page = await j.signIn(leo);
  await openChat(page, /^林悦然, /);
  await message(page, 'Earlier 30.').waitFor();
  await press(page, 'Return');
  for (let i = 1; i <= 35; i++) send(`News ${i}.`);
  await page.getByRole('button', { name: '林悦然, 35 New Messages, News 35.' }).waitFor();

  await openChat(page, /^林悦然, /);
  await press(page, '35 new messages');
  const inView = async (text: string) => {
    const box = await message(page, text).boundingBox();
    return box !== null && box.y > barHeight && box.y < 700;
  };
  await expect.poll(() => inView('News 1.')).toBe(true);
  await expect.poll(() => message(page, 'Earlier 30.').count()).toBe(1);
  expect(await inView('News 1.')).toBe(true);
  expect(await inView('Earlier 30.')).toBe(false);
});

test('the chat scrolls through 400 messages without jumps and blank frames', async () => {
  const page = await j.signIn(leo);
  await openChat(page, /^叶清欢, /);
  await message(page, 'The client wants the café with the sleepy dog.').waitFor();
  const seen = await page.getByRole('list', { name: 'Chats' }).evaluate(async (list) => {
    const { top, bottom } = list.getBoundingClientRect();
    const rows = () =>
      [...list.querySelectorAll('[role=listitem]')].filter((row) => {
        const at = row.getBoundingClientRect();
        return at.bottom > top && at.top < bottom;
      });
    const result = { jumps: 0, blanks: 0, oldest: '' };
    for (let still = 0; still < 100; ) {
      const [row] = rows();
      const before = { row: row?.getBoundingClientRect().top, list: list.scrollTop };
      list.scrollTop -= 150;
      const moved = before.list - list.scrollTop;
      await new Promise(requestAnimationFrame);
      if (!row) result.blanks += 1;
      else if (Math.abs(row.getBoundingClientRect().top - before.row - moved) > 1) result.jumps += 1;
      still = moved > 0 ? 0 : still + 1;
    }
    result.oldest = rows()[0].textContent ?? '';
    return result;
  });
  expect(seen).toMatchObject({ jumps: 0, blanks: 0 });
  expect(seen.oldest).toContain('Just walked past the blue door on Wukang Road.');
});

test('the code of an emoticon becomes a picture, and an unknown code stays text', async () => {
  const page = await j.signIn(leo);
  await openChat(page, /^Hannah Lindqvist, /);
  await page.getByRole('button', { name: 'Kiss' }).waitFor();
  await say(page, '[:nosuchthing:]');
  await message(page, '[:nosuchthing:]').waitFor();
  await say(page, '[:gifqinqin:]');
  await expect.poll(() => page.getByRole('button', { name: 'Kiss' }).count()).toBe(2);
  await press(page, 'Return');
  await page.getByText('[Kiss]').waitFor();
});

test("a friend's message is translated at the second try", async () => {
  j.service.control.faults({ path: '/trans', status: 500 });
  j.service.control.faults({ path: '/api-translate*', status: 500, times: 2 });
  const page = await j.signIn(leo);
  await openChat(page, /^陈思远, /);
  await act(page, '周六早上六点，老地方见', 'Translate');
  await page.getByText('Fail to translate').waitFor();
  j.service.control.noFaults();
  await act(page, 'Fail to translate Corvida Translate', 'Retry');
  await page.getByText('[en] 周六早上六点，老地方见').waitFor();
  await page.getByText('Corvida Translate').waitFor();
});

test('a chat can be used with the mouse on a computer', async () => {
  const app = await j.computer('en', leo);
  await openChat(app, /^Amelia Frost, /);
  await write(app.getByRole('textbox'), 'With pleasure');
  await press(app, 'Send');
  await act(app, 'With pleasure', 'Delete');
  await message(app, 'With pleasure').waitFor({ state: 'detached' });
  expect(j.service.control.messages(leo, '10005').at(-1)?.text).toBe('With pleasure');
});

test('a chat can be used with the keyboard alone', async () => {
  const page = await j.signIn(leo);
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label') ?? '');
  const goTo = async (name: string, key: string) => {
    await page.getByLabel(name).first().waitFor();
    for (let times = 0; times < 60 && !(await focused()).startsWith(name); times++)
      await page.keyboard.press(key);
  };
  await goTo('Messages', 'Shift+Tab'); // backwards: the tabs are the last controls
  await page.keyboard.press('Enter');
  await goTo('Daniel Ashworth', 'Shift+Tab');
  await goTo('Amelia Frost, 3', 'ArrowDown');
  await page.keyboard.press('Enter');
  await message(page, 'And a friend who can keep a secret.').waitFor();
  await page.getByRole('list', { name: 'Chats' }).last().focus();
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await page.getByRole('menuitem', { name: 'Delete' }).press('Enter');
  await expect.poll(() => message(page, 'And a friend who can keep a secret.').count()).toBe(0);
});
