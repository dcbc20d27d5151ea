import type { Page } from 'playwright-core';

export const numberField = '[aria-label="Phone number"]';

/** The addresses of all scripts that have loaded by the time an element matches `selector`. */
export async function scriptsUntil(page: Page, selector: string): Promise<string[]> {
  const found = await page.waitForFunction((selector) => {
    if (!document.querySelector(selector)) return;
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const isScript = ({ initiatorType, name }: PerformanceResourceTiming) =>
      ['script', 'link'].includes(initiatorType) && name.endsWith('.js');
    return [...new Set(files.filter(isScript).map(({ name }) => name))];
  }, selector);
  return (await found.jsonValue())!;
}
