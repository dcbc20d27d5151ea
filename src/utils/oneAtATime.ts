export type Once = (work: () => Promise<unknown>) => Promise<void>;

/**
 * `explain` is called when a tap does nothing because the work of an earlier tap isn't done. Services replace
 * `explain` to tell the member why.
 */
export const furtherTap = { explain: (): void => {} };

/**
 * Returns a function that runs one piece of work at a time. Until that work has ended, even while it waits
 * for the member's choice in a dialog, further taps do nothing.
 */
export function oneAtATime(): Once {
  let busy = false;
  return async (work) => {
    if (busy) return furtherTap.explain();
    busy = true;
    try {
      await work();
    } finally {
      busy = false;
    }
  };
}
