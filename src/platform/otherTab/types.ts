/** Another tab of the browser with the app. Only one of them can work with the databases; phones have no tabs. */
export interface OtherTab {
  /** If not, this one holds the databases from now on. */
  isOpen(): Promise<boolean>;
  /** Resolves when no other tab holds them; from then on this one does. */
  whenClosed(): Promise<void>;
}
