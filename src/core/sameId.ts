/** Compares two ids. The service sends them sometimes as numbers, sometimes as strings. */
export const sameId = (one: unknown, other: unknown): boolean =>
  one != null && other != null && String(one) === String(other);
