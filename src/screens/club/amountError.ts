import { translate } from '../../i18n/translate';

/** Returns why an amount is refused, or an empty text when it is within the limits. */
export function amountError(amount: number, min: number, max: number): string {
  if (amount < min) return translate('secretaryHongbaoMin') + min;
  return amount > max ? translate('secretaryHongbaoMax') + max : '';
}
