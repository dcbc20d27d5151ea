import { when } from 'mobx';
import { config } from '../../core/config';
import { installDiskCleanup } from '../../core/diskSpace';
import { installErrorLog } from '../../core/errorLog';
import { deleteCachedResponses } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { socketEventDao } from '../../db/socketEventDao';
import { translate } from '../../i18n/translate';
import { appState } from '../../platform/appState';
import { audioSession } from '../../platform/audioSession';
import { keyboard } from '../../platform/keyboard';
import { push } from '../../platform/push';
import { wechat } from '../../platform/wechat';
import { tellLostChats } from '../../services/entrance/tellLostChats';
import { errorLogSerivce } from '../../services/errorLog/errorLogSerivce';
import { fileCache } from '../../services/file/fileCache';
import { fileCacheService } from '../../services/file/fileCacheService';
import { autoJumpPage } from '../../services/push/autoJumpPage';
import { hyphenateService } from '../../services/support/hyphenateService';
import { onAppState, onPush } from './appState';
import { installArrivals } from './arrivals';
import { installCodeUpdates } from './codeUpdates';
import { installNewSurroundings } from './newSurroundings';
import { installPayments } from './payments';
import { installSessionReactions } from './sessionReactions';

/** Connects stores, services and the device. Runs once; its listeners are never removed. */
export function installApp(): void {
  const { appStore, selfStore, bubbleStore } = createStores();
  installErrorLog((line) => errorLogSerivce.saveErrorLog(line));
  const clearPictures = async () => (await fileCache.clearAllCache()).cleared;
  installDiskCleanup({
    steps: [deleteCachedResponses, clearPictures],
    tellFull: () => ui.toast(translate('storageFull')),
  });
  installSessionReactions();
  installArrivals();
  installPayments();
  installCodeUpdates();
  installNewSurroundings();
  audioSession.begin().catch(() => {});
  appState.watch(onAppState);
  keyboard.watch(appStore.setIsKeyboardShow);
  // The push service may only learn of this phone after the sign-in, with which the member accepts the terms.
  when(
    () => Boolean(selfStore.token),
    () => {
      push.start({ opened: (notification) => appStore.setLastJpushMsg(notification), received: onPush });
      appStore.getRegistrationID().catch(() => {}); // requested again when the app comes back to the front
    },
  );
  autoJumpPage();
  bubbleStore.loadDeviceHyphenateBubble().catch(() => {});
  hyphenateService.setup(appStore.mobileInfo.id);
  wechat.register(config.shareWechatAppId).catch(() => {});
  tellLostChats().catch(() => {}); // repeated at the next start
  when(
    () => appStore.beenToAppRoute, // waits for the first page: tidying up would slow down the start
    () => {
      if (selfStore.idfa === undefined) selfStore.getIDFA(); // signing in may have loaded the id already
      errorLogSerivce.deleteOld().catch(() => {});
      fileCacheService.tidyUp().catch(() => {});
      socketEventDao.forgetOld().catch(() => {});
    },
  );
}
