export interface Network {
  /**
   * Calls `listener` at once and whenever the phone connects or disconnects. Returns a function that removes
   * the listener.
   */
  watch(listener: (connected: boolean) => void): () => void;
}
