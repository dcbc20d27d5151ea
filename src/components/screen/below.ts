interface Page {
  key: string;
}

/** The pages that led to this one, by their keys. */
export function below(pages: readonly Page[], page: string | undefined): string[] {
  const keys = pages.map(({ key }) => key);
  return keys.slice(0, Math.max(0, keys.indexOf(page ?? '')));
}

/** Of a page and those right below it when it opened, as many as are still there: one may have left by itself. */
export function pagesLeft(pages: readonly Page[], led: readonly string[], count: number): number {
  const leaving = led.slice(Math.max(0, led.length - count + 1));
  return 1 + pages.filter(({ key }) => leaving.includes(key)).length;
}
