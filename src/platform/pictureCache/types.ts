/** What the picture views keep of their own accord. */
export interface PictureCache {
  /** The file of a picture that was on the screen, if there still is one: nobody has to load it again. */
  find(url: string): Promise<string | null>;
  clear(): Promise<void>;
}
