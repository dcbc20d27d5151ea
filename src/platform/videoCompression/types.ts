export interface VideoCompression {
  /** A smaller copy at a temporary place; nothing when this build has no encoder: the video is sent as it is. */
  compress(path: string, milliseconds: number): Promise<string | undefined>;
}
