import { createStores } from '../../core/registry';
import { type Dialog, type DialogResult, pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { RemindSwitch } from '../../stores/shell/SelfStore';
import { OverlayUtil } from '../overlay/OverlayUtil';
import { underLoading } from '../overlay/underLoading';
import { type Reaction, type Refusals, tellRefusal } from '../refusal/tellRefusal';
import { type Payable, pay } from './journal';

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
  /** Nothing else can be touched while the answer may still come; a text says why. */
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

/** Diamonds may have come or gone elsewhere: nobody is sent to buy more by an old number. */
async function affords(price: number): Promise<boolean> {
  const { selfStore } = createStores();
  if ((selfStore.userDiamond ?? 0) >= price) return true;
  await selfStore.updateUserInfoWithApi().catch(() => {});
  return (selfStore.userDiamond ?? 0) >= price;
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
  const isHere = pageInFront();
  if (balanceFirst && !(await affords(price))) {
    ui.toast(translate('insufficientDiamonds'));
    if (isHere()) {
      ui.hideKeyboard();
      OverlayUtil.showPay();
    }
    return { paid: false };
  }
  const text = typeof loading === 'string' ? loading : undefined;
  const outcome = await pay(what, wish, price, loading ? (work) => underLoading(work, text) : undefined);
  if (outcome.paid) return outcome;
  if (outcome.refusal) tellRefusal(outcome.refusal, refusals, otherwise);
  return { paid: false };
}
