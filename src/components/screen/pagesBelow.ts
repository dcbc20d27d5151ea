interface Page {
  key: string;
}

export function keysBelow(pages: readonly Page[], page: string | undefined): string[] {
  const keys = pages.map(({ key }) => key);
  return keys.slice(0, Math.max(0, keys.indexOf(page ?? '')));
}

/**
 * How many pages to close: the page itself, and of the `count - 1` pages right below it, those that are still
 * open. `below` are the keys of the pages that lay below it when it opened.
 */
export function countToClose(pages: readonly Page[], below: readonly string[], count: number): number {
  const leaving = below.slice(Math.max(0, below.length - count + 1));
  return 1 + pages.filter(({ key }) => leaving.includes(key)).length;
}
