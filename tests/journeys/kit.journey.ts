import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { doubleTap, placeOf, press, pressAt, putFinger, swipe } from './hand';
import { type GalleryBrowser, galleryBrowser } from './kit/galleryBrowser';

let browser: GalleryBrowser;
beforeAll(async () => {
  browser = await galleryBrowser();
});
afterAll(() => browser.close());

const gallery = (section: string) => browser.open(section);
const focused = (page: Page) => page.evaluate(() => document.activeElement?.textContent);

test('a dialog keeps the focus until Escape closes it, and then returns it', async () => {
  const page = await gallery('Overlays');
  const opener = page.getByRole('button', { name: 'White dialog' });
  await opener.press('Enter');
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();

  const reached = new Set<string | null | undefined>();
  for (let turn = 0; turn < 6; turn++) {
    await page.keyboard.press('Tab');
    reached.add(await focused(page));
  }
  expect(reached).toContain('Purchase');
  expect(reached).not.toContain('Dark dialog');

  await page.keyboard.press('Escape');
  await dialog.waitFor({ state: 'detached' });
  expect(await focused(page)).toBe('White dialog');
});

test('a modal dialog stays until it is answered', async () => {
  const page = await gallery('Overlays');
  await press(page, 'Modal dialog');
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();
  await page.keyboard.press('Escape');
  await pressAt(page, { x: 180, y: 40 }); // taps beside the dialog
  await page.waitForTimeout(400);
  await expect.poll(() => dialog.count()).toBe(1);
  await press(dialog, 'Cancel');
  await dialog.waitFor({ state: 'detached' });
});

/** A point where the dialog's "Cancel" lies above a button of the page. */
const cancel = { x: 60, y: 472 };

test.each([
  ['finger', 60],
  ['finger', 200],
  ['mouse', 60],
  ['keys', 60],
])('a quick second press by %s after %i ms never reaches the page below a dialog', async (by, pause) => {
  const page = await browser.open('Overlays', { hasTouch: by === 'finger' });
  const opener = page.getByRole('button', { name: 'White dialog' });
  const dialog = page.getByRole('dialog');
  const press = (at: typeof cancel) => () =>
    by === 'keys' ? page.keyboard.press('Enter') : pressAt(page, at);

  await opener.focus();
  await doubleTap(page, press(await placeOf(opener)), pause);
  await expect.poll(() => dialog.count()).toBe(1);
  await dialog.getByRole('button', { name: 'Cancel' }).focus();
  await doubleTap(page, press(cancel), pause);
  await expect.poll(() => dialog.count()).toBe(0);
});

test('a press on the page works while a dialog is still closing', async () => {
  const page = await gallery('Overlays');
  const opener = page.getByRole('button', { name: 'White dialog' });
  const place = await placeOf(opener);
  await press(opener);
  await press(page.getByRole('dialog'), 'Cancel');
  await pressAt(page, place);
  await page.waitForTimeout(400);
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1);
});

test('lifting a finger that was down before a dialog opened presses nothing in the dialog', async () => {
  const page = await gallery('Overlays');
  const opener = page.getByRole('button', { name: 'White dialog' });
  await opener.waitFor();
  const finger = await putFinger(page, cancel);
  await opener.press('Enter');
  await page.waitForTimeout(400);
  await finger.lift();
  await page.waitForTimeout(400);
  expect(await page.getByRole('dialog').getByText('Insufficient Balance').count()).toBe(1);
});

/** A sample of the gallery, by its title. */
const sample = (page: Page, name: string) => page.getByText(name, { exact: true }).locator('..');

test('a list loads all its pages, and the first one again when it is pulled down', async () => {
  const page = await gallery('Lists');
  const list = sample(page, 'Three pages');
  await list.getByText('1', { exact: true }).waitFor();
  const { x, y, width } = (await list.boundingBox())!;
  await page.mouse.move(x + width / 2, y + 200);
  const end = list.getByText('No more entries to display');
  while (!(await end.isVisible())) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  await list.getByText('30', { exact: true }).waitFor();

  while (!(await list.getByText('1', { exact: true }).isVisible())) {
    await page.mouse.wheel(0, -4000);
    await page.waitForTimeout(50);
  }
  const middle = x + width / 2;
  await swipe(page, { x: middle, y: y + 120 }, { x: middle, y: y + 280 });
  await page.waitForTimeout(1300); // the loading indicator stays for at least a second
  for (let turn = 0; turn < 3; turn++) await page.mouse.wheel(0, 400);
  await list.getByText('Loading...').waitFor();
});

test('a list that the mouse wheel pulls too little to refresh returns to its place', async () => {
  const page = await gallery('Lists');
  const first = sample(page, 'Three pages').getByText('1', { exact: true });
  const top = async () => (await first.boundingBox())!.y;
  await first.hover();
  const rest = await top();
  await page.mouse.wheel(0, -100); // one notch
  await page.waitForTimeout(100); // the list is pulled down now
  await expect.poll(top).toBe(rest);
});

test('a new first row is visible at the top of a list, and does not move a scrolled list', async () => {
  const page = await gallery('Lists');
  const list = sample(page, 'Three pages');
  const row = (name: string) => list.getByText(name, { exact: true });
  const add = () => press(list, 'Add a row above');
  await row('1').waitFor();
  const { y: top } = (await row('1').boundingBox())!;
  const placeOf = async (name: string) => ((await row(name).boundingBox())?.y ?? Number.NaN) - top;

  for (const name of ['-10', '-11']) {
    await add();
    await row(name).waitFor();
    await page.waitForTimeout(300);
    expect(await placeOf(name)).toBeCloseTo(21, 0); // the text is in the middle of a taller row
  }

  await row('1').hover();
  await page.mouse.wheel(0, 300);
  await row('5').waitFor();
  await page.waitForTimeout(300);
  const before = await placeOf('5');
  await add();
  await page.waitForTimeout(300);
  expect(await placeOf('5')).toBeCloseTo(before, 0);
});

test('a row whose render throws is left out, and the others stay', async () => {
  const page = await gallery('Lists');
  const list = sample(page, 'An odd record');
  await list.getByText('3', { exact: true }).waitFor();
  expect(await list.getByText(/^drawn/).count()).toBe(2);
});

test('only the changed row is rendered again', async () => {
  const page = await gallery('Lists');
  const list = sample(page, 'Second page failed');
  await list.getByText('5', { exact: true }).waitFor();
  await press(list, 'Change the second row');
  await list.getByText('drawn 2×').waitFor();
  expect(await list.getByText(/^drawn/).allTextContents()).toEqual([
    'drawn 1×',
    'drawn 2×',
    'drawn 1×',
    'drawn 1×',
    'drawn 1×',
  ]);
});

test('a view with a static style in place of an animated one shows the static style', async () => {
  const page = await gallery('Fading');
  const opacity = () => page.getByTestId('fading').evaluate((element) => getComputedStyle(element).opacity);
  await press(page.getByText('Fade'));
  await expect.poll(opacity).toBe('0.5');
  await press(page.getByText('Stand still'));
  await expect.poll(opacity).toBe('1');
});

test.each(['Answer 1', 'Fail 1'])(
  '"%s" changes nothing once another request has replaced the first one',
  async (late) => {
    const page = await gallery('Asking');
    const shown = () => page.getByTestId('shown').textContent();
    await press(page, 'Answer 1');
    await expect.poll(shown).toBe('about 1');
    await press(page, 'Ask again');
    expect(await shown()).toBe('about 1');

    await press(page, 'Ask about 2');
    expect(await shown()).toBe('nothing');
    await press(page, 'Answer 2');
    await expect.poll(shown).toBe('about 2');
    await press(page, late);
    await page.waitForTimeout(100);
    expect(await shown()).toBe('about 2');
  },
);

test('a tap requests a page of a list again that could not be loaded', async () => {
  const page = await gallery('Lists');
  const list = sample(page, 'Second page failed');
  await list.getByText('5', { exact: true }).waitFor();
  await press(list, 'Tap here to refresh');
  await list.getByRole('button', { name: 'Tap here to refresh' }).waitFor();
});

test.each([
  ['Pay', 'a second later', 'Paid'],
  ['Send', 'when its promise has settled', 'Sent'],
])('a double tap presses "%s" once, and it can be pressed again %s', async (name, _, done) => {
  const page = await gallery('Controls');
  const button = page.getByRole('button', { name });
  const place = await placeOf(button);
  await doubleTap(page, () => pressAt(page, place));
  await page.getByText(`${done} 1×`).waitFor();
  await page.waitForTimeout(1000);
  await press(button);
  await page.getByText(`${done} 2×`).waitFor();
});

test('a birthday on the 31st moves to the end of a shorter month', async () => {
  const page = await gallery('Controls');
  await page.getByRole('slider', { name: 'Month' }).press('ArrowDown');
  await page.getByText('A birthday: Tue Feb 29 2000').waitFor();
  await page.getByRole('slider', { name: 'Year' }).press('ArrowDown');
  await page.getByText('A birthday: Sun Feb 28 1999').waitFor();
});

test("an avatar that has only a member's id shows the picture as soon as it is loaded", async () => {
  const page = await gallery('People');
  const unknown = sample(page, 'Known by id alone');
  await unknown.waitFor();
  const setLoadedMember = (id: string) =>
    page.evaluate(
      (user) => (globalThis as unknown as { setLoadedMember: (user: object) => void }).setLoadedMember(user),
      {
        id,
        avatar: `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" id="${id}"/>`,
      },
    );
  await setLoadedMember('8');
  await setLoadedMember('7');
  await setLoadedMember('9');
  const picture = unknown.locator('img');
  await picture.waitFor();
  expect(await picture.getAttribute('src')).toContain('id="7"');
});

test('a finger that slides over the page indicator reaches the first and the last page', async () => {
  const page = await gallery('Controls');
  const last = page.getByText('Page 21 of 21');
  const first = page.getByText('Page 1 of 21');
  await first.scrollIntoViewIfNeeded();
  const { y, height } = (await first.locator('..').boundingBox())!;
  const slide = async (from: number, to: number) => {
    const at = (x: number) => ({ x, y: y + height + 14 });
    await swipe(page, at(from), at(to));
    await page.waitForTimeout(1000); // until the pages stand still
  };
  await slide(30, 370);
  expect(Math.round((await last.locator('..').boundingBox())!.x)).toBe(0);
  await slide(340, 5);
  expect(Math.round((await first.locator('..').boundingBox())!.x)).toBe(0);
});

test("every page of the developers' tools opens", async () => {
  const first = await gallery('Basics');
  const tools = await first.evaluate(() => (globalThis as unknown as { tools: string[] }).tools);
  expect(tools).toContain('DebugScreen');
  for (const tool of tools) {
    const page = await gallery(tool);
    const drawn = page.getByTestId('drawn');
    await drawn.waitFor({ state: 'attached' });
    await page.waitForTimeout(200); // an error right after the first render would remove the page
    expect(await drawn.count(), tool).toBe(1);
  }
});

test('a wheel that is confirmed while it turns returns the row where it stops', async () => {
  const page = await gallery('Forms');
  await press(page, 'One wheel');
  const wheel = page.getByRole('slider');
  const start = Number(await wheel.getAttribute('aria-valuenow'));
  const rows = (await wheel.innerText()).split('\n');

  await wheel.focus();
  for (let press = 0; press < 3; press++) await page.keyboard.press('ArrowDown');
  await press(page, 'Confirm');
  await page
    .getByRole('alert')
    .getByText(rows[start + 3], { exact: true })
    .waitFor({ timeout: 5000 });
});

test('wheels that turn at the same time all count', async () => {
  const page = await gallery('Controls');
  await page.getByText('A birthday: Mon Jan 31 2000').waitFor();
  const [year, month, day] = await page.getByRole('slider').all();
  const turn = async (wheel: Locator, key: string, times: number) => {
    await wheel.focus();
    for (let press = 0; press < times; press++) await page.keyboard.press(key);
  };
  await turn(day, 'ArrowUp', 12);
  await turn(month, 'ArrowDown', 1); // the wheel of days gets shorter for February
  await turn(year, 'ArrowUp', 2);
  await page.getByText('A birthday: Tue Feb 19 2002').waitFor({ timeout: 5000 });
  expect(await day.getAttribute('aria-valuetext')).toBe('19');
});

/** Changes the page of `Arriving` as an event of the service would, and waits until it can be seen. */
const arrive = (page: Page, change: object) =>
  page.evaluate((change) => {
    (globalThis as unknown as { arrive: (change: object) => void }).arrive(change);
    return new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  }, change);
const swapped = { names: ['Bea', 'Ann', 'Cleo'] };

test('a press meant for a control that has just moved away presses nothing in its place', async () => {
  const cases: [seen: string, change: object, there: string][] = [
    ['Open Ann above', swapped, 'Open Bea above'],
    ['Like Bea below', swapped, 'Like Ann below'],
    ['Like Ann above', { names: ['New', 'Ann', 'Bea', 'Cleo'] }, 'Like New above'],
    ['Open Ann below', { names: ['Bea', 'Cleo'] }, 'Open Bea below'],
    ['Look', { hasNotice: true }, 'Pay 990'],
  ];
  const page = await gallery('Arriving');
  const pressed = () => page.getByTestId('pressed').textContent();
  for (const [seen, change, there] of cases) {
    const place = await placeOf(page.getByRole('button', { name: seen }));
    await page.waitForTimeout(400);
    const before = await pressed();
    await arrive(page, change);
    await pressAt(page, place);
    await page.waitForTimeout(350);
    expect(await pressed(), seen).toBe(before);
    await pressAt(page, place);
    await expect.poll(pressed).toBe(`${before}${there}. `);
    if (there.startsWith('Like')) {
      await page.getByRole('dialog').waitFor();
      await page.keyboard.press('Escape');
    }
    await arrive(page, { names: ['Ann', 'Bea', 'Cleo'], hasNotice: false });
  }
});

test('rows keep their places under a finger, and quick presses all count', async () => {
  const page = await gallery('Arriving');
  const pressed = () => page.getByTestId('pressed').textContent();
  const top = async (name: string) => (await page.getByRole('button', { name }).boundingBox())!.y;
  const place = await placeOf(page.getByRole('button', { name: 'Open Ann above' }));
  const finger = await putFinger(page, place);
  await arrive(page, swapped);
  expect(await top('Open Ann above')).toBeLessThan(await top('Open Bea above'));
  await finger.lift();
  await expect.poll(pressed).toBe('Open Ann above. ');
  await expect.poll(async () => (await top('Open Ann above')) > (await top('Open Bea above'))).toBe(true);

  const look = await placeOf(page.getByRole('button', { name: 'Look' }));
  for (const names of [['Cleo', 'Bea', 'Ann'], ['Ann'], ['Bea', 'Ann'], []]) {
    await arrive(page, { names });
    await pressAt(page, look);
  }
  await expect.poll(pressed).toBe('Open Ann above. Look. Look. Look. Look. ');
});

test('a menu belongs to the row for which it was opened, and leaves with it', async () => {
  const page = await gallery('Arriving');
  const entry = page.getByRole('button', { name: '99 for Ann above' });
  const top = async () => (await entry.boundingBox())!.y;
  await press(page, 'Like Ann above');
  await placeOf(entry);
  const before = await top();
  await arrive(page, swapped);
  await expect.poll(async () => Math.round((await top()) - before)).toBe(50);
  await arrive(page, { names: ['Bea', 'Cleo'] });
  await entry.waitFor({ state: 'detached' });
});
