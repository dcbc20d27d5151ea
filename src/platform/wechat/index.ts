import { requireOptionalNativeModule } from 'expo';
import { appState } from '../appState';
import type { Card, Wechat } from './types';

interface Native {
  registerApp(id: string): Promise<boolean>;
  isWXAppInstalled(): Promise<boolean>;
  openWXApp(): Promise<boolean>;
  shareToSession(card: Card): Promise<{ errCode: number }>;
  shareToTimeline(card: Card): Promise<{ errCode: number }>;
}

const native = requireOptionalNativeModule<Native>('WeChatModule');

/** Who stays in WeChat after sharing and comes back by himself brings no answer: it would be here by then. */
const cameBack = () =>
  new Promise<undefined>((resolve) => {
    let wasAway = false;
    const stop = appState.watch((state) => {
      wasAway ||= state === 'background';
      if (!wasAway || state !== 'active') return;
      stop();
      setTimeout(resolve, 3000);
    });
  });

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
