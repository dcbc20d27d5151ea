import { translate } from '../../i18n/translate';

/** Why an amount doesn't do; nothing when it does. */
export function amountError(amount: number, min: number, max: number): string {
  if (amount < min) return translate('secretaryHongbaoMin') + min;
  return amount > max ? translate('secretaryHongbaoMax') + max : '';
}
