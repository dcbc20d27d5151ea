import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from '../tests/journeys/browser';
import { slowLine } from './line';
import { numberField, scriptsUntil } from './loaded';
import { print, timeRatio } from './measure';

const j = journey(await slowLine());

interface Start {
  open(): Promise<Page>;
  /** The kinds of storage that are cleared before each start, as the DevTools protocol names them. */
  forgets?: string;
  /** The selector of the first element that a member can use. */
  shown: string;
}
const member = { open: () => j.signIn('10001'), shown: '[role=tablist]' };
const starts: Record<string, Start> = {
  'start-sign-in': { open: () => j.phone(), forgets: 'all', shown: numberField },
  'start-home': { ...member, forgets: 'service_workers,cache_storage' },
  'start-again': member,
};

const isKept = (page: Page) =>
  page.evaluate(async () => Boolean(await (await caches.open('app')).match('/')));

/**
 * Loads the app's scripts all at once, in a page without the app's root element: nothing is rendered there.
 */
async function loadOnly(page: Page, origin: string, scripts: string[]): Promise<void> {
  await page.goto(`${origin}/launch.png`);
  await page.evaluate(async (scripts) => {
    const loading = scripts.map((src) => {
      const script = Object.assign(document.createElement('script'), { src, async: false });
      document.head.append(script);
      return new Promise((done, fail) => Object.assign(script, { onload: done, onerror: fail }));
    });
    await Promise.all(loading);
  }, scripts);
}

test.each(Object.entries(starts))('%s', async (name, { open, forgets, shown }) => {
  if (!forgets) j.storeApp();
  const page = await open();
  if (!forgets) await expect.poll(() => isKept(page), { timeout: 60_000, interval: 1000 }).toBe(true);
  const { origin } = new URL(page.url());
  const devtools = await page.context().newCDPSession(page);

  const before = async () => {
    await page.goto('about:blank');
    if (forgets) {
      await devtools.send('Storage.clearDataForOrigin', { origin, storageTypes: forgets });
      await devtools.send('Network.clearBrowserCache');
    }
  };
  const start = async () => {
    await page.goto(origin, { waitUntil: 'commit' });
    // Checks in every frame. `waitForSelector` checks less often, and would notice up to half a second late.
    await page.waitForFunction((shown) => document.querySelector(shown), shown);
  };
  await before();
  await page.goto(origin, { waitUntil: 'commit' });
  const scripts = await scriptsUntil(page, shown);

  for (const [slowed, rate] of [
    ['', 1],
    ['-slowed', 4],
  ] as const) {
    await devtools.send('Emulation.setCPUThrottlingRate', { rate });
    const times = await timeRatio(() => loadOnly(page, origin, scripts), start, { before, runs: 5 });
    print(name + slowed, times, 'x');
  }
});
