/**
 * Another tab of the browser with the app. Only one of them can work with the databases; phones have no tabs.
 */
export interface OtherTab {
  /** Whether another tab holds the databases. If not, this one holds them from now on. */
  isOpen(): Promise<boolean>;
  /** Resolves when no other tab holds the databases; from then on, this tab holds them. */
  whenClosed(): Promise<void>;
}
