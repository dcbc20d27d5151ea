import { isTemporary } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';
import { config } from '../../core/config';
import { ownId } from '../../core/session';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { type Payment, PaymentState } from '../../models/payment';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { diamondsInWords } from '../wallet/amounts';
import type { Payable, Proof } from './payable';

type Balance = Required<Payment>['balance'];

const sleepers = new Set<() => void>();

/** Pauses the search. A new connection ends the pause early, as the records can be read then. */
const sleepUntilWoken = (ms: number): Promise<void> =>
  new Promise((resolve) => {
    const wake = () => {
      clearTimeout(timer);
      sleepers.delete(wake);
      resolve();
    };
    const timer = setTimeout(wake, ms);
    sleepers.add(wake);
  });

export const wakeSleepers = (): void => {
  for (const wake of [...sleepers]) wake();
};

export const isClear = (proof: Proof<unknown> | undefined): boolean =>
  proof === 'yes' || proof === 'never' || (typeof proof === 'object' && 'found' in proof);

/** The ids of payments whose search was shortened. */
const awaited = new Set<Payment['id']>();

/** Called when the member wants to pay for the same thing again: the search for the payment ends earlier. */
export function shortenSearch({ id }: Payment): void {
  awaited.add(id);
  wakeSleepers();
}

const inWords = ({ diamond = 0, ticket = 0 }: Partial<Balance>, withCredit: boolean) =>
  withCredit
    ? format(translate('creditAndDiamonds'), { ticket, diamonds: diamondsInWords(diamond) })
    : diamondsInWords(diamond);

/**
 * For payments without a record: shows the balance before and now, so that the member can decide whether to pay
 * again. Credit is shown only where it is part of the payment.
 */
export async function memberDecidesByBalance(
  { balance }: { balance?: Partial<Balance> },
  withCredit = false,
): Promise<{ shows: string }> {
  const now = inWords(await userApi.getOwnInfo(), withCredit);
  const before = balance && inWords(balance, withCredit);
  const text = before === now ? 'balanceSame' : before ? 'balanceChanged' : 'balanceShown';
  return { shows: format(translate(text), { before, now }) };
}

/**
 * Searches the service's records until they show the payment, or until a slow request can't arrive any more.
 * Resolves with `undefined` when the member has signed out meanwhile.
 */
export async function searchRecords<Wish, Answer extends object>(
  { find, provenByEvent, isNumbered, purse }: Payable<Wish, Answer>,
  wish: Wish,
  payment: Payment,
): Promise<Proof<Answer> | undefined> {
  const { firstPause, longestPause, patience, news } = config.payment;
  const newsIn = provenByEvent ? TimeUtils.now() + news : 0;
  const end = () => {
    // The search ends sooner while the member waits for its result, because he wants to pay again. It still
    // lasts as long as a socket event takes that could prove the payment.
    const isAwaited = payment.state !== PaymentState.Open || awaited.has(payment.id);
    return Math.max(payment.time + (isAwaited ? news : patience), newsIn);
  };
  for (let pause = firstPause; ; pause = Math.min(2 * pause, longestPause)) {
    if (payment.owner !== ownId()) return undefined;
    const isLast = TimeUtils.now() >= end();
    const proof = await find(wish, payment)
      // The thing paid for may have been deleted, and its records with it.
      .catch((failure) =>
        isNumbered || isTemporary(failure) ? undefined : memberDecidesByBalance(payment, purse === 'ticket'),
      )
      .catch(() => undefined);
    if (payment.owner !== ownId()) return undefined;
    if (isClear(proof) || (proof && isLast)) return proof;
    await sleepUntilWoken(proof ? Math.min(pause, Math.max(1, end() - TimeUtils.now())) : pause);
  }
}
