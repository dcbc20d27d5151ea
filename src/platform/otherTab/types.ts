/**
 * Another tab of the browser with the app. Only one of them can work with the databases; phones have no tabs.
 */
export interface OtherTab {
  /** Whether another tab holds the databases. If not, this one holds them from now on. */
  isOpen(): Promise<boolean>;
  /** Resolves when no other tab holds them; from then on this one does. */
  whenClosed(): Promise<void>;
}
