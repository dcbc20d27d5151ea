import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { journey, openChat } from './browser';
import { doubleTap, hold, placeOf, press, pressAt, putFinger, write } from './hand';

const j = journey();
const [me, friend] = ['10001', '10002'];

async function signInToChat(): Promise<Page> {
  const page = await j.signIn(me);
  j.service.control.message(friend, { to: me, text: 'Are you there?' });
  await openChat(page, /, Are you there\?$/);
  await page.getByRole('button', { name: 'Are you there?', exact: true }).waitFor();
  return page;
}

const field = (page: Page): Locator => page.getByRole('textbox', { name: 'Message', exact: true });

interface Place {
  x: number;
  y: number;
}

/** Drags with the mouse, and pauses before the button is released. Without `to`, a slow click. */
async function drag(page: Page, from: Place, to = from): Promise<void> {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 5 });
  await page.waitForTimeout(300);
  await page.mouse.up();
}

test('a tap on the field closes an open panel, and typing goes into the field', async () => {
  const page = await signInToChat();
  let text = '';
  for (const panel of ['Emoji', 'More'])
    for (const touch of [press, async (target: Locator) => drag(page, await placeOf(target))]) {
      await page.keyboard.press('ControlOrMeta+A');
      await page.keyboard.press('Backspace');
      await press(page, panel);
      await page.getByRole(panel === 'Emoji' ? 'tab' : 'button', { name: /^(Faces|Album)$/ }).waitFor();
      await touch(field(page));
      await page.waitForTimeout(300); // a late handler might take the focus from the field
      text = `${panel} closes`;
      await page.keyboard.type(text);
      expect(await field(page).inputValue()).toBe(text);
    }

  // A text selection with the mouse may end outside of the field.
  const { x, y } = await placeOf(field(page));
  await drag(page, { x, y }, { x: x - 100, y: y - 200 });
  await page.waitForTimeout(300);
  await page.keyboard.type('!');
  expect(await field(page).inputValue()).toContain('!');
});

test("a film's buttons work at its end and after a drag", async () => {
  const page = await signInToChat();
  const buffer = Buffer.from(await (await fetch(`${j.service.url}/media/film/1.mp4`)).arrayBuffer());
  await press(page, 'More');
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Album');
  await (await choosing).setFiles({ name: 'home.mp4', mimeType: 'video/mp4', buffer });
  const newest = () => j.service.control.messages(me, friend).at(-1)?.text;
  await expect.poll(newest, { timeout: 30_000 }).toBe('[video]');
  await press(page, /^\[Video\]/);

  const isPlaying = () => page.locator('video').evaluate((film: HTMLVideoElement) => !film.paused);
  const play = page.getByRole('button', { name: 'Play', exact: true });
  await expect.poll(isPlaying).toBe(true);
  await play.waitFor();
  await press(play);
  await expect.poll(isPlaying).toBe(true);

  await play.waitFor();
  const finger = await putFinger(page, { x: 180, y: 250 });
  await finger.slide({ x: 190, y: 350 });
  await finger.lift();
  await pressAt(page, { x: 180, y: 250 });
  await press(page, 'Return');
  await play.waitFor({ state: 'detached' });
});

test('a thumbnail can be dragged from a point beside its delete button', async () => {
  const page = await j.signIn(me);
  await page.setViewportSize({ width: 320, height: 568 });
  await page.reload();
  await press(page.getByRole('tab', { name: 'Discover' }));
  await press(page, 'World Wall');
  await press(page, 'Post');
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Select Photos');
  const files = ['street', 'sea'].map((name) => ({
    name: `${name}.png`,
    mimeType: 'image/png',
    buffer: png(scene(name), 300),
  }));
  await (await choosing).setFiles(files);
  const crosses = page.getByRole('button', { name: 'Delete' });
  await expect.poll(() => crosses.count()).toBe(2);
  const [first, second] = [await placeOf(crosses.first()), await placeOf(crosses.last())];

  /** The URL of the first picture. */
  const picture = () =>
    page.evaluate(
      ({ x, y }) =>
        [...document.images].findLast((image) => {
          const { left, right, top, bottom } = image.getBoundingClientRect();
          return left < x && x < right && top < y && y < bottom;
        })?.src,
      { x: first.x - 30, y: first.y + 30 },
    );
  const before = await picture();
  const finger = await putFinger(page, { x: first.x - 25, y: first.y + 25 });
  await finger.slide({ x: second.x - 25, y: second.y + 25 });
  await finger.lift();
  await expect.poll(picture).not.toBe(before);
  expect(await crosses.count()).toBe(2);
});

test('the list of friends follows a finger that slides over its letters', async () => {
  const page = await j.signIn(me);
  await press(page.getByRole('tab', { name: /^Messages/ }));
  await press(page.getByText('Friends', { exact: true }));
  const letter = (name: string) => page.getByRole('button', { name, exact: true });
  const heading = (name: string) => page.getByRole('heading', { name, exact: true });
  const finger = await putFinger(page, await placeOf(letter('C')));
  for (const name of ['L', 'H']) {
    await finger.slide(await placeOf(letter(name)));
    await expect.poll(async () => (await heading(name).boundingBox())?.y).toBeLessThan(100);
  }
  await finger.lift();
});

test('a turned phone asks to be turned back, and then continues where it was', async () => {
  const page = await signInToChat();
  await press(field(page));
  await page.keyboard.type('Half a ');
  const upright = { width: 375, height: 812 };
  const textAt = (x: number, y: number) =>
    page.evaluate(([x, y]) => document.elementFromPoint(x, y)?.textContent, [x, y] as const);

  await page.setViewportSize({ width: 812, height: 375 });
  for (const x of [100, 400, 700]) expect(await textAt(x, 340)).toContain('turn your phone upright');
  await page.setViewportSize(upright);
  await page.keyboard.type('word');

  // A folded phone has a narrower window.
  await page.setViewportSize({ ...upright, width: 320 });
  await press(page, 'Send');
  await expect.poll(() => j.service.control.messages(me, friend).at(-1)?.text).toBe('Half a word');
});

test('the tabs stay when the browser gets only half of the screen', async () => {
  const page = await j.signIn(me);
  await page.setViewportSize({ width: 375, height: 400 });
  await page.waitForTimeout(1000);
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await placeOf(page.getByText('World Wall'));
});

test('on a folded phone, the rows of a list are as wide as the page', async () => {
  const page = await j.signIn(me);
  await page.setViewportSize({ width: 300, height: 812 });
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await press(page, 'Events');
  const event = page.getByRole('link', { name: 'Captain’s Table' }).first();
  await expect.poll(async () => Math.round((await event.boundingBox())?.width ?? 0)).toBe(300);
});

test('dragging a card with the mouse does not open it', async () => {
  const page = await j.signIn(me);
  await press(page.getByRole('tab', { name: /^Home/ }));
  const card = page.getByRole('button', { name: 'Send Message' }).first();
  await card.waitFor();
  await drag(page, { x: 180, y: 400 }, { x: 180, y: 250 });
  await page.waitForTimeout(500);
  await placeOf(card);
  await drag(page, { x: 180, y: 400 }); // a drag without a movement is a click
  await expect.poll(() => card.isVisible()).toBe(false);
});

test('digits that are typed before an amount stay in their order', async () => {
  const page = await j.signIn(me);
  await press(page.getByRole('tab', { name: /^Clubs/ }));
  await press(page, /^Old House Society/);
  await press(page, 'OK');
  await press(page, 'Settings');
  await press(page, /^Secretary/);
  await press(page, /^Secretary Hongbao/);
  const amount = page.getByRole('textbox');
  await press(amount);
  await page.keyboard.press('Home');
  await page.keyboard.type('12', { delay: 50 });
  expect(await amount.inputValue()).toMatch(/^\D?12500$/);
});

test('a sideways swipe does not leave the page', async () => {
  const page = await signInToChat();
  const swipe = async (y: number) => {
    const finger = await putFinger(page, { x: 40, y });
    await finger.slide({ x: 340, y });
    await finger.lift();
    await page.waitForTimeout(500);
  };
  await swipe(400);
  await placeOf(field(page));
  await press(page, 'Return');
  await field(page).waitFor({ state: 'detached' });
  await swipe(300);
  expect(await page.getByRole('tab', { name: /^Messages/ }).getAttribute('aria-selected')).toBe('true');

  await page.setViewportSize({ width: 1280, height: 900 });
  await page.reload();
  const tab = page.frameLocator('iframe').getByRole('tab', { name: /^Messages/ });
  await tab.waitFor();
  await swipe(300);
  const finger = await putFinger(page, { x: 500, y: 400 });
  await finger.slide({ x: 900, y: 400 });
  await finger.lift();
  await page.waitForTimeout(500);
  await placeOf(tab);
});

test('a quick second tap does not take the focus from the field of the next page', async () => {
  const page = await j.phone();
  await write(page.getByLabel('Phone number'), '13800000001');
  const next = await placeOf(page.getByRole('button', { name: 'Next', exact: true }));
  await doubleTap(page, () => pressAt(page, next), 150);
  await page.getByRole('textbox').nth(3).waitFor(); // the last of the four boxes for the SMS code
  await page.keyboard.type('123', { delay: 30 });
  const digits = await page
    .getByRole('textbox')
    .evaluateAll((boxes) => (boxes as HTMLInputElement[]).map(({ value }) => value).join(''));
  expect(digits).toBe('123');
});

test('a row that is swiped open closes the one before, and stays open', async () => {
  const page = await j.signIn(me);
  await press(page.getByRole('tab', { name: /^Messages/ }));
  const uncovered = () =>
    page
      .getByText('Delete', { exact: true })
      .evaluateAll((words) =>
        words
          .map((word) => word.getBoundingClientRect())
          .flatMap(({ left, y }) => (left < innerWidth ? y : [])),
      );
  for (const name of ['Daniel Ashworth', 'Hannah Lindqvist']) {
    const { y } = await placeOf(page.getByText(name, { exact: true }));
    const finger = await putFinger(page, { x: 300, y });
    await finger.slide({ x: 180, y });
    await finger.lift();
    await page.waitForTimeout(600);
    const places = await uncovered();
    expect(places).toHaveLength(1);
    expect(Math.abs(places[0] - y)).toBeLessThan(30);
  }
});

test('a button that repeats while it is held stops when the finger leaves it', async () => {
  const page = await signInToChat();
  await press(page, 'More');
  await press(page, 'Gift');
  await press(page, /^Rose/);
  const more = page.getByRole('button', { name: /\+1$/ });
  const { x, y } = await placeOf(more);
  const number = () => more.evaluate((button) => button.previousElementSibling!.textContent);
  const finger = await putFinger(page, { x, y });
  await expect.poll(number).not.toBe('1');
  await finger.slide({ x: x - 150, y: y + 200 });
  const reached = await number();
  await page.waitForTimeout(500);
  expect(await number()).toBe(reached);
  await finger.lift();
});

test('menus and previews appear beside the finger after the window was resized', async () => {
  const page = await signInToChat();
  const message = page.getByText('Are you there?').last();
  const sticker = (name: string) => page.getByRole('button', { name, exact: true });
  /** The number in a sticker's file name, which is the same for its picture and its animation. */
  const numberOf = (address = '') => address.match(/wyw_\w+\/(\d+)\./)?.[1];
  for (const width of [600, 300]) {
    await page.setViewportSize({ width, height: 812 });
    await hold(message);
    const left = async (target: Locator) => (await target.boundingBox())!.x;
    const copy = page.getByText('Copy', { exact: true });
    await copy.waitFor();
    expect(Math.abs((await left(copy)) - (await left(message)))).toBeLessThan(30);
    await press(copy);

    await press(page, 'Emoji');
    await press(page.getByRole('tab', { name: 'Bunny' }));
    const finger = await putFinger(page, await placeOf(sticker('OK')));
    await page.waitForTimeout(500);
    for (const name of ['Damn!', 'Good job']) {
      const box = (await sticker(name).boundingBox())!;
      await finger.slide({ x: box.x + box.width / 2, y: box.y + box.height / 2 });
      const own = numberOf((await sticker(name).locator('img').getAttribute('src')) ?? '');
      const held = () => page.locator('img[src*="wyw_gif"]').last().getAttribute('src');
      await expect.poll(async () => numberOf((await held()) ?? '')).toBe(own);
    }
    await finger.lift();
    await press(page, 'Keyboard');
  }
});
