export enum PaymentState {
  /** The payment has been sent, or is about to be. Its result isn't known yet. */
  Open = 0,
  /** The service has no record of the payment, or the member has cancelled it. A new attempt sends it again. */
  NotFound = 1,
  /**
   * The member may have paid in another app, but that isn't confirmed yet. He is asked before he pays again.
   */
  Unconfirmed = 2,
}

/** A payment, stored on the phone before the request is sent. */
export interface Payment {
  /** The payment's id, which stays the same when the payment is sent again. */
  id: string;
  owner: string;
  kind: string;
  /** What is paid for. Two payments for the same thing have the same subject. */
  subject: string;
  amount: number;
  /** When the payment was sent last, in milliseconds of the service's clock. */
  time: number;
  state: PaymentState;
  /** The data with which the payment can be sent again, as JSON. */
  wish: string;
  /**
   * A number that the service reported just before the payment, such as the member's likes for a post: it
   * changes when the payment arrives. Null if something else proves the payment.
   */
  countBefore: number | null;
  /** What the member had just before the payment. Missing in payments that older versions have stored. */
  balance?: Record<'diamond' | 'ticket', number>;
}
