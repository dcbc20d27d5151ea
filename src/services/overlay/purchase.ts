import { pageInFront, ui } from '../../core/ui';
import type { PayResult } from '../../models/purchase';
import type { Purchase } from './views';

/**
 * Offers the ways to pay. Answers what became of it once that is known, however long the member is away for it, and
 * nothing when there is nothing to tell.
 */
export async function purchase(what: Purchase, isToldOnPage = false): Promise<PayResult | undefined> {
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
