import { requireOptionalNativeModule } from 'expo';
import { cameBack } from '../appState/cameBack';
import type { Card, Wechat } from './types';

interface Native {
  registerApp(id: string): Promise<boolean>;
  isWXAppInstalled(): Promise<boolean>;
  openWXApp(): Promise<boolean>;
  shareToSession(card: Card): Promise<{ errCode: number }>;
  shareToTimeline(card: Card): Promise<{ errCode: number }>;
}

const native = requireOptionalNativeModule<Native>('WeChatModule');

export const wechat: Wechat = {
  register: async (appId) => void (await native?.registerApp(appId)),
  isInstalled: async () => (await native?.isWXAppInstalled()) ?? false,
  open: async () => void (await native?.openWXApp()),
  async share(card, to) {
    const sharing = to === 'chat' ? native?.shareToSession(card) : native?.shareToTimeline(card);
    const answer = await Promise.race([sharing, cameBack()]);
    return answer && answer.errCode === 0;
  },
};
