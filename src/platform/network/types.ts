export interface Network {
  /** Calls `listener` at once and on each change. Returns a function that stops that. */
  watch(listener: (connected: boolean) => void): () => void;
}
