import { requireOptionalNativeModule } from 'expo';
import type { Facebook } from './types';

interface Native {
  canShow(content: object): Promise<boolean>;
  show(content: object): Promise<void>;
  logEvent(name: string, value: number): void;
  logPurchase(amount: number, currency: string, details: object): void;
}

const native = requireOptionalNativeModule<Native>('FacebookModule');

export const facebook: Facebook = {
  available: native !== null,
  async share(contentUrl, quote) {
    const content = { contentType: 'link', contentUrl, quote };
    if (await native?.canShow(content)) await native?.show(content);
  },
  logEvent: (name, value) => native?.logEvent(name, value),
  logPurchase: (amount, currency, details) => native?.logPurchase(amount, currency, details),
};
