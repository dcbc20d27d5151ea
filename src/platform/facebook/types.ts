/** The Facebook app and its statistics. A build without the module shares and logs nothing. */
export interface Facebook {
  /** Resolves to whether the dialog was shown. What the member does in it isn't reported. */
  shareLink(url: string, quote: string): Promise<boolean>;
  logEvent(name: string, value: number, parameters?: Record<string, string>): void;
  logPurchase(amount: number, currency: string, parameters?: Record<string, string>): void;
}
