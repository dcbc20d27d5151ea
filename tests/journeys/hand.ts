import type { Locator } from 'playwright-core';

interface Press {
  /** For so many milliseconds the finger stays. */
  hold?: number;
}

/**
 * Touches the place of the window where `target` is, once it rests there and nothing else lies above it. A script's
 * `click()` on an element also reaches what no finger could. Where there is no touch screen, the mouse does it.
 */
export async function press(target: Locator, { hold = 0 }: Press = {}): Promise<void> {
  const page = target.page();
  await target.click({ trial: true });
  const { x, y } = await middleOf(target);
  const hasTouch = await page.evaluate(() => navigator.maxTouchPoints > 0);
  if (!hasTouch) return page.mouse.click(x, y, { delay: hold });
  if (!hold) return page.touchscreen.tap(x, y);
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  await page.waitForTimeout(hold);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await finger.detach();
}

/** Of what can be seen of it. */
async function middleOf(target: Locator): Promise<{ x: number; y: number }> {
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} has left`);
  const window = await target.page().evaluate(() => ({ width: innerWidth, height: innerHeight }));
  const middle = (from: number, length: number, end: number) =>
    (Math.max(from, 0) + Math.min(from + length, end)) / 2;
  return { x: middle(box.x, box.width, window.width), y: middle(box.y, box.height, window.height) };
}

/** Touches a field and types key by key, in place of what stands there; fails when the text doesn't arrive. */
export async function write(field: Locator, text: string): Promise<void> {
  const { keyboard } = field.page();
  await press(field);
  const before = await field.inputValue();
  await keyboard.press('End');
  for (const _ of before) await keyboard.press('Backspace');
  await keyboard.type(text, { delay: 10 });
  const bare = (value: string) => value.replace(/\s/g, '');
  const there = await field.inputValue();
  if (bare(there) !== bare(text)) throw new Error(`"${text}" was typed, the field holds "${there}"`);
}

/** The four boxes of an SMS code: the focus goes from one to the next by itself, and then on to the next page. */
export async function writeCode(firstBox: Locator, code: string): Promise<void> {
  await press(firstBox);
  await firstBox.page().keyboard.type(code, { delay: 10 });
}
