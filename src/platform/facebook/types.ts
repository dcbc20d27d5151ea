/** Without its module in the build nothing is shared or logged. */
export interface Facebook {
  /** True when the dialog could show the link; what the member does there is not told. */
  shareLink(url: string, quote: string): Promise<boolean>;
  logEvent(name: string, value: number, parameters?: Record<string, string>): void;
  logPurchase(amount: number, currency: string, parameters?: Record<string, string>): void;
}
