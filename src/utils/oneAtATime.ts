export type Once = (work: () => Promise<unknown>) => Promise<void>;

/** What takes long says here why a further tap does nothing. */
export const furtherTap = { explain: (): void => {} };

/** Runs one thing at a time, such as a question that is still open: until it is done, a further tap does nothing. */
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
