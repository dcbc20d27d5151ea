import { observable, runInAction } from 'mobx';
import { ownId } from '../../core/session';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Payment } from '../../models/payment';
import { furtherTap } from '../../utils/oneAtATime';

/** Payments that got no response, while the service's records are searched for them. */
const checked = observable.set<Payment>([], { deep: false });

export async function whileChecked<Result>(payment: Payment, work: () => Promise<Result>): Promise<Result> {
  runInAction(() => checked.add(payment));
  try {
    return await work();
  } finally {
    runInAction(() => checked.delete(payment));
  }
}

const own = () => [...checked].filter(({ owner }) => owner === ownId());

/** True while nobody knows whether a payment of this kind went through. Its button then says so. */
export const isChecking = (what: { kind: string }): boolean => own().some(({ kind }) => kind === what.kind);

/** An earlier payment for the same thing, if the service's records are being searched for it. */
export const checkedFor = ({ owner, kind, subject }: Pick<Payment, 'owner' | 'kind' | 'subject'>) =>
  [...checked].find((one) => one.owner === owner && one.kind === kind && one.subject === subject);

/** Props of a button that pays: disabled, and with another text, while a payment of that kind is checked. */
export const payButton = (what: { kind: string }, text: string, disabled = false) =>
  isChecking(what) ? { text: translate('checkingPayment'), disabled: true } : { text, disabled };

export const tellChecking = () => ui.toast(translate('paymentIsChecked'), 'meanwhile');

/** Pages take one payment at a time: a member who presses again meanwhile is told why nothing happens. */
furtherTap.explain = () => {
  if (own().length) tellChecking();
};
