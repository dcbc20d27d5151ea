/** The phone's own album, which outlives the app. */
export interface PhotoLibrary {
  /** `ending` says what the file is: "jpg", "png", "gif", "mp4". Rejects when it can't be saved there. */
  save(path: string, ending: string): Promise<void>;
}
