import type { ApiFailure } from '../../api/ApiFailure';
import type { Payment } from '../../models/payment';

/**
 * Whether the service's records show a payment: the record itself where the app goes on with it, and where it isn't
 * clear, what they show. "no" may still change, "never" can't.
 */
export type Proof<Answer = never> = 'yes' | 'no' | 'never' | { found: Answer } | { shows: string };

/**
 * What `send` throws when the member changed his mind. Unless that is for good, the service is asked before the next.
 */
export class NotPaid extends Error {
  constructor(readonly forGood: boolean) {
    super('Not paid');
  }
}

/** One kind of thing that members pay for. */
export interface Payable<Wish, Answer extends object> {
  kind: string;
  /** Equal payments have equal subjects. */
  subject(wish: Wish): string;
  /** In a sentence, such as "The gift for Grace". */
  name(wish: Wish): string | Promise<string>;
  /** What it is paid with; the member's diamonds unless told. */
  purse?: 'diamond' | 'ticket' | 'yuan';
  /** Its owner pays, whoever asks for it. */
  clubId?(wish: Wish): string | undefined;
  /** The id is the same however often it is sent. */
  send(wish: Wish, id: string, payment: Payment): Promise<Answer>;
  /** An answer without these fields is none. */
  reads: (keyof Answer & string)[];
  find(wish: Wish, payment: Payment): Promise<Proof<Answer>>;
  /** The proof comes as news over the socket, which need a moment after a start. */
  byNews?: boolean;
  /** Read just before sending, where nothing but a higher count shows that it arrived. */
  count?(wish: Wish): Promise<number>;
  /** Another one meanwhile is a payment of its own, and waits for the first. Otherwise it is the same one. */
  addsUp?: boolean;
  /** The records name this very payment: no other one can pass for it. */
  byNumber?: boolean;
  /** Somebody else tells of the success. `later`: the app has been closed since. */
  isTold?(wish: Wish, later: boolean): boolean;
  /**
   * What follows on this phone, once more if the app ended meanwhile. Without an answer the records have shown the
   * payment.
   */
  paid?(wish: Wish, answer: Answer | undefined, payment: Payment): unknown;
  /** What the page would have done that sold it, when no page waits any more. */
  goOn?(wish: Wish): unknown;
}

/** Without an answer the records have shown the payment; without a refusal the member knows why it isn't paid. */
export type Outcome<Answer> = { paid: true; answer?: Answer } | { paid: false; refusal?: ApiFailure };

// biome-ignore lint/suspicious/noExplicitAny: what is stored as JSON goes back to the kind that wrote it
export type AnyPayable = Payable<any, any>;

export const payables = new Map<string, AnyPayable>();

/** Makes a kind known, so that its payments are settled at the next start, too. */
export function payable<Wish, Answer extends object>(
  definition: Payable<Wish, Answer>,
): Payable<Wish, Answer> {
  payables.set(definition.kind, definition);
  return definition;
}
