/**
 * A running app lives until its process ends, so `guard` does nothing here. The version for Node.js lets a
 * test end one client while others go on.
 */
export const life = {
  guard: <T>(work: Promise<T>): Promise<T> => work,
  get ended(): boolean {
    return false;
  },
};
