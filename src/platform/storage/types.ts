/** What the app keeps, as a whole. */
export interface Storage {
  /** Windows inside other apps may have no way to show stored pictures, or to play stored voices. */
  readonly canShowFiles: boolean;
  /** Asks that nothing be taken away when room runs short, or when the member hasn't come for a while. */
  keep(): void;
}
