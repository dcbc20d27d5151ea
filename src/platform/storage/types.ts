/** The storage of the app as a whole. */
export interface Storage {
  /** Windows inside other apps may have no way to show stored pictures, or to play stored voices. */
  readonly canShowFiles: boolean;
  /** Asks the browser not to delete the app's data when space runs short, or after weeks without a visit. */
  keep(): void;
}
