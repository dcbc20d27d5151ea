/** Waits for `work`, but no longer than `limit`: then it answers nothing. A failure that comes in time counts. */
export async function withTimeout<T>(limit: number, work: Promise<T>): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const expired = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), limit);
  });
  work.catch(() => {}); // a failure after the limit concerns nobody any more
  try {
    return await Promise.race([work, expired]);
  } finally {
    clearTimeout(timer);
  }
}
