import { ApiFailure } from '../../api/ApiFailure';
import { config } from '../../core/config';
import { ApiEvent } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { noteOwnChange } from '../../core/ownChanges';
import { createStores } from '../../core/registry';
import { ownId } from '../../core/session';
import { sleep } from '../../core/sleep';
import { type DialogResult, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { type Payment, PaymentState } from '../../models/payment';
import { randomId } from '../../platform/digest';
import { balanceNames } from '../../stores/shell/SelfStore';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { dialogOf } from '../overlay/dialogOf';
import { tellRefusal } from '../refusal/tellRefusal';
import { isPaidByOwner } from '../wallet/amounts';
import { checkedFor, tellChecking, whileChecked } from './checking';
import { type AnyPayable, NotPaid, type Outcome, type Payable, payables } from './payable';
import { pendingPayments } from './pendingPayments';
import { isClear, searchRecords, shortenSearch, wakeSleepers } from './searchRecords';

/**
 * The response to a payment may get lost although the service has taken the money, and a member who then
 * tries again would pay twice. So each payment is stored on the phone before it is sent, and stays there
 * until the member knows what became of it. When no response comes, the service's records are searched for
 * the payment. The balance proves nothing: it also changes on other phones.
 */

/** A stored payment, the handlers of its kind, and its parsed `wish`. */
interface Case {
  what: AnyPayable;
  wish: unknown;
  payment: Payment;
}

/**
 * How a payment ended. `notBegun`: it was called off before anybody could pay. If the member has pressed the
 * button again meanwhile, that second payment is still sent.
 */
type Ending = Outcome<object> & { notBegun?: true };
const unpaid: Ending = { paid: false };

const wishOf = ({ wish }: Payment): unknown => JSON.parse(wish);

/** Wraps the request, so that a page can show that it is busy until the response comes. */
type During = <Result>(work: () => Promise<Result>) => Promise<Result>;
const withoutLoading: During = (work) => work();

// ── One payment ─────────────────────────────────────────────────────────────────────────────────────────────

/** Sends a payment. If the response is lost, it finds out whether the payment arrived. */
export function pay<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  amount: number,
  during: During = withoutLoading,
): Promise<Outcome<Answer>> {
  const own = { owner: ownId() ?? '', kind: what.kind, subject: what.subject(wish) };
  const paying = inTurn(what, own, async () => {
    const noted = await pendingPayments.of(own.owner).catch(() => []);
    const earlier = noted.find((one) => keyOf(one) === keyOf(own));
    const known: Known = earlier ? await checkEarlier({ what, wish, payment: earlier }) : {};
    if (known.ending) return known.ending;
    const unsent = { time: 0, state: PaymentState.Open, wish: JSON.stringify(wish), countBefore: null };
    const payment = { ...own, ...unsent, id: known.id ?? randomId(), amount };
    return send({ what, wish, payment }, during);
  });
  return paying as Promise<Outcome<Answer>>;
}

type Named = Pick<Payment, 'owner' | 'kind' | 'subject'>;
const keyOf = ({ owner, kind, subject }: Named) => `${owner} ${kind} ${subject}`;

const underWay = new Map<string, { payment: Named; ending: Promise<Ending> }>();

/**
 * Runs equal payments one at a time. A second one gets the ending of the first and isn't sent, unless both
 * count (`addsUp`) or the first was called off before anybody could pay (`notBegun`).
 */
function inTurn(
  { addsUp, isNumbered }: AnyPayable,
  payment: Named,
  work: () => Promise<Ending>,
): Promise<Ending> {
  const key = keyOf(payment);
  const first = underWay.get(key)?.ending;
  const checked = checkedFor(payment);
  if (checked) tellChecking();
  if (checked && isNumbered) shortenSearch(checked);
  const follow = (ended: Ending) => (addsUp || ended.notBegun ? work() : ended);
  const ending = (first ? first.then(follow, addsUp ? work : undefined) : work()).finally(() => {
    if (underWay.get(key)?.ending === ending) underWay.delete(key);
  });
  underWay.set(key, { payment, ending });
  return ending;
}

/** How a payment that repeats an earlier one ends without being sent, or the id to send it with. */
interface Known {
  ending?: Ending;
  id?: string;
}

/** Finds out what became of an earlier equal payment. If it didn't arrive, the next one gets its id. */
async function checkEarlier(earlier: Case): Promise<Known> {
  const { what, payment } = earlier;
  if (what.addsUp) {
    await settle({ ...earlier, wish: wishOf(payment) }, { isPageWaiting: true });
    return {};
  }
  if (what.isNumbered) shortenSearch(payment); // no request is still on its way: a short search is enough
  const verdict = await judge(earlier);
  if (verdict === 'open') return { ending: unpaid };
  if (verdict === 'no more') return { ending: await giveUp(payment) };
  if (typeof verdict === 'object')
    return { ending: await finishFound(earlier, verdict.paid, { isLater: true }) };
  if (verdict === 'another') await forget(payment);
  else if (!mayStillCome(what, payment, verdict)) return { id: payment.id };
  else if ((await askToPayAgain(earlier, translate('noPaymentYet'))) !== 'confirm') return { ending: unpaid };
  return {};
}

/** The time from which the next payment of a kind may be sent, by kind. */
const freeAt = new Map<string, number>();

/** The service's records have no milliseconds: two payments in the same second couldn't be told apart. */
async function waitForFreeSecond(kind: string): Promise<void> {
  const left = () => (freeAt.get(kind) ?? 0) - TimeUtils.now();
  while (left() > 0) await sleep(left());
}

/** The service said no, or the request never left: both mean that nothing was paid. */
function isRefused(failure: unknown): boolean {
  if (!(failure instanceof ApiFailure) || failure.unanswered) return false;
  return failure.status ? failure.status < 500 : failure.apiError === ApiEvent.Disconnect;
}

/** Thrown when the phone can't store a payment, which then isn't sent. */
class NotNoted extends Error {}

/** Throws `NotPaid` when the price has changed since the member has read it, and tells the new one. */
async function checkPrice({ what, wish, payment: { amount: read } }: Case): Promise<void> {
  if (!what.priceNow) return;
  const now = await what.priceNow(wish, read);
  if (now !== undefined && Number(now) === Number(read)) return; // the service also sends numbers as strings
  const text =
    now === undefined
      ? translate('offerGone')
      : format(translate('priceChanged'), { price: priceOf(what, now) });
  ui.toast(text, 'meanwhile');
  throw new NotPaid('not begun');
}

/** Stores a payment before it is sent, with what a search for it will need. Throws if its price has changed. */
async function note(noted: Case): Promise<void> {
  const { what, wish, payment } = noted;
  const [countBefore = null] = await Promise.all([what.count?.(wish), checkPrice(noted)]);
  const { appStore, selfStore } = createStores();
  // Any response sets the clock to the service's time, by which the records will be searched.
  if (!appStore.timeCorrect || what.provenByBalance?.(wish)) await selfStore.updateUserInfoWithApi();
  if (countBefore === null) await waitForFreeSecond(payment.kind);
  const { diamond = 0, ticket = 0 } = selfStore.userInfo ?? {};
  const balance = { diamond, ticket };
  Object.assign(payment, { countBefore, balance, time: TimeUtils.now(), state: PaymentState.Open });
  await pendingPayments.save(payment).catch((error: unknown) => {
    logError(`payment ${payment.kind} isn't noted: ${error}`);
    throw new NotNoted();
  });
}

async function send(sent: Case, during: During): Promise<Ending> {
  const { what, wish, payment } = sent;
  let isSent = false;
  try {
    const answer = await during(async () => {
      await note(sent);
      isSent = true;
      return what.send(wish, payment.id, payment);
    });
    if (isComplete(answer, what.requiredFields)) return done(sent, answer);
  } catch (failure) {
    const ending = await endingAfter(failure, payment, isSent);
    if (ending) return ending;
  }
  // This toast replaces the general one for lost connections, which asks to try again.
  tellChecking();
  return settle(sent, { isPageWaiting: true });
}

/** How a payment with a failed request ended; `undefined` when only the service's records can tell. */
async function endingAfter(
  failure: unknown,
  payment: Payment,
  wasSent: boolean,
): Promise<Ending | undefined> {
  if (failure instanceof NotNoted) {
    ui.toast(translate('paymentNotNoted'));
    return unpaid;
  }
  if (failure instanceof NotPaid) {
    const { result } = failure;
    const notBegun = failure.why === 'not begun';
    if (notBegun) await forget(payment);
    else await pendingPayments.save({ ...payment, state: PaymentState.NotFound });
    return { paid: false, result, ...(notBegun && { notBegun }) };
  }
  if (!(failure instanceof ApiFailure)) logError(`payment ${payment.kind}: ${failure}`);
  if (payment.owner !== ownId()) return unpaid;
  if (wasSent && !isRefused(failure)) return undefined;
  await forget(payment);
  createStores().selfStore.refresh(); // the known balance may be too high: other phones pay from it, too
  return { paid: false, refusal: failure instanceof ApiFailure ? failure : new ApiFailure({}) };
}

/** Whether the response to a payment has all required fields. A balance must be a number. */
const isComplete = (answer: Record<string, unknown> | undefined, fields: string[]): boolean =>
  fields.every(
    (field) => answer?.[field] != null && !(balanceNames[field] && Number.isNaN(Number(answer[field]))),
  );

const forget = ({ id }: Payment) =>
  pendingPayments.delete(id).catch((error: unknown) => logError(`payment ${id} stays noted: ${error}`));

/** Finishes a payment that went through. `answer` is missing when the service's records have shown it. */
async function done({ what, wish, payment }: Case, answer?: { apiServerTime?: string }): Promise<Ending> {
  const second = Math.floor(Math.max(Number(answer?.apiServerTime ?? 0), TimeUtils.now()) / 1000);
  freeAt.set(payment.kind, (second + 1) * 1000);
  if (!what.isNumbered) await claim(what, payment);
  // Where a club's owner pays for the member, the response has the owner's balance.
  createStores().selfStore.takeBalance(isPaidByOwner(what.clubId?.(wish)) ? {} : answer);
  try {
    await what.paid?.(wish, answer, payment);
  } catch (error) {
    logError(`after payment ${what.kind}: ${error}`); // the payment counts all the same
  }
  await forget(payment); // last: if the app ends earlier, its next start finishes the payment
  return { paid: true, answer };
}

/**
 * A record proves only one payment. Forgets earlier payments that weren't found, if the record of this one
 * could now be mistaken for theirs.
 */
async function claim({ kind, find }: AnyPayable, { id, owner }: Payment): Promise<void> {
  const noted = await pendingPayments.of(owner).catch(() => []);
  for (const other of noted) {
    if (other.kind !== kind || other.id === id || other.state !== PaymentState.NotFound) continue;
    const proof = await find(wishOf(other), other).catch(() => 'yes');
    if (proof !== 'no') await forget(other);
  }
}

// ── Payments without a response ─────────────────────────────────────────────────────────────────────────────

/** Shows the member what is known of a payment, and asks whether to pay as much once more. */
export async function askToPayAgain(
  { what, wish, payment }: Pick<Case, 'what' | 'wish'> & { payment?: Payment },
  shows: string,
): Promise<DialogResult['type']> {
  const name = await what.name(wish);
  const price = payment?.amount && priceOf(what, payment.amount);
  const question = format(translate(price ? 'payAgainFor' : 'payAgain'), { price });
  const text = format(translate('paymentUnclearContent'), { name, shows, question });
  const whose = price && isPaidByOwner(what.clubId?.(wish)) ? translate('ownerPays') : undefined;
  const dialog = { ...dialogOf('paymentUnclear', { text }, 'payOnceMore', 'payNoMore'), price: whose };
  const { type } = await ui.ask({ ...dialog, modal: true });
  return type;
}

type Verdict = { paid: object | undefined } | 'not found' | 'never' | 'another' | 'no more' | 'open';

/**
 * Searches the service's records for a payment. Where they aren't clear, the member decides whether to pay
 * for "another" one or "no more". "open" means that nobody knows yet.
 */
const judge = (unclear: Case): Promise<Verdict> =>
  whileChecked(unclear.payment, async () => {
    const { what, wish, payment } = unclear;
    const proof = await searchRecords(what, wish, payment);
    if (!proof) return 'open';
    if (proof === 'yes') return { paid: undefined };
    if (proof === 'no') return 'not found';
    if (proof === 'never') return proof;
    if ('found' in proof) return { paid: proof.found };
    const type = await askToPayAgain(unclear, proof.shows);
    if (type === 'dismiss' || payment.owner !== ownId()) return 'open';
    return type === 'confirm' ? 'another' : 'no more';
  });

/** A bank may confirm a payment in yuan late, unless the member was seen to cancel it (`NotFound`). */
const mayStillCome = ({ purse }: AnyPayable, { state }: Payment, verdict: Verdict): boolean =>
  purse === 'yuan' && verdict !== 'never' && state !== PaymentState.NotFound;

/** The member has decided not to pay again. Whether the first payment arrived stays unknown. */
async function giveUp(payment: Payment): Promise<Ending> {
  await forget(payment);
  createStores().selfStore.refresh();
  ui.toast(translate('nothingMorePaid'), 'success');
  return unpaid;
}

type Tell = (text: string, kind?: 'success') => unknown;

/** Tells members who may have paid before the app was closed: the dialog stays until they have read it. */
const tellUntilRead: Tell = (content) => ui.ask({ type: 3, content, btnString: translate('iKnow') });

/**
 * Finishes a payment that the records have shown, and tells what was paid: by now the member may have chosen
 * something else, or left the page.
 */
async function finishFound(
  paid: Case,
  answer: object | undefined,
  { isLater, tell = ui.toast }: { isLater: boolean; tell?: Tell },
): Promise<Ending> {
  const { what, payment } = paid;
  const wish = wishOf(payment);
  const name = await what.name(wish);
  const ending = await done(paid, answer);
  noteOwnChange(true); // the page in front may have loaded before the payment arrived
  const price = priceOf(what, payment.amount);
  const text = isPaidByOwner(what.clubId?.(wish)) ? 'ownerPaymentFound' : 'paymentFound';
  if (what.isTold?.(wish, isLater)) return ending;
  const sentences = [format(translate(payment.amount ? text : 'freeFound'), { name, price })];
  if (what.next) sentences.push(translate(what.next));
  tell(sentences.join('\n'), 'success');
  return { paid: true, answer, isTold: true };
}

/** Finds out what became of a payment that got no response, and tells the member. */
async function settle(unclear: Case, { isPageWaiting }: { isPageWaiting: boolean }): Promise<Ending> {
  const { what, wish, payment } = unclear;
  const wasOpen = payment.state === PaymentState.Open;
  const verdict = await judge(unclear);
  if (verdict === 'open') return unpaid;
  if (verdict === 'no more') return giveUp(payment);
  const tell: Tell = isPageWaiting ? ui.toast : tellUntilRead;
  if (typeof verdict === 'object')
    return finishFound(unclear, verdict.paid, { isLater: !isPageWaiting, tell });
  const name = await what.name(wish);
  if (verdict === 'another') {
    await forget(payment);
    const ending = await send({ what, wish, payment: { ...payment, id: randomId() } }, withoutLoading);
    if (!isPageWaiting && ending.paid && ending.answer)
      ui.toast(format(translate('freeFound'), { name }), 'success');
    return ending;
  }
  const mayCome = mayStillCome(what, payment, verdict);
  const state = mayCome ? PaymentState.Unconfirmed : PaymentState.NotFound;
  if (what.addsUp || verdict === 'never') await forget(payment);
  else await pendingPayments.save({ ...payment, state });
  createStores().selfStore.refresh();
  if (wasOpen) tell(format(translate(mayCome ? 'paymentUnconfirmed' : 'paymentNotFound'), { name }));
  return unpaid;
}

const prices = {
  diamond: 'diamondsNumber',
  ticket: 'creditsNumber',
  yuan: 'yuanNumber',
} as const;

const priceOf = ({ purse = 'diamond' }: AnyPayable, amount: number) =>
  format(translate(prices[purse]), { num: amount });

// ── After a start or a lost connection ──────────────────────────────────────────────────────────────────────

/** Tells what became of the payments that are still open. */
export const settlePayments = (): Promise<void> =>
  settleNoted().catch((error: unknown) => logError(`open payments: ${error}`));

/**
 * Called when the service reports that an order was paid. A search that is running may have read the records
 * just before that, and miss the payment. So the open payments are settled again after it: otherwise, nobody
 * would tell the member.
 */
export function settleOrders(): void {
  const endings = [...underWay.values()].map(({ ending }) => ending);
  settlePayments();
  if (endings.length) Promise.allSettled(endings).then(settlePayments);
}

async function settleNoted(): Promise<void> {
  wakeSleepers();
  const noted = await pendingPayments.of(ownId() ?? '');
  const open = noted.filter(({ state }) => state === PaymentState.Open);
  await Promise.all(open.map(settleLater));
  // The member has heard that these payments weren't found, so only clear proof is worth telling. They come
  // after the open payments, to which a new record more likely belongs.
  for (const payment of noted.filter((one) => !open.includes(one))) {
    const what = payables.get(payment.kind);
    if (!what || payment.time < TimeUtils.now() - config.payment.remembered) await forget(payment);
    else if (!isUnderWay(payment)) {
      const proof = await searchRecords(what, wishOf(payment), payment);
      if (proof === 'never') await forget(payment);
      else if (isClear(proof)) await settleLater(payment);
    }
  }
}

const isUnderWay = ({ owner, kind }: Payment) =>
  [...underWay.values()].some(({ payment }) => payment.owner === owner && payment.kind === kind);

/** Settles a payment for which no page waits any more. */
async function settleLater(payment: Payment): Promise<void> {
  const { id, owner, kind } = payment;
  const what = payables.get(kind);
  if (!what) return forget(payment);
  if (underWay.has(keyOf(payment))) return;
  const work = async () => {
    const isNoted = (await pendingPayments.of(owner)).some((one) => one.id === id);
    if (!isNoted) return unpaid;
    const wish = wishOf(payment);
    // The member's clubs tell whose diamonds have paid: a club's owner may pay for it. If they can't be
    // loaded, the payment is settled at the next connection.
    if (what.clubId?.(wish)) await createStores().selfStore.waitForClubs();
    return settle({ what, wish, payment }, { isPageWaiting: false });
  };
  try {
    const ending = await inTurn(what, payment, work);
    if (ending.paid) what.goOn?.(wishOf(payment));
    else if (ending.refusal) tellRefusal(ending.refusal);
  } catch (error) {
    logError(`open payment ${kind}: ${error}`);
  }
}
