/** Sharing and statistics of that network, run by its own module. */
export interface Facebook {
  /** False: this build has no such module, and nothing is shared or counted. */
  readonly available: boolean;
  share(link: string, quote: string): Promise<void>;
  logEvent(name: string, value: number): void;
  logPurchase(amount: number, currency: string, details: Record<string, string>): void;
}
