/** How far the device lets the app show and keep its stored files. */
export interface Storage {
  /** False in some browsers inside other apps, which can't show stored pictures or play stored voices. */
  readonly canShowFiles: boolean;
  /** Asks the browser not to delete the app's data when space runs short, or after weeks without a visit. */
  keep(): void;
}
