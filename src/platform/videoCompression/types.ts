export interface VideoCompression {
  /** False when this build has no encoder: films are sent as they are. */
  readonly isAble: boolean;
  /** A copy at a temporary place, below 50 MB, that every phone can play; nothing when this build can't make one. */
  compress(path: string, milliseconds: number): Promise<string | undefined>;
}
