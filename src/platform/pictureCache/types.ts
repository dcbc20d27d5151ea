/** The files that the picture component caches by itself. */
export interface PictureCache {
  /** Resolves to the cached file of a picture that has been shown, or to `null`. */
  find(url: string): Promise<string | null>;
  clear(): Promise<void>;
}
