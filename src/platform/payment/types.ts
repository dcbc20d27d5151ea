/** What the payment service has returned for an order; the payment module gets it unchanged. */
type Charge = Record<string, unknown>;

export interface Payment {
  /** False: this build has no payment module, and an order is paid on its web page. */
  available: boolean;
  /** Resolves to the result of the payment; `undefined` when the module doesn't report it. */
  pay(charge: Charge): Promise<'success' | 'cancel' | undefined>;
}
