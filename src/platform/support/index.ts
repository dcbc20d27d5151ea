import { requireOptionalNativeModule } from 'expo';
import type { Support } from './types';

interface Native {
  setup(account: object): Promise<void>;
  logout(): Promise<void>;
  present(): void;
  dismiss(): void;
  addListener(event: string, listener: (payload: { count: number }) => void): void;
}

const native = requireOptionalNativeModule<Native>('FeedbackModule');

export const support: Support = {
  available: native !== null,
  async setup({ userName, password, appKey, tenantId, agent }) {
    await native?.setup({ userName, password, appkey: appKey, tenantId, imUser: agent, apnsCertName: 'dev' });
  },
  logout: async () => native?.logout(),
  present: () => native?.present(),
  dismiss: () => native?.dismiss(),
  watch({ unread, wantsLog }) {
    native?.addListener('feedBackMessagesDidReceive', ({ count }) => unread(count));
    native?.addListener('feedBackSendLog', wantsLog);
  },
};
