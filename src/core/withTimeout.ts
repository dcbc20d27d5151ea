/**
 * Resolves with the result of `work`, or with `undefined` when it takes longer than `limit` milliseconds.
 * Rejects only if `work` fails in time.
 */
export async function withTimeout<T>(limit: number, work: Promise<T>): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const expired = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), limit);
  });
  work.catch(() => {}); // a failure after the limit is ignored
  try {
    return await Promise.race([work, expired]);
  } finally {
    clearTimeout(timer);
  }
}
