import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { journey } from '../tests/journeys/browser';
import { press } from '../tests/journeys/hand';
import { print } from './measure';

const leo = '10001';
const yueran = '10002';

const j = journey();

interface Fiber {
  tag: number;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

/** Stands where React looks for the developers' tools, and tells them of all that it has drawn. */
function countRenders(): void {
  /** React's numbers for functions, classes, and functions with a ref or a memory. */
  const components = [0, 1, 11, 14, 15];
  const count = (fiber: Fiber, before: Fiber | null): number => {
    const isDrawn = components.includes(fiber.tag) && (!before || fiber.flags & 1);
    let renders = isDrawn ? 1 : 0;
    if (before?.child === fiber.child) return renders; // nothing below it was touched
    for (let child = fiber.child; child; child = child.sibling) renders += count(child, child.alternate);
    return renders;
  };
  Object.assign(window, {
    renders: 0,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount() {},
      onCommitFiberRoot(_: number, { current }: { current: Fiber }) {
        (window as unknown as { renders: number }).renders += count(current, current.alternate);
      },
    },
  });
}

/** How many components are drawn, some of them several times, until everything rests that `open` has begun. */
async function renders(page: Page, open: () => Promise<void>): Promise<number> {
  const counted = () => page.evaluate(() => (window as unknown as { renders: number }).renders);
  const before = await counted();
  await open();
  await page.waitForTimeout(3000);
  return (await counted()) - before;
}

test('what opening a chat and the wall draws', async () => {
  for (let sent = 1; sent <= 25; sent++)
    j.service.control.message(yueran, { to: leo, text: `Shall we meet at the river tomorrow? (${sent})` });
  const page = await j.signIn(leo);
  await page.addInitScript(countRenders);
  await page.reload();

  await press(page.getByRole('tab', { name: /^Messages/ }));
  const friend = page.getByRole('button', { name: /^林悦然, / });
  await friend.waitFor();
  await page.waitForTimeout(3000);
  print('renders-chat', await renders(page, () => press(friend)), 'renders');

  await page.goBack();
  await press(page.getByRole('tab', { name: /^Discover/ }));
  const wall = page.getByText('World Wall', { exact: true });
  await wall.waitFor();
  await page.waitForTimeout(3000);
  print('renders-wall', await renders(page, () => press(wall)), 'renders');
});
