export interface VideoCompression {
  /** False when this build has no encoder: films are sent as they are. */
  readonly isAble: boolean;
  /** A smaller copy at a temporary place, below 50 MB; nothing when the film is small, or can't be made smaller. */
  compress(path: string, milliseconds: number): Promise<string | undefined>;
}
