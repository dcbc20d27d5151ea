import { pageInFront, tellAbout, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { PayResult } from '../../models/purchase';
import type { Purchase } from './views';

const operation = 'purchase';

/** Tells the member why nothing was bought. The next purchase removes the message. */
export const tellNoPurchase = (why: TextKey): void => tellAbout(operation, () => ui.toast(translate(why)));

/**
 * Shows the pay channels. Resolves with the result of the payment, even if the member takes long to pay in
 * another app; with `undefined` if nothing was bought and she knows why.
 */
export async function purchase(what: Purchase, isToldOnPage = false): Promise<PayResult | undefined> {
  ui.removeToasts(operation);
  const isHere = pageInFront();
  let isOpen = true;
  let result: Promise<PayResult | undefined> | undefined;
  await ui.show('payChannels', {
    ...what,
    isToldOnPage,
    isWanted: () => isOpen && isHere(),
    onTry(next) {
      result = next;
    },
  });
  isOpen = false;
  return result;
}
