import { createStores } from '../../core/registry';
import { type Dialog, type DialogResult, pageInFront, tellFrom, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Amount } from '../../models/backendConfig';
import type { RemindSwitch } from '../../models/remindSwitches';
import { underLateLoading, underLoading } from '../overlay/underLoading';
import { offerMore, type Reaction, type Refusals, tellRefusal } from '../refusal/tellRefusal';
import { pay } from './journal';
import type { Payable } from './payable';

/** What is asked before. */
export interface Question {
  dialog: Dialog;
  /** For one that can be switched off: "Don't show again". */
  isOff?(): Promise<boolean>;
  switchOff?(): Promise<unknown>;
  /** Where it is asked, if not above everything. */
  ask?: (dialog: Dialog) => Promise<DialogResult>;
}

export const switchedBy = (key: RemindSwitch): Pick<Question, 'isOff' | 'switchOff'> => ({
  isOff: async () => (await createStores().selfStore.getRemindSwitcher(key)) === 1,
  switchOff: () => createStores().selfStore.setRemindSwitcher(key, 1),
});

export interface Way {
  question?: Question;
  /** The balance is looked at first. Otherwise the service alone says that it is too low. */
  balanceFirst?: boolean;
  /**
   * Nothing else can be touched while the answer may still come; a text says why. Without it that begins when the
   * answer is late; with `false`, where the page shows it by itself, never.
   */
  loading?: boolean | string;
  /** What the service's refusals mean here; and every other failure. */
  refusals?: Refusals;
  otherwise?: Reaction;
}

export async function isAgreed({ dialog, isOff, switchOff, ask = ui.ask }: Question): Promise<boolean> {
  const isHere = pageInFront();
  if (await isOff?.()) return true;
  if (!isHere()) return false; // nobody is asked above another page
  const { type, notShowAgain } = await ask(dialog);
  if (type !== 'confirm') return false;
  if (notShowAgain) await switchOff?.().catch(() => {}); // asked again next time
  return true;
}

/**
 * Diamonds, as the service's configuration says. Nobody pays an unknown price: the member hears that it didn't come. It
 * comes late for whoever has gone on to another page.
 */
export async function priceBy(key: Amount): Promise<number | undefined> {
  const isHere = pageInFront();
  const { appStore } = createStores();
  const load = () => appStore.updateBackendConifgWithApi().catch(() => undefined);
  const price = appStore.backendConfig?.[key] ?? (await load())?.[key];
  if (price == null) ui.toast(translate('outTimeContent'));
  return isHere() ? (price ?? undefined) : undefined;
}

/** Otherwise more is offered; but nobody is sent to buy by an old number: diamonds may have come meanwhile. */
export async function affords(price: number): Promise<boolean> {
  const isHere = pageInFront();
  const { selfStore } = createStores();
  const isEnough = () => (selfStore.userDiamond ?? 0) >= price;
  if (!isEnough()) await selfStore.updateUserInfoWithApi().catch(() => {});
  if (isEnough()) return true;
  tellFrom(isHere, offerMore());
  return false;
}

/**
 * The one way to pay: the question, the balance, the payment, the new balance. Whatever keeps it from being paid, the
 * member has been told. Without an answer it is paid all the same, as the service's records show.
 */
export async function spend<Wish, Answer extends object>(
  what: Payable<Wish, Answer>,
  wish: Wish,
  price: number,
  { question, balanceFirst, loading, refusals, otherwise }: Way = {},
): Promise<{ paid: boolean; answer?: Answer }> {
  if (question && !(await isAgreed(question))) return { paid: false };
  if (balanceFirst && !(await affords(price))) return { paid: false };
  const text = typeof loading === 'string' ? loading : undefined;
  const during = <Result>(work: () => Promise<Result>) =>
    loading === undefined ? underLateLoading(work) : underLoading(work, text);
  const outcome = await pay(what, wish, price, loading === false ? undefined : during);
  if (outcome.paid) return outcome;
  if (outcome.refusal) tellRefusal(outcome.refusal, refusals, otherwise);
  return { paid: false };
}
