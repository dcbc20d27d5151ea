/** What the payment service gave for an order: handed on as it came. */
export type Charge = Record<string, unknown>;

export interface Payment {
  /** False: this build has no payment module, and an order is paid on its web page. */
  available: boolean;
  /** What became of it; nothing when the module doesn't say. */
  pay(charge: Charge): Promise<'success' | 'cancel' | undefined>;
}
