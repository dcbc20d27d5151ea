/** Half an emoji, as a text cut in its middle ends with, has no code in an address: the call would never be sent. */
const inAddress = (value: unknown) =>
  encodeURIComponent(String(value).replace(/[\ud800-\udfff]/gu, '\ufffd'));

/** An id that is only dots would name another path, even encoded: it becomes one that nobody has. */
const encoded = (value: string | number) =>
  inAddress(value).replace(/^\.+$/, (dots) => dots.replaceAll('.', '%252E'));

/** A path whose values can't break out of their place: they may come from messages, sockets and pushes. */
export const path = (parts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: parts }, ...values.map(encoded));

const present = (query: object = {}) => Object.entries(query).filter(([, value]) => value != null);

/** Adds a query to a path that may carry one already; empty fields are left out. */
export function withQuery(address: string, query?: object): string {
  const pairs = present(query).map(([name, value]) => `${inAddress(name)}=${inAddress(value)}`);
  if (!pairs.length) return address;
  return address + (address.includes('?') ? '&' : '?') + pairs.join('&');
}

/** One stored answer serves every refresh of the same page, so the times at which it was asked don't count. */
export function cacheKey(address: string, userId: string | undefined, query?: object): string {
  const pairs = present(query).filter(([name]) => name !== 'time' && name !== 'sync_time');
  return [
    `apiCache:${address}`,
    ...(userId === undefined ? [] : [userId]),
    ...(query ? [pairs.map(([name, value]) => `${name}=${value}&`).join('')] : []),
  ].join('@');
}
