import { requireOptionalNativeModule } from 'expo';

interface Native {
  registerApp(id: string): Promise<boolean>;
  isWXAppInstalled(): Promise<boolean>;
  openWXApp(): Promise<boolean>;
}

const native = requireOptionalNativeModule<Native>('WeChatModule');

/** Without its module in the build, the app counts as not installed: callers have words for that. */
export const wechat = {
  register: async (appId: string): Promise<void> => void (await native?.registerApp(appId)),
  isInstalled: async (): Promise<boolean> => (await native?.isWXAppInstalled()) ?? false,
  open: async (): Promise<void> => void (await native?.openWXApp()),
};
