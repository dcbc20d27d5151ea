import { observable, runInAction } from 'mobx';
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
import { furtherTap } from '../../utils/oneAtATime';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { dialogOf } from '../overlay/dialogOf';
import { tellRefusal } from '../refusal/tellRefusal';
import { isClear, look, me, wakeSleepers } from './look';
import { notes } from './notes';
import { type AnyPayable, NotPaid, type Outcome, type Payable, payables } from './payable';

/**
 * The answer to a payment may get lost although the service has taken the money, and whoever then tries again pays
 * twice. So each payment is noted before it is sent, and stays noted until its last word has been said. When no
 * answer comes, the service's own records are looked through for it. The balance proves nothing: it also changes on
 * other phones.
 */

const keyOf = (owner: string | undefined, kind: string, subject: string) => `${owner} ${kind} ${subject}`;

const underWay = new Map<string, Promise<Outcome<unknown>>>();
const checked = observable.set<string>();

/** A payment of this kind got no answer, and nobody knows yet whether it went through: its button says so. */
export const isChecking = ({ kind }: { kind: string }): boolean =>
  [...checked].some((key) => key.startsWith(keyOf(me(), kind, '')));

/** What stands on a button that pays: meanwhile it says so, and takes no second press. */
export const payButton = (what: { kind: string }, text: string, disabled = false) =>
  isChecking(what) ? { text: translate('checkingPayment'), disabled: true } : { text, disabled };

const tellChecking = () => ui.toast(translate('paymentIsChecked'), 'meanwhile');

/** Pages take one payment at a time: whoever presses again meanwhile hears what they wait for. */
furtherTap.explain = () => {
  if (checked.size) tellChecking();
};

/** When the next payment of a kind may leave. */
const freeAt = new Map<string, number>();

/** Records tell the second. Two payments in one second would pass for each other. */
async function ownSecond(kind: string): Promise<void> {
  const left = () => (freeAt.get(kind) ?? 0) - TimeUtils.now();
  while (left() > 0) await sleep(left());
}

// ── One payment ─────────────────────────────────────────────────────────────────────────────────────────────

/** Lasts while the answer may still come: a page says there that it is busy. */
type During = <Result>(work: () => Promise<Result>) => Promise<Result>;
const inSilence: During = (work) => work();

/** Sends a payment, and stays with it until it is known to be paid or not. */
export function pay<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  amount: number,
  during: During = inSilence,
): Promise<Outcome<Answer>> {
  const owner = me() ?? '';
  const { kind } = what;
  const subject = what.subject(wish);
  return inTurn(what, keyOf(owner, kind, subject), async () => {
    const noted = await notes.of(owner).catch(() => []);
    const earlier = noted.find((one) => one.kind === kind && one.subject === subject);
    const heeded = earlier && (await heed(what, wish, earlier));
    if (typeof heeded === 'object') return heeded;
    const id = heeded ?? randomId();
    const more = { time: 0, state: PaymentState.Open, wish: JSON.stringify(wish), countBefore: null };
    return send(what, wish, { id, owner, kind, subject, amount, ...more }, during);
  });
}

/**
 * What became of an equal payment that got no answer may settle this one, too. Otherwise it goes out, and under the id
 * of the first if that is known not to have arrived.
 */
async function heed<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  earlier: Payment,
): Promise<Outcome<Answer> | string | undefined> {
  if (what.addsUp) {
    await settle(what, JSON.parse(earlier.wish), earlier);
    return undefined;
  }
  const verdict = await judge(what, wish, earlier);
  if (verdict === 'open') return { paid: false };
  if (verdict === 'no more') return giveUp(earlier);
  if (typeof verdict === 'object') return done(what, wish, earlier, verdict.paid);
  if (verdict === 'another') await forget(earlier);
  else if (earlier.state !== PaymentState.Unconfirmed) return earlier.id;
  else if ((await decide(what, wish, translate('noPaymentYet'))) !== 'confirm') return { paid: false };
  return undefined;
}

function inTurn<Wish, Answer extends object>(
  { addsUp }: Payable<Wish, Answer>,
  key: string,
  work: () => Promise<Outcome<Answer>>,
): Promise<Outcome<Answer>> {
  const first = underWay.get(key) as Promise<Outcome<Answer>> | undefined;
  if (checked.has(key)) tellChecking();
  if (first && !addsUp) return first;
  const own = (first ? first.catch(() => {}).then(work) : work()).finally(() => {
    if (underWay.get(key) === own) underWay.delete(key);
  });
  underWay.set(key, own);
  return own;
}

/** The service said no, or the request never left: both mean that nothing was paid. */
function isRefused(failure: unknown): boolean {
  if (!(failure instanceof ApiFailure) || failure.unanswered) return false;
  return failure.status ? failure.status < 500 : failure.apiError === ApiEvent.Disconnect;
}

/** The phone can't write any more, and what isn't noted isn't sent. */
class NotNoted extends Error {}

async function send<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  payment: Payment,
  during: During,
): Promise<Outcome<Answer>> {
  let isSent = false;
  try {
    const answer = await during(async () => {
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
      isSent = true;
      return what.send(wish, payment.id, payment);
    });
    if (isComplete(answer, what.reads)) return done(what, wish, payment, answer);
  } catch (failure) {
    if (failure instanceof NotNoted) {
      ui.toast(translate('paymentNotNoted'));
      return { paid: false };
    }
    if (failure instanceof NotPaid) {
      if (failure.forGood) await forget(payment);
      else await notes.save({ ...payment, state: PaymentState.NotFound });
      return { paid: false };
    }
    if (!(failure instanceof ApiFailure)) logError(`payment ${payment.kind}: ${failure}`);
    if (payment.owner !== me()) return { paid: false };
    if (!isSent || isRefused(failure)) {
      await forget(payment);
      return { paid: false, refusal: failure instanceof ApiFailure ? failure : new ApiFailure({}) };
    }
  }
  // In place of the app's own word on lost connections, which asks to try again.
  tellChecking();
  return settle(what, wish, payment);
}

/** Of a balance, only a number counts. */
const isComplete = <Answer extends object>(answer: Answer, fields: (keyof Answer & string)[]): boolean =>
  fields.every(
    (field) => answer?.[field] != null && !(balanceNames[field] && Number.isNaN(Number(answer[field]))),
  );

const forget = ({ id }: Payment) =>
  notes.delete(id).catch((error: unknown) => logError(`payment ${id} stays noted: ${error}`));

async function done<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  payment: Payment,
  answer?: Answer,
): Promise<Outcome<Answer>> {
  const told = Number((answer as { apiServerTime?: string } | undefined)?.apiServerTime ?? 0);
  const second = Math.floor(Math.max(told, TimeUtils.now()) / 1000);
  freeAt.set(payment.kind, (second + 1) * 1000);
  if (!what.byNumber) await claim(what, payment);
  createStores().selfStore.takeBalance(what.purse === 'owner' ? {} : answer);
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
    const proof = await find(JSON.parse(other.wish), other).catch(() => 'yes');
    if (proof !== 'no') await forget(other);
  }
}

// ── Without an answer ───────────────────────────────────────────────────────────────────────────────────────

/** Shows what there is, and asks whether to do it once more. */
async function decide<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  shows: string,
): Promise<DialogResult['type']> {
  const name = await what.name(wish);
  const text = format(translate('paymentUnclearContent'), { name, shows });
  const dialog = dialogOf('paymentUnclear', { text }, 'payOnceMore', 'payNoMore');
  const { type } = await ui.ask({ ...dialog, modal: true });
  return type;
}

type Verdict<Answer> = { paid: Answer | undefined } | 'not found' | 'another' | 'no more' | 'open';

/** Says what the records say; where they aren't clear, the member does. */
async function judge<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  payment: Payment,
): Promise<Verdict<Answer>> {
  const key = keyOf(payment.owner, payment.kind, payment.subject);
  runInAction(() => checked.add(key));
  try {
    const proof = await look(what, wish, payment);
    if (!proof) return 'open';
    if (proof === 'yes') return { paid: undefined };
    if (proof === 'no' || proof === 'never') return 'not found';
    if ('found' in proof) return { paid: proof.found };
    const type = await decide(what, wish, proof.shows);
    if (type === 'dismiss' || payment.owner !== me()) return 'open';
    return type === 'confirm' ? 'another' : 'no more';
  } finally {
    runInAction(() => checked.delete(key));
  }
}

/** The member has seen what there is, and leaves it at that: whether it was paid isn't for the app to say. */
async function giveUp(payment: Payment): Promise<{ paid: false }> {
  await forget(payment);
  createStores().selfStore.takeBalance();
  ui.toast(translate('nothingMorePaid'), 'success');
  return { paid: false };
}

type Tell = (text: string, kind?: 'success') => unknown;

/** Has the last word on a payment that got no answer. */
async function settle<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  payment: Payment,
  tell: Tell = ui.toast,
): Promise<Outcome<Answer>> {
  const wasOpen = payment.state === PaymentState.Open;
  const verdict = await judge(what, wish, payment);
  if (verdict === 'open') return { paid: false };
  if (verdict === 'another') {
    await forget(payment);
    return send(what, wish, { ...payment, id: randomId() }, inSilence);
  }
  if (verdict === 'no more') return giveUp(payment);
  const name = await what.name(wish);
  if (typeof verdict === 'object') {
    const outcome = await done(what, wish, payment, verdict.paid);
    const price = format(translate(prices[what.purse ?? 'diamond']), { num: payment.amount });
    if (!what.isTold?.(wish, tell !== ui.toast))
      tell(format(translate(payment.amount ? 'paymentFound' : 'freeFound'), { name, price }), 'success');
    return outcome;
  }
  // The bank may take its time, and only the member knows whether he has paid there.
  const isElsewhere = what.purse === 'yuan';
  const state = isElsewhere ? PaymentState.Unconfirmed : PaymentState.NotFound;
  if (what.addsUp) await forget(payment);
  else await notes.save({ ...payment, state });
  createStores().selfStore.takeBalance();
  if (wasOpen) tell(format(translate(isElsewhere ? 'paymentUnconfirmed' : 'paymentNotFound'), { name }));
  return { paid: false };
}

const prices = {
  diamond: 'diamondsNumber',
  owner: 'diamondsNumber',
  ticket: 'creditsNumber',
  yuan: 'yuanNumber',
} as const;

/** After a start or a lost connection: what became of the payments that are still open. */
export async function settlePayments(): Promise<void> {
  wakeSleepers();
  const noted = await notes.of(me() ?? '');
  const open = noted.filter(({ state }) => state === PaymentState.Open);
  await Promise.all(open.map(settleLater));
  // Records belong to them first. What wasn't found has been told: only clear proof is worth another word.
  for (const payment of noted.filter((one) => !open.includes(one))) {
    const what = payables.get(payment.kind);
    const isOver = payment.time < TimeUtils.now() - config.payment.remembered;
    if (!what || isOver) await forget(payment);
    if (!what || isOver || isUnderWay(payment)) continue;
    const proof = await look(what, JSON.parse(payment.wish), payment);
    if (proof === 'never') await forget(payment);
    else if (isClear(proof)) await settleLater(payment);
  }
}

const isUnderWay = ({ owner, kind }: Payment) =>
  [...underWay.keys()].some((key) => key.startsWith(keyOf(owner, kind, '')));

/** Whoever paid did so before the app was closed, perhaps: the sentence stays until it has been read. */
async function settleLater(payment: Payment): Promise<void> {
  const { id, owner, kind, subject } = payment;
  const what = payables.get(kind);
  const key = keyOf(owner, kind, subject);
  if (!what) return forget(payment);
  if (underWay.has(key)) return;
  const tell: Tell = (content) => ui.ask({ type: 3, content, btnString: translate('iKnow') });
  const work = async () => {
    const isNoted = (await notes.of(owner)).some((one) => one.id === id);
    return isNoted ? settle(what, JSON.parse(payment.wish), payment, tell) : { paid: false as const };
  };
  try {
    const outcome = await inTurn(what, key, work);
    if (!outcome.paid && outcome.refusal) tellRefusal(outcome.refusal);
  } catch (error) {
    logError(`open payment ${kind}: ${error}`);
  }
}
