/** The service gives ids as numbers here and as texts there. */
export const sameId = (one: unknown, other: unknown): boolean =>
  one != null && other != null && String(one) === String(other);
