export type Once = (work: () => Promise<unknown>) => Promise<void>;

/** One thing at a time: a second touch meanwhile does nothing. */
export function oneAtATime(): Once {
  let busy = false;
  return async (work) => {
    if (busy) return;
    busy = true;
    try {
      await work();
    } finally {
      busy = false;
    }
  };
}
