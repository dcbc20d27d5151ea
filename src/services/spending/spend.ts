import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { type Dialog, type DialogResult, pageInFront, plainText, tellFrom, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { Amount } from '../../models/backendConfig';
import type { RemindSwitch } from '../../models/remindSwitches';
import { underLateLoading, underLoading } from '../overlay/underLoading';
import { offerDiamonds, type Reaction, type Refusals, tellRefusal } from '../refusal/tellRefusal';
import { diamondsInWords, isPaidByOwner, priceText, yuanToDiamonds } from '../wallet/amounts';
import { pay } from './journal';
import type { Payable } from './payable';

/** A price in diamonds, or in yuan: then the member pays the diamonds that so many yuan cost now. */
export type Cost = number | { yuan: number | string };

/** The question before a payment. If its text doesn't name the price, a line is added that does. */
export interface PaymentQuestion {
  dialog: Dialog;
  /** For a question with the checkbox "Don't show again": whether the member has checked it. */
  isOff?(): Promise<boolean>;
  switchOff?(): Promise<unknown>;
  /** Shows the dialog; by default, above everything. */
  ask?: (dialog: Dialog) => Promise<DialogResult>;
}

type Checkbox = Required<Pick<PaymentQuestion, 'isOff' | 'switchOff'>>;

/** Brings a question back that the member has switched off, when the price is higher than it was then. */
export const unlessDearer = (key: RemindSwitch, price: number, { isOff, switchOff }: Checkbox): Checkbox => ({
  isOff: async () => (await isOff()) && price <= ((await persisted.agreedPrices().get())[key] ?? 0),
  async switchOff() {
    await persisted.agreedPrices().change((prices) => ({ ...prices, [key]: price }));
    await switchOff();
  },
});

/**
 * The checkbox "Don't show again" of the question before a payment. `price` is that of one piece: buying more
 * pieces doesn't bring the question back.
 */
export const switchedBy = (key: RemindSwitch, price: number): Checkbox =>
  unlessDearer(key, price, {
    isOff: async () => (await createStores().selfStore.getRemindSwitcher(key)) === 1,
    switchOff: () => createStores().selfStore.setRemindSwitcher(key, 1),
  });

export interface SpendOptions {
  question?: PaymentQuestion;
  /** Checks the balance before the request. Otherwise only the service's refusal tells that it is too low. */
  balanceFirst?: boolean;
  /**
   * Blocks the screen until the response comes; a text says why. `undefined` blocks it only when the response
   * is late, and `false` never, for pages that show by themselves that they are busy.
   */
  loading?: boolean | string;
  /** How the app reacts to the service's refusals. `otherwise` is for all other failures. */
  refusals?: Refusals;
  otherwise?: Reaction;
}

export async function isAgreed({
  dialog,
  isOff,
  switchOff,
  ask = ui.ask,
}: PaymentQuestion): Promise<boolean> {
  const isHere = pageInFront();
  if (await isOff?.()) return true;
  if (!isHere()) return false; // the member has gone on to another page
  ui.hideKeyboard(); // it would cover the dialog's buttons
  const { type, notShowAgain } = await ask(dialog);
  if (type !== 'confirm') return false;
  if (notShowAgain) await switchOff?.().catch(() => {}); // if that fails, the question comes again
  return true;
}

/**
 * The price in diamonds, from the service's configuration. Resolves with `undefined` when it can't be loaded,
 * which the member is told, and when the member has gone on to another page.
 */
export async function priceBy(key: Amount): Promise<number | undefined> {
  const isHere = pageInFront();
  const { appStore } = createStores();
  const load = () => underLateLoading(() => appStore.updateBackendConifgWithApi()).catch(() => undefined);
  const price = appStore.backendConfig?.[key] ?? (await load())?.[key];
  if (price == null) ui.toast(translate('outTimeContent'));
  return isHere() ? (price ?? undefined) : undefined;
}

/**
 * Whether the member has enough diamonds; if not, more are offered. A balance that seems too low is loaded
 * again first: diamonds may have come meanwhile.
 */
export async function affords(price: number): Promise<boolean> {
  const isHere = pageInFront();
  const { selfStore } = createStores();
  const isEnough = () => (selfStore.userDiamond ?? 0) >= price;
  if (!isEnough()) await underLateLoading(() => selfStore.updateUserInfoWithApi()).catch(() => {});
  if (isEnough()) return true;
  tellFrom(isHere, offerDiamonds());
  return false;
}

/** Whether a text names the price in diamonds. The same number of yuan doesn't count. */
const namesPrice = (words: string, price: number) =>
  new RegExp(`(?<![\\d¥￥])${price}(?![\\d元])`).test(words);

/** Adds a line to a dialog: the price, unless its text names it, and whether a club's owner pays. */
export function priced(dialog: Dialog, price: number, clubId?: string): Dialog {
  const words = plainText(dialog.content ?? '').replace(/(?<=\d),(?=\d{3})/g, '');
  const isNamed = dialog.diamonds !== undefined || namesPrice(words, price);
  if (isNamed && !isPaidByOwner(clubId)) return dialog;
  return { ...dialog, price: isNamed ? translate('ownerPays') : priceText(price, { clubId }) };
}

/** Sends a request before a payment. Resolves with `false` when it fails, which the member has been told. */
async function load(
  request: () => Promise<unknown>,
  { refusals, otherwise }: SpendOptions = {},
): Promise<boolean> {
  try {
    await underLateLoading(request);
    return true;
  } catch (failure) {
    tellRefusal(failure, refusals, otherwise);
    return false;
  }
}

/** Loads how many diamonds a yuan is worth today. */
const loadRate = (options?: SpendOptions): Promise<boolean> =>
  load(() => createStores().appStore.updateBackendConifgWithApi(), options);

/**
 * Whether an amount in yuan still costs the diamonds that the member has read, on a form or in a question. If
 * not, a toast tells the new price, and nothing may be paid yet.
 */
export async function costsTheSame(
  yuan: number | string,
  read = yuanToDiamonds(yuan),
  options?: SpendOptions,
): Promise<boolean> {
  if (!(await loadRate(options))) return false;
  const now = yuanToDiamonds(yuan);
  if (now !== read) ui.toast(format(translate('priceChanged'), { price: diamondsInWords(now) }), 'meanwhile');
  return now === read;
}

const unpaid = { paid: false };

/**
 * The one way to pay: the question, the balance, the payment, the new balance. When it isn't paid, the member
 * has been told why. When it is paid without an `answer`, the service's records have shown the payment. With
 * `isTold`, she has read that it went through, and the page doesn't say so again.
 */
export async function spend<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  cost: Cost,
  options: SpendOptions = {},
): Promise<{ paid: boolean; answer?: Answer; isTold?: true }> {
  const { question, balanceFirst, loading, refusals, otherwise } = options;
  const isHere = pageInFront();
  const yuan = typeof cost === 'object' ? cost.yuan : undefined;
  const loadClubs = () => load(() => createStores().selfStore.waitForClubs(), options);
  // In a club, its owner pays: the list of the member's clubs tells whether that is the member.
  if (what.clubId?.(wish) && !(await loadClubs())) return unpaid;
  if (question && yuan !== undefined && !(await loadRate(options))) return unpaid;
  if (question && !isHere()) return unpaid;
  const price = typeof cost === 'object' ? yuanToDiamonds(cost.yuan) : cost;
  if (question) {
    const isInDiamonds = !what.purse || what.purse === 'diamond';
    const dialog = isInDiamonds ? priced(question.dialog, price, what.clubId?.(wish)) : question.dialog;
    if (!(await isAgreed({ ...question, dialog }))) return unpaid;
  }
  if (yuan !== undefined && !(await costsTheSame(yuan, price, options))) return unpaid;
  if (balanceFirst && !(await affords(price))) return unpaid;
  const text = typeof loading === 'string' ? loading : undefined;
  const during = <Result>(work: () => Promise<Result>) =>
    loading === undefined ? underLateLoading(work) : underLoading(work, text);
  const outcome = await pay(what, wish, price, loading === false ? undefined : during);
  if (outcome.paid) return outcome;
  if (outcome.refusal) tellRefusal(outcome.refusal, refusals, otherwise);
  return unpaid;
}
