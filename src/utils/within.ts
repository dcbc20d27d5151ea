/** Waits for `work`, but no longer than `limit`. A failure that comes in time counts; slowness doesn't. */
export async function within(limit: number, work: Promise<unknown>): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const expired = new Promise((resolve) => {
    timer = setTimeout(resolve, limit);
  });
  work.catch(() => {}); // a failure after the limit concerns nobody any more
  await Promise.race([work, expired]);
  clearTimeout(timer);
}
