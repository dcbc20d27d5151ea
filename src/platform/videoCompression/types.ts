export interface VideoCompression {
  /** False when this build has no encoder: films are sent as they are. */
  readonly isAble: boolean;
  /**
   * Resolves to a temporary copy below 50 MB that every phone can play, or to `undefined` when there is none.
   */
  compress(path: string, milliseconds: number): Promise<string | undefined>;
}
