/**
 * Encodes a value for a URL. A text that was cut may end with half an emoji, on which `encodeURIComponent`
 * throws.
 */
const inAddress = (value: unknown) =>
  encodeURIComponent(String(value).replace(/[\ud800-\udfff]/gu, '\ufffd'));

/** An id of dots alone would lead to another path, even encoded: it becomes an id that nobody has. */
const encoded = (value: string | number) =>
  inAddress(value).replace(/^\.+$/, (dots) => dots.replaceAll('.', '%252E'));

/**
 * The tag of templates for paths. Their values can't break out of their segment: they may come from messages,
 * sockets and pushes.
 */
export const path = (parts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: parts }, ...values.map(encoded));

const present = (query: object = {}) => Object.entries(query).filter(([, value]) => value != null);

/** Adds a query to a path that may carry one already; empty fields are left out. */
export function withQuery(address: string, query?: object): string {
  const pairs = present(query).map(([name, value]) => `${inAddress(name)}=${inAddress(value)}`);
  if (!pairs.length) return address;
  return address + (address.includes('?') ? '&' : '?') + pairs.join('&');
}

/**
 * The key of a cached response. The times in a query don't count, so that every refresh of a page finds it.
 */
export function cacheKey(address: string, userId: string | undefined, query?: object): string {
  const pairs = present(query).filter(([name]) => name !== 'time' && name !== 'sync_time');
  return [
    `apiCache:${address}`,
    ...(userId === undefined ? [] : [userId]),
    ...(query ? [pairs.map(([name, value]) => `${name}=${value}&`).join('')] : []),
  ].join('@');
}
