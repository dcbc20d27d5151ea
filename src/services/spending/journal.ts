import { ApiFailure } from '../../api/ApiFailure';
import { config } from '../../core/config';
import { ApiEvent } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { type DialogResult, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { type Payment, PaymentState } from '../../models/payment';
import { randomId } from '../../platform/digest';
import { balanceNames } from '../../stores/shell/SelfStore';
import { thousands } from '../../utils/money';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { dialogOf } from '../overlay/dialogOf';
import { tellRefusal } from '../refusal/tellRefusal';
import { paysOwner } from '../wallet/amounts';
import { checkedFor, tellChecking, whileChecked } from './checking';
import { hurry, isClear, look, me, wakeSleepers } from './look';
import { notes } from './notes';
import { type AnyPayable, NotPaid, type Outcome, type Payable, payables } from './payable';

/**
 * The answer to a payment may get lost although the service has taken the money, and whoever then tries again pays
 * twice. So each payment is noted before it is sent, and stays noted until its last word has been said. When no
 * answer comes, the service's own records are looked through for it. The balance proves nothing: it also changes on
 * other phones.
 */

/** A payment, and what its kind knows of it. */
interface Case {
  what: AnyPayable;
  wish: unknown;
  payment: Payment;
}

type Ending = Outcome<object>;
const unpaid: Ending = { paid: false };
/** It ended before anybody could pay: whoever has pressed again meanwhile wants it still. */
const notBegun: Ending = { paid: false };

const wishOf = ({ wish }: Payment): unknown => JSON.parse(wish);

/** Lasts while the answer may still come: a page says there that it is busy. */
type During = <Result>(work: () => Promise<Result>) => Promise<Result>;
const inSilence: During = (work) => work();

// ── One payment ─────────────────────────────────────────────────────────────────────────────────────────────

/** Sends a payment, and stays with it until it is known to be paid or not. */
export function pay<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  amount: number,
  during: During = inSilence,
): Promise<Outcome<Answer>> {
  const own = { owner: me() ?? '', kind: what.kind, subject: what.subject(wish) };
  const paying = inTurn(what, own, async () => {
    const noted = await notes.of(own.owner).catch(() => []);
    const earlier = noted.find((one) => keyOf(one) === keyOf(own));
    const known: Known = earlier ? await heed({ what, wish, payment: earlier }) : {};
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

/** An equal payment meanwhile is the same one, or waits for the first where both count. */
function inTurn(
  { addsUp, byNumber }: AnyPayable,
  payment: Named,
  work: () => Promise<Ending>,
): Promise<Ending> {
  const key = keyOf(payment);
  const first = underWay.get(key)?.ending;
  const checked = checkedFor(payment);
  if (checked) tellChecking();
  if (checked && byNumber) hurry(checked);
  const follow = (ended: Ending) => (addsUp || ended === notBegun ? work() : ended);
  const ending = (first ? first.then(follow, addsUp ? work : undefined) : work()).finally(() => {
    if (underWay.get(key)?.ending === ending) underWay.delete(key);
  });
  underWay.set(key, { payment, ending });
  return ending;
}

/** What an equal payment that got no answer means for the next: it settles that one too, or lends it its id. */
interface Known {
  ending?: Ending;
  id?: string;
}

/** A payment that is known not to have arrived goes out again under its id. */
async function heed(earlier: Case): Promise<Known> {
  const { what, payment } = earlier;
  if (what.addsUp) {
    await settle({ ...earlier, wish: wishOf(payment) });
    return {};
  }
  if (what.byNumber) hurry(payment); // no slow request can still bring it
  const verdict = await judge(earlier);
  if (verdict === 'open') return { ending: unpaid };
  if (verdict === 'no more') return { ending: await giveUp(payment) };
  if (typeof verdict === 'object') return { ending: await found(earlier, verdict.paid, true) };
  if (verdict === 'another') await forget(payment);
  else if (!mayStillCome(what, payment, verdict)) return { id: payment.id };
  else if ((await decide(earlier, translate('noPaymentYet'))) !== 'confirm') return { ending: unpaid };
  return {};
}

/** When the next payment of a kind may leave. */
const freeAt = new Map<string, number>();

/** Records tell the second. Two payments in one second would pass for each other. */
async function ownSecond(kind: string): Promise<void> {
  const left = () => (freeAt.get(kind) ?? 0) - TimeUtils.now();
  while (left() > 0) await sleep(left());
}

/** The service said no, or the request never left: both mean that nothing was paid. */
function isRefused(failure: unknown): boolean {
  if (!(failure instanceof ApiFailure) || failure.unanswered) return false;
  return failure.status ? failure.status < 500 : failure.apiError === ApiEvent.Disconnect;
}

/** The phone can't write any more, and what isn't noted isn't sent. */
class NotNoted extends Error {}

async function note({ what, wish, payment }: Case): Promise<void> {
  const countBefore = (await what.count?.(wish)) ?? null;
  const { appStore, selfStore } = createStores();
  // The answer tells the service's time, by which the records will be searched.
  if (!appStore.timeCorrect) await selfStore.updateUserInfoWithApi();
  if (countBefore === null) await ownSecond(payment.kind);
  Object.assign(payment, { countBefore, time: TimeUtils.now(), state: PaymentState.Open });
  await notes.save(payment).catch((error: unknown) => {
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
    if (isComplete(answer, what.reads)) return done(sent, answer);
  } catch (failure) {
    const ending = await endingAfter(failure, payment, isSent);
    if (ending) return ending;
  }
  // In place of the app's own word on lost connections, which asks to try again.
  tellChecking();
  return settle(sent);
}

/** What a failure says of the payment; nothing where only the records know. */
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
    if (failure.forGood) await forget(payment);
    else await notes.save({ ...payment, state: PaymentState.NotFound });
    return failure.forGood ? notBegun : unpaid;
  }
  if (!(failure instanceof ApiFailure)) logError(`payment ${payment.kind}: ${failure}`);
  if (payment.owner !== me()) return unpaid;
  if (wasSent && !isRefused(failure)) return undefined;
  await forget(payment);
  return { paid: false, refusal: failure instanceof ApiFailure ? failure : new ApiFailure({}) };
}

/** Of a balance, only a number counts. */
const isComplete = (answer: Record<string, unknown> | undefined, fields: string[]): boolean =>
  fields.every(
    (field) => answer?.[field] != null && !(balanceNames[field] && Number.isNaN(Number(answer[field]))),
  );

const forget = ({ id }: Payment) =>
  notes.delete(id).catch((error: unknown) => logError(`payment ${id} stays noted: ${error}`));

/** Without an answer, the records have shown the payment. */
async function done({ what, wish, payment }: Case, answer?: { apiServerTime?: string }): Promise<Ending> {
  const second = Math.floor(Math.max(Number(answer?.apiServerTime ?? 0), TimeUtils.now()) / 1000);
  freeAt.set(payment.kind, (second + 1) * 1000);
  if (!what.byNumber) await claim(what, payment);
  createStores().selfStore.takeBalance(paysOwner(what.clubId?.(wish)) ? {} : answer); // it tells the payer's
  try {
    await what.paid?.(wish, answer, payment);
  } catch (error) {
    logError(`after payment ${what.kind}: ${error}`); // it is paid all the same
  }
  await forget(payment); // an app that ended before finds it noted, and goes on
  return { paid: true, answer };
}

/** One record proves one payment: others that weren't found, and would now take it for theirs, are over. */
async function claim({ kind, find }: AnyPayable, { id, owner }: Payment): Promise<void> {
  const noted = await notes.of(owner).catch(() => []);
  for (const other of noted) {
    if (other.kind !== kind || other.id === id || other.state !== PaymentState.NotFound) continue;
    const proof = await find(wishOf(other), other).catch(() => 'yes');
    if (proof !== 'no') await forget(other);
  }
}

// ── Without an answer ───────────────────────────────────────────────────────────────────────────────────────

/** Shows what there is, and asks whether to do it once more. */
export async function decide(
  { what, wish }: Pick<Case, 'what' | 'wish'>,
  shows: string,
): Promise<DialogResult['type']> {
  const name = await what.name(wish);
  const text = format(translate('paymentUnclearContent'), { name, shows });
  const dialog = dialogOf('paymentUnclear', { text }, 'payOnceMore', 'payNoMore');
  const { type } = await ui.ask({ ...dialog, modal: true });
  return type;
}

type Verdict = { paid: object | undefined } | 'not found' | 'never' | 'another' | 'no more' | 'open';

/** Says what the records say; where they aren't clear, the member does. */
const judge = (unclear: Case): Promise<Verdict> =>
  whileChecked(unclear.payment, async () => {
    const { what, wish, payment } = unclear;
    const proof = await look(what, wish, payment);
    if (!proof) return 'open';
    if (proof === 'yes') return { paid: undefined };
    if (proof === 'no') return 'not found';
    if (proof === 'never') return proof;
    if ('found' in proof) return { paid: proof.found };
    const type = await decide(unclear, proof.shows);
    if (type === 'dismiss' || payment.owner !== me()) return 'open';
    return type === 'confirm' ? 'another' : 'no more';
  });

/** The bank may take its time, and only the member knows whether he has paid there, unless he was seen to leave. */
const mayStillCome = ({ purse }: AnyPayable, { state }: Payment, verdict: Verdict): boolean =>
  purse === 'yuan' && verdict !== 'never' && state !== PaymentState.NotFound;

/** The member has seen what there is, and leaves it at that: whether it was paid isn't for the app to say. */
async function giveUp(payment: Payment): Promise<Ending> {
  await forget(payment);
  createStores().selfStore.takeBalance();
  ui.toast(translate('nothingMorePaid'), 'success');
  return unpaid;
}

type Tell = (text: string, kind?: 'success') => unknown;

/** The member hears what was paid: his wish may have become another one, or the page be gone. */
async function found(
  paid: Case,
  answer: object | undefined,
  isLater: boolean,
  tell: Tell = ui.toast,
): Promise<Ending> {
  const { what, payment } = paid;
  const wish = wishOf(payment);
  const name = await what.name(wish);
  const ending = await done(paid, answer);
  const price = format(translate(prices[what.purse ?? 'diamond']), { num: thousands(payment.amount) });
  const text = paysOwner(what.clubId?.(wish)) ? 'ownerPaymentFound' : 'paymentFound';
  if (!what.isTold?.(wish, isLater))
    tell(format(translate(payment.amount ? text : 'freeFound'), { name, price }), 'success');
  return ending;
}

/** Has the last word on a payment that got no answer. */
async function settle(unclear: Case, tell: Tell = ui.toast): Promise<Ending> {
  const { what, wish, payment } = unclear;
  const wasOpen = payment.state === PaymentState.Open;
  const verdict = await judge(unclear);
  if (verdict === 'open') return unpaid;
  if (verdict === 'no more') return giveUp(payment);
  const isLater = tell !== ui.toast; // no page waits for it any more
  if (typeof verdict === 'object') return found(unclear, verdict.paid, isLater, tell);
  const name = await what.name(wish);
  if (verdict === 'another') {
    await forget(payment);
    const ending = await send({ what, wish, payment: { ...payment, id: randomId() } }, inSilence);
    if (isLater && ending.paid && ending.answer)
      ui.toast(format(translate('freeFound'), { name }), 'success');
    return ending;
  }
  const mayCome = mayStillCome(what, payment, verdict);
  const state = mayCome ? PaymentState.Unconfirmed : PaymentState.NotFound;
  if (what.addsUp || verdict === 'never') await forget(payment);
  else await notes.save({ ...payment, state });
  createStores().selfStore.takeBalance();
  if (wasOpen) tell(format(translate(mayCome ? 'paymentUnconfirmed' : 'paymentNotFound'), { name }));
  return unpaid;
}

const prices = {
  diamond: 'diamondsNumber',
  ticket: 'creditsNumber',
  yuan: 'yuanNumber',
} as const;

// ── After a start or a lost connection ──────────────────────────────────────────────────────────────────────

/** Tells what became of the payments that are still open. */
export const settlePayments = (): Promise<void> =>
  settleNoted().catch((error: unknown) => logError(`open payments: ${error}`));

/**
 * The bank has told of an order. Its news may overtake the answer for which a page still waits, and which doesn't know of
 * the payment yet: then nobody else would tell the member.
 */
export function settleOrders(): void {
  const asking = [...underWay.values()].map(({ ending }) => ending);
  settlePayments();
  if (asking.length) Promise.allSettled(asking).then(settlePayments);
}

async function settleNoted(): Promise<void> {
  wakeSleepers();
  const noted = await notes.of(me() ?? '');
  const open = noted.filter(({ state }) => state === PaymentState.Open);
  await Promise.all(open.map(settleLater));
  // Records belong to them first. What wasn't found has been told: only clear proof is worth another word.
  for (const payment of noted.filter((one) => !open.includes(one))) {
    const what = payables.get(payment.kind);
    if (!what || payment.time < TimeUtils.now() - config.payment.remembered) await forget(payment);
    else if (!isUnderWay(payment)) {
      const proof = await look(what, wishOf(payment), payment);
      if (proof === 'never') await forget(payment);
      else if (isClear(proof)) await settleLater(payment);
    }
  }
}

const isUnderWay = ({ owner, kind }: Payment) =>
  [...underWay.values()].some(({ payment }) => payment.owner === owner && payment.kind === kind);

/** Whoever paid did so before the app was closed, perhaps: the sentence stays until it has been read. */
async function settleLater(payment: Payment): Promise<void> {
  const { id, owner, kind } = payment;
  const what = payables.get(kind);
  if (!what) return forget(payment);
  if (underWay.has(keyOf(payment))) return;
  const tell: Tell = (content) => ui.ask({ type: 3, content, btnString: translate('iKnow') });
  const work = async () => {
    const isNoted = (await notes.of(owner)).some((one) => one.id === id);
    return isNoted ? settle({ what, wish: wishOf(payment), payment }, tell) : unpaid;
  };
  try {
    const ending = await inTurn(what, payment, work);
    if (ending.paid) what.goOn?.(wishOf(payment));
    else if (ending.refusal) tellRefusal(ending.refusal);
  } catch (error) {
    logError(`open payment ${kind}: ${error}`);
  }
}
