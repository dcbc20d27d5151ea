import { runInAction, when } from 'mobx';
import { installMembersCode, loadMembersCode } from '../../core/membersCode';
import { mainTabs } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { withTimeout } from '../../core/withTimeout';
import type { TextKey } from '../../i18n/keys';
import { textsReady } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';
import { loadCode } from '../../platform/codeUpdate/loadCode';
import { otherTab } from '../../platform/otherTab';
import { storage } from '../../platform/storage';
import { preload } from '../../screens/routes';
import { prefetchForMember } from '../../services/entrance/prefetch';
import { passStartGate } from '../../services/entrance/startGate';
import { retryWithBackoff } from '../../utils/retryWithBackoff';
import { idle } from '../../utils/whenIdle';
import { installApiEvents, installCrashReports } from './failures';
import { installLanguageReaction } from './languageReaction';
import { views } from './views';

/** Milliseconds after which the code for members is loaded even when the sign-in page hasn't opened yet. */
const patience = 3000;

export async function startUp(): Promise<void> {
  installLanguageReaction();
  prefetchForMember();
  if (!storage.canShowFiles) return sendElsewhere('otherBrowser', 'otherBrowserContent');
  if (await otherTab.isOpen()) return waitForOtherTab();
  installMembersCode(async () => {
    const arrived = await loadCode(() => import('../memberViews'));
    arrived.members.installApp();
    runInAction(() => views.set(arrived));
    return arrived.members;
  });
  installApiEvents();
  if (!__DEV__) installCrashReports();
  passStartGate();
  loadCodeForMembers();
}

/**
 * Loads the code for members. Someone who is signed in needs it at once. For others the sign-in page comes
 * first, and this waits until the app is idle.
 */
async function loadCodeForMembers(): Promise<void> {
  const { appStore, selfStore } = createStores();
  const isAsked = when(() => appStore.route?.current === 'SignIn');
  if (!(await selfStore.hasLogin())) {
    await withTimeout(patience, isAsked);
    await idle();
  }
  await retryWithBackoff(
    () => Promise.all([loadMembersCode(), preload(mainTabs[0])]),
    () => true,
  );
}

async function sendElsewhere(title: TextKey, text: TextKey): Promise<void> {
  await createStores().appStore.getLang();
  await textsReady();
  ui.show('openElsewhere', { title, text });
}

/**
 * Says that the app is open in another tab of the browser, and restarts when that tab is closed: only one tab
 * can hold the database.
 */
async function waitForOtherTab(): Promise<void> {
  await sendElsewhere('openElsewhere', 'openElsewhereContent');
  await otherTab.whenClosed();
  await codeUpdate.restart();
}
