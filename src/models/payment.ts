export enum PaymentState {
  /** Sent, or about to be: what became of it is not known yet. */
  Open = 0,
  /** The service has no record of it. A new attempt sends the same payment. */
  NotFound = 1,
  /**
   * Perhaps paid in another app, and not confirmed yet. The member is asked before paying for another one.
   */
  Unconfirmed = 2,
}

/** What a member wants to pay for, as the phone notes it before it asks the service. */
export interface Payment {
  /** The id stays the same when the payment is sent again. */
  id: string;
  owner: string;
  kind: string;
  /** Equal payments have equal subjects. */
  subject: string;
  amount: number;
  /** When the payment was sent last, in milliseconds of the service's clock. */
  time: number;
  state: PaymentState;
  /** All that is needed to send the payment again, as JSON. */
  wish: string;
  /** The service's count just before the payment, where only that count tells whether it arrived. */
  countBefore: number | null;
}
