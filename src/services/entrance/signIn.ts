import { withRoom } from '../../core/fullStore';
import { createStores } from '../../core/registry';
import type { SignInFields } from '../../stores/shell/SelfStore';
import { reddotCacheManager } from '../reddot/reddotCacheManager';
import { PageChooseUtils } from './PageChooseUtils';

/** Proves who it is, then goes on to the page where this member left off. */
export async function signIn(way: 'login' | 'smsLogin', fields: SignInFields): Promise<void> {
  await createStores().selfStore[way](fields);
  await enterAfterSignIn();
}

/**
 * What the last member left on this phone goes; language, environment and an unsent crash report stay. A full phone
 * can't forget it: then nobody reads it.
 */
export async function enterAfterSignIn(): Promise<void> {
  const { selfStore, bubbleStore } = createStores();
  if (!selfStore.userInfo || !selfStore.registerInfo) await selfStore.loadRecords(); // a second try after a failure
  const forget = () =>
    Promise.all([
      selfStore.clearLocalDataCache(),
      bubbleStore.clearMainBubble(),
      reddotCacheManager.removeAllCache(),
    ]);
  await withRoom(forget, true).catch(() => {});
  await PageChooseUtils.choosePageByGenderStatus();
}
