/** For whoever waits: the work on a film takes minutes if the film is long and the browser slow. */
export interface Watched {
  /** Gets how much is done, from 0 to 1. */
  onProgress?(part: number): void;
  /** Ends the work, which then rejects. */
  signal?: AbortSignal;
}

export interface VideoCompression {
  /** Resolves to false where no encoder is available: films are sent as they are. */
  isAble(): Promise<boolean>;
  /**
   * Resolves to a temporary copy below 50 MB that every phone can play, or to `undefined` when there is none.
   * Phones report no progress, and can't be stopped.
   */
  compress(path: string, milliseconds: number, watched?: Watched): Promise<string | undefined>;
}
