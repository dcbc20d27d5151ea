export interface Speech {
  /** False: nothing here turns speech into text. */
  readonly available: boolean;
  /** Tells what has been understood so far, again and again, until the answer is called. */
  listen(onText: (text: string) => void): () => void;
}
