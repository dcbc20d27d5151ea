import { withFreeSpace } from '../../core/diskSpace';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { translate } from '../../i18n/translate';
import { noFiles } from '../../platform/database/types';
import { storage } from '../../platform/storage';
import type { SignInFields } from '../../stores/shell/SelfStore';
import { dialogOf } from '../overlay/dialogOf';
import { reddotCacheManager } from '../reddot/reddotCacheManager';
import { PageChooseUtils } from './PageChooseUtils';

/**
 * Opens the database before signing in, which ends the login on the member's other device: nobody would give
 * that up for a device that can't store chats.
 */
async function openDatabase(): Promise<void> {
  try {
    await DbManager.getConn();
  } catch (failure) {
    if (String(failure).includes(noFiles))
      ui.ask(dialogOf('chatsNotKeptTitle', 'chatsNotKept', 'onlyConfirm'));
    else ui.toast(translate('chatsUnreadable'));
    throw failure;
  }
}

/** Signs in, then opens the page where the member left off. */
export async function signIn(way: 'login' | 'smsLogin', fields: SignInFields): Promise<void> {
  await openDatabase();
  await createStores().selfStore[way](fields);
  storage.keep();
  await enterAfterSignIn();
}

/**
 * Removes what the last member left on this phone, except for the language, the environment and an unsent
 * crash report; then opens the member's page. On a full phone old data may stay, but nobody reads it.
 */
export async function enterAfterSignIn(): Promise<void> {
  const { selfStore, bubbleStore } = createStores();
  if (!selfStore.userInfo || !selfStore.registerInfo) await selfStore.loadRecords(); // loading failed before
  const forget = () =>
    Promise.all([
      selfStore.clearLocalDataCache(),
      bubbleStore.clearMainBubble(),
      reddotCacheManager.removeAllCache(),
    ]);
  await withFreeSpace(forget, true).catch(() => {});
  await PageChooseUtils.choosePageByGenderStatus();
}
