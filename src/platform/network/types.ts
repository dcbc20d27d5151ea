export interface Network {
  /** Calls `listener` on each change, and once with the state of now; answers how to stop. */
  watch(listener: (connected: boolean) => void): () => void;
}
