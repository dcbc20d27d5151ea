import { requireOptionalNativeModule } from 'expo';
import type { Facebook } from './types';

interface Native extends Omit<Facebook, 'shareLink'> {
  canShowShareDialog(content: Link): Promise<boolean>;
  showShareDialog(content: Link): Promise<unknown>;
}
interface Link {
  contentType: 'link';
  contentUrl: string;
  quote: string;
}

const native = requireOptionalNativeModule<Native>('FacebookModule');

export const facebook: Facebook = {
  async shareLink(contentUrl, quote) {
    const content: Link = { contentType: 'link', contentUrl, quote };
    if (!native || !(await native.canShowShareDialog(content))) return false;
    await native.showShareDialog(content);
    return true;
  },
  logEvent: (name, value, parameters) => native?.logEvent(name, value, parameters),
  logPurchase: (amount, currency, parameters) => native?.logPurchase(amount, currency, parameters),
};
