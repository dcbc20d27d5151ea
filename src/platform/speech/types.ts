export interface Speech {
  /** Whether this device can turn speech into text at all. */
  readonly available: boolean;
  /** Calls `onText` again and again with the whole text so far, until the returned function is called. */
  listen(language: string, onText: (text: string) => void): () => void;
}
