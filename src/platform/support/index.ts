import { requireOptionalNativeModule } from 'expo';
import type { Support } from './types';

interface Native {
  setup(account: object): Promise<void>;
  logout(): Promise<void>;
  present(): void;
  addListener(event: string, listener: (payload: { count: number }) => void): void;
}

const native = requireOptionalNativeModule<Native>('FeedbackModule');

export const support: Support = {
  available: native !== null,
  setup: async (account) => native?.setup(account),
  logout: async () => native?.logout(),
  present: () => native?.present(),
  watch({ unread, wantsLog }) {
    native?.addListener('feedBackMessagesDidReceive', ({ count }) => unread(count));
    native?.addListener('feedBackSendLog', wantsLog);
  },
};
