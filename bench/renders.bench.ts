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

/** Runs in the page: poses as React's developer tools, to which React reports commits, and counts renders. */
function countRenders(): void {
  /** React's tags for function and class components, `forwardRef` and `memo`. */
  const components = [0, 1, 11, 14, 15];
  const count = (fiber: Fiber, before: Fiber | null): number => {
    const isRendered = components.includes(fiber.tag) && (!before || fiber.flags & 1);
    let renders = isRendered ? 1 : 0;
    if (before?.child === fiber.child) return renders; // nothing below this component has rendered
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

/** Returns how many components render in the three seconds after `open`. */
async function renders(page: Page, open: () => Promise<void>): Promise<number> {
  const counted = () => page.evaluate(() => (window as unknown as { renders: number }).renders);
  const before = await counted();
  await open();
  await page.waitForTimeout(3000);
  return (await counted()) - before;
}

test('the renders when a chat and the wall are opened', async () => {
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
