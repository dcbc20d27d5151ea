import type { ApiFailure } from '../../api/ApiFailure';
import type { TextKey } from '../../i18n/keys';
import type { Payment } from '../../models/payment';
import type { PayResult } from '../../models/purchase';

/**
 * Whether the service's records show a payment. `found` is the record itself, where the app needs it. `shows`
 * is a text for the member, who decides when the records aren't clear. "no" may still change, "never" can't.
 */
export type Proof<Answer = never> = 'yes' | 'no' | 'never' | { found: Answer } | { shows: string };

/**
 * `send` throws this when nothing was paid. "not begun": nobody could pay yet, and the payment is forgotten.
 * "canceled": the member was seen to cancel, and the service's records are searched before the next try.
 */
export class NotPaid extends Error {
  constructor(
    readonly why: 'not begun' | 'canceled',
    readonly result?: PayResult,
  ) {
    super('Not paid');
  }
}

/** One kind of thing that members pay for. */
export interface Payable<Wish, Answer extends object> {
  kind: string;
  /** Says what is paid for. Two payments of one kind are equal if their subjects are. */
  subject(wish: Wish): string;
  /** The name of what is paid for, in a sentence, such as "The gift for Grace". */
  name(wish: Wish): string | Promise<string>;
  /** The balance that pays: by default, the member's diamonds. */
  purse?: 'diamond' | 'ticket' | 'yuan';
  /** The club whose owner pays, whichever member sends the request. */
  clubId?(wish: Wish): string | undefined;
  /** Sends the payment. `id` stays the same when a payment that didn't arrive is sent again. */
  send(wish: Wish, id: string, payment: Payment): Promise<Answer>;
  /** A response without these fields counts as lost. */
  requiredFields: (keyof Answer & string)[];
  /**
   * Returns what the service takes now, for kinds whose request doesn't name the price; `undefined` when this
   * isn't for sale any more. Nothing is paid if it differs from `read`, the price that the member has read.
   */
  priceNow?(wish: Wish, read: number): Promise<number | undefined>;
  find(wish: Wish, payment: Payment): Promise<Proof<Answer>>;
  /**
   * Whether no record proves the payment, so that the member has to judge by her balance. That is then loaded
   * just before sending: other phones may have paid from it.
   */
  provenByBalance?(wish: Wish): boolean;
  /** The proof of a payment comes as a socket event, which takes a moment after a start of the app. */
  provenByEvent?: boolean;
  /**
   * Returns the service's count of payments of this kind, where only a higher count proves a payment. The
   * count is read just before sending.
   */
  count?(wish: Wish): Promise<number>;
  /** A second press of the button is another payment, which waits for the first. Otherwise both are one. */
  addsUp?: boolean;
  /** The records have the payment's own number, so that no other payment can be mistaken for it. */
  isNumbered?: boolean;
  /**
   * Whether another part of the app tells of the success. `later`: the page of the purchase no longer waits
   * for the result.
   */
  isTold?(wish: Wish, later: boolean): boolean;
  /**
   * What changes on this phone after the payment; repeated if the app ended in between. `answer` is missing
   * when the service's records have shown the payment.
   */
  paid?(wish: Wish, answer: Answer | undefined, payment: Payment): unknown;
  /** What the member should know next, where the page of the purchase would say so with its own success. */
  next?: TextKey;
  /** Does what the page of the purchase would have done next, when no page waits for the result any more. */
  goOn?(wish: Wish): unknown;
}

/**
 * `answer` is missing when the service's records have shown the payment. `isTold` is set when the member has
 * read that it went through: a second confirmation would sound like a second payment. `refusal` is set when she
 * has still to be told why it isn't paid, `result` when she was seen not to pay.
 */
export type Outcome<Answer> =
  { paid: true; answer?: Answer; isTold?: true } | { paid: false; refusal?: ApiFailure; result?: PayResult };

// biome-ignore lint/suspicious/noExplicitAny: a stored payment is only read by the kind that stored it
export type AnyPayable = Payable<any, any>;

export const payables = new Map<string, AnyPayable>();

/** Registers a kind of payment, so that the next start of the app can settle what is still open. */
export function payable<Wish, Answer extends object>(
  definition: Payable<Wish, Answer>,
): Payable<Wish, Answer> {
  payables.set(definition.kind, definition);
  return definition;
}
