/**
 * Encodes a value for a URL. `encodeURIComponent` throws on half an emoji, with which a shortened text may
 * end.
 */
const encodeValue = (value: unknown) =>
  encodeURIComponent(String(value).replace(/[\ud800-\udfff]/gu, '\ufffd'));

/** An id of dots alone, such as "..", would change the path even when encoded: it becomes an unknown id. */
const encodeSegment = (value: string | number) =>
  encodeValue(value).replace(/^\.+$/, (dots) => dots.replaceAll('.', '%252E'));

/**
 * A template tag for paths. It encodes the values: an id from a message, socket event or push can't change
 * the rest of the path.
 */
export const path = (parts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: parts }, ...values.map(encodeSegment));

const definedEntries = (query: object = {}) => Object.entries(query).filter(([, value]) => value != null);

/** Adds a query to a path, which may already have one. Fields without a value are left out. */
export function withQuery(address: string, query?: object): string {
  const pairs = definedEntries(query).map(([name, value]) => `${encodeValue(name)}=${encodeValue(value)}`);
  if (!pairs.length) return address;
  return address + (address.includes('?') ? '&' : '?') + pairs.join('&');
}

/** The key of a cached response. It leaves out the times in the query, which differ with every refresh. */
export function cacheKey(address: string, userId: string | undefined, query?: object): string {
  const pairs = definedEntries(query).filter(([name]) => name !== 'time' && name !== 'sync_time');
  return [
    `apiCache:${address}`,
    ...(userId === undefined ? [] : [userId]),
    ...(query ? [pairs.map(([name, value]) => `${name}=${value}&`).join('')] : []),
  ].join('@');
}
