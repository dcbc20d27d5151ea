import { afterAll, beforeAll, test } from 'vitest';
import { type GalleryBrowser, galleryBrowser } from '../tests/journeys/kit/galleryBrowser';
import { print } from './measure';

let browser: GalleryBrowser;
beforeAll(async () => {
  browser = await galleryBrowser();
});
afterAll(() => browser.close());

/**
 * Scrolls a list of 5,000 rows for six seconds. Returns the times between frames in ascending order, without
 * those of the first second.
 */
async function frameTimes(slowed: number): Promise<number[]> {
  const page = await browser.open('Long list');
  await page.getByText(/^1\. /).waitFor();
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowed });
  const times = await page.evaluate(async () => {
    const scrolls = (node: Element) =>
      node.scrollHeight > 100_000 && getComputedStyle(node).overflowY === 'auto' && node.clientHeight < 1000;
    const list = [...document.querySelectorAll('div')].filter(scrolls).at(-1)!;
    const seen: number[] = [];
    const start = performance.now();
    for (let last = start; last - start < 6000; ) {
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      if (now - start > 1000) seen.push(now - last);
      last = now;
      list.scrollTop += 60;
    }
    return seen;
  });
  await devtools.detach();
  return times.sort((one, other) => one - other);
}

test('scrolling 5,000 rows', async () => {
  const [full, slowed] = [await frameTimes(1), await frameTimes(4)];
  print('scroll-longest-frame', full.at(-1)! / 50, 'x');
  print('scroll-slowed-middle-frame', slowed[Math.floor(slowed.length / 2)] / 35, 'x');
});
