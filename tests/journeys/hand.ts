/**
 * Presses and types at places on the screen, as people do. `click()` and `fill()` also
 * reach what no finger could.
 */
import type { Frame, FrameLocator, Locator, Page } from 'playwright-core';

interface Point {
  x: number;
  y: number;
}

type Place = Page | Frame | FrameLocator | Locator;

const touchScreens = new WeakMap<Page, boolean>();
/**
 * Whether the page has a touch screen. Asks only once: a busy page answers late, and the second press of a
 * double tap would come too late. While the page reloads, `evaluate` would throw.
 */
async function hasTouch(page: Page): Promise<boolean> {
  const known = touchScreens.get(page);
  if (known !== undefined) return known;
  const screen = await page.waitForFunction(() => (navigator.maxTouchPoints > 0 ? 'touch' : 'plain'));
  const isThere = (await screen.jsonValue()) === 'touch';
  touchScreens.set(page, isThere);
  return isThere;
}

/** The pause between two presses in milliseconds: the app ignores the second tap of a double tap. */
const betweenPresses = 350;
const pressedAt = new WeakMap<Page, number>();
let isPair = false;

/** The present press of each page. */
const presses = new WeakMap<Page, () => Promise<void>>();

/**
 * Taps or clicks. The app ignores a press on something that has come to its place less than 300 ms ago. A
 * person, who has seen that by then, presses again.
 */
async function tap(target: Locator): Promise<void> {
  const page = target.page();
  const once = async () => ((await hasTouch(page)) ? target.tap() : target.click());
  if (!presses.has(page))
    page.on('console', async (message) => {
      const again = presses.get(page);
      if (message.text() !== 'A press on what has just come is ignored' || !again) return;
      await page.waitForTimeout(350);
      await again().catch(() => {});
    });
  presses.set(page, once);
  await once();
}

/**
 * Taps `target`, or the last button named `button` inside `where`, once it stands still and nothing covers
 * it. Without a touch screen, clicks with the mouse.
 */
export async function press(target: Locator): Promise<void>;
export async function press(where: Place, button: string | RegExp): Promise<void>;
export async function press(where: Place, button?: string | RegExp): Promise<void> {
  const target =
    button === undefined
      ? (where as Locator)
      : where.getByRole('button', { name: button, exact: true }).last();
  const page = target.page();
  const wait = betweenPresses - (performance.now() - (pressedAt.get(page) ?? Number.NEGATIVE_INFINITY));
  if (wait > 0 && !isPair) await page.waitForTimeout(wait);
  await tap(target);
  pressedAt.set(page, performance.now());
}

/** Resolves when `target` stands still and nothing covers it. */
export const canPress = (target: Locator): Promise<void> => target.click({ trial: true });

/**
 * Resolves when a person has seen `target`, which something other than a press of hers has brought there or
 * moved: sooner, the app ignores a press.
 */
export async function see(target: Locator): Promise<void> {
  await target.waitFor();
  await target.page().waitForTimeout(350);
}

/** Taps a point of the window, whatever is there. */
export async function pressAt(page: Page, { x, y }: Point): Promise<void> {
  presses.set(page, async () => {}); // these presses may be ignored on purpose
  await ((await hasTouch(page)) ? page.touchscreen.tap(x, y) : page.mouse.click(x, y));
}

/** A double tap: the second press doesn't wait until the page has reacted to the first. */
export async function doubleTap(page: Page, press: () => Promise<void>, pause = 60): Promise<void> {
  isPair = true;
  await Promise.all([press(), page.waitForTimeout(pause).then(press)]).finally(() => {
    isPair = false;
  });
  await page.waitForTimeout(500);
}

/** The middle of the visible part of `target`, once it can be pressed. */
export async function placeOf(target: Locator): Promise<Point> {
  await canPress(target);
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} has left`);
  const window = await target.page().evaluate(() => ({ width: innerWidth, height: innerHeight }));
  const middle = (from: number, length: number, end: number) =>
    (Math.max(from, 0) + Math.min(from + length, end)) / 2;
  return { x: middle(box.x, box.width, window.width), y: middle(box.y, box.height, window.height) };
}

export interface Finger {
  slide(to: Point): Promise<void>;
  lift(): Promise<void>;
}

/** Puts a finger on the screen and keeps it there until `lift`. */
export async function putFinger(page: Page, at: Point): Promise<Finger> {
  if (!(await hasTouch(page))) {
    await page.mouse.move(at.x, at.y);
    await page.mouse.down();
    return { slide: ({ x, y }) => page.mouse.move(x, y, { steps: 12 }), lift: () => page.mouse.up() };
  }
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [at]);
  let { x, y } = at;
  return {
    async slide(to) {
      const [right, down] = [(to.x - x) / 12, (to.y - y) / 12];
      for (let step = 0; step < 12; step++) {
        x += right;
        y += down;
        await touch('touchMove', [{ x, y }]);
        await page.waitForTimeout(40); // moves the finger at a hand's pace
      }
    },
    async lift() {
      await touch('touchEnd', []);
      await screen.detach();
    },
  };
}

export async function swipe(page: Page, from: Point, to: Point): Promise<void> {
  const finger = await putFinger(page, from);
  await finger.slide(to);
  await finger.lift();
}

/** A long press: the finger stays until the promise of `meanwhile` resolves. */
export async function hold(
  target: Locator,
  meanwhile: () => Promise<unknown> = () => target.page().waitForTimeout(800),
): Promise<void> {
  const finger = await putFinger(target.page(), await placeOf(target));
  await meanwhile();
  await finger.lift();
}

/** Opens the menu of `target` by a long press, or with the right button of a mouse. */
export async function openMenu(target: Locator): Promise<void> {
  await ((await hasTouch(target.page())) ? hold(target) : target.click({ button: 'right' }));
}

/** Taps a field and replaces its text key by key. Throws when the field then holds something else. */
export async function write(field: Locator, text: string): Promise<void> {
  const { keyboard } = field.page();
  await press(field);
  await keyboard.press('ControlOrMeta+A');
  await keyboard.press('Backspace');
  await keyboard.type(text, { delay: 10 });
  const bare = (value: string) => value.replace(/\s/g, '');
  const there = await field.inputValue();
  if (bare(there) !== bare(text)) throw new Error(`"${text}" was typed, the field holds "${there}"`);
}

/** Types an SMS code: the focus moves through the code's four boxes by itself. */
export async function writeCode(firstBox: Locator, code: string): Promise<void> {
  await press(firstBox);
  await firstBox.page().keyboard.type(code, { delay: 10 });
}

/** Replaces a field's text at once, as autofill and the suggestions of a keyboard do. */
export async function fillIn(field: Locator, text: string): Promise<void> {
  await field.selectText();
  // In Firefox, `field.fill` sets the value by script, and React fires no change event.
  await field.evaluate((_, text) => document.execCommand('insertText', false, text), text);
}
