import { requireOptionalNativeModule } from 'expo';
import { sleep } from '../../core/sleep';
import { ownSupport } from './own';
import type { Support } from './types';

interface Native {
  setup(account: object): Promise<void>;
  logout(): Promise<void>;
  present(): void;
  dismiss(): void;
  addListener(event: string, listener: (payload: { count?: number }) => void): void;
}

/** Milliseconds before a sign-in to the customer service, which may still sign out the previous account. */
const setupDelay = 1000;

const vendorSupport = (native: Native): Support => ({
  async setup({ userName, password, appKey, tenantId, agent }) {
    await sleep(setupDelay);
    await native.setup({ userName, password, appkey: appKey, tenantId, imUser: agent, apnsCertName: 'dev' });
  },
  logout: () => native.logout(),
  present: () => native.present(),
  dismiss: () => native.dismiss(),
  watch({ unread, wantsLog }) {
    native.addListener('feedBackMessagesDidReceive', ({ count }) => {
      // An event without a count doesn't mean that all replies have been read.
      if (count != null) unread(count);
    });
    native.addListener('feedBackSendLog', wantsLog);
  },
});

const native = requireOptionalNativeModule<Native>('FeedbackModule');

export const support: Support = native ? vendorSupport(native) : ownSupport;
