/** The phone's own album, which outlives the app. */
export interface PhotoLibrary {
  /**
   * `ending` says what the file is: "jpg", "png", "gif", "mp4". Rejects when the file can't be saved to the
   * album.
   */
  save(path: string, ending: string): Promise<void>;
}
