export interface Speech {
  /** Whether this device can turn speech into text at all. */
  readonly available: boolean;
  /** `onText` gets what was understood so far, again and again. The answered function ends it. */
  listen(language: string, onText: (text: string) => void): () => void;
}
