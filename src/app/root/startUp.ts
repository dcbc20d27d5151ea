import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import { config } from '../../core/config';
import { installErrorLog } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { loadDictionary } from '../../i18n/dictionary';
import { appState } from '../../platform/appState';
import { audioSession } from '../../platform/audioSession';
import { codeUpdate } from '../../platform/codeUpdate';
import { databases } from '../../platform/database';
import { DatabaseInUse } from '../../platform/database/types';
import { keyboard } from '../../platform/keyboard';
import { push } from '../../platform/push';
import { wechat } from '../../platform/wechat';
import { startGate } from '../../services/entrance/startGate';
import { CatchErrorUtil } from '../../services/errorLog/CatchErrorUtil';
import { errorLogSerivce } from '../../services/errorLog/errorLogSerivce';
import { autoJumpPage } from '../../services/push/autoJumpPage';
import { hyphenateService } from '../../services/support/hyphenateService';
import { onAppState, onPush } from './appState';
import { installArrivals } from './arrivals';
import { installBackButton } from './backButton';
import { installCodeUpdates } from './codeUpdates';
import { installLanguageReaction } from './languageReaction';
import { isFirstPage } from './routeWatch';
import { installSessionReactions } from './sessionReactions';

declare module '../../core/ui' {
  interface Views {
    openElsewhere: object;
  }
}
registerView(
  'openElsewhere',
  lazy(() => import('./OpenElsewhere')),
  { kind: 'pop', modal: true, backdrop: 1 },
);

let started = false;

/** Once for each run, however often the root is drawn. Nothing of it is ever taken away. */
export async function startUp(): Promise<void> {
  if (started) return;
  started = true;
  const { appStore, bubbleStore } = createStores();

  installErrorLog((line) => errorLogSerivce.saveErrorLog(line));
  if (!__DEV__) CatchErrorUtil.catchErrorLog();
  installLanguageReaction();
  installBackButton(isFirstPage);
  if (await isOpenElsewhere()) return waitForTheOther();

  installSessionReactions();
  installArrivals();
  installCodeUpdates();
  audioSession.begin().catch(() => {});
  appState.watch(onAppState);
  keyboard.watch(appStore.setIsKeyboardShow);
  push.start({ opened: (notification) => appStore.setLastJpushMsg(notification), received: onPush });
  autoJumpPage();
  appStore.getRegistrationID().catch(() => {});
  bubbleStore.loadDeviceHyphenateBubble().catch(() => {});
  hyphenateService.setup(appStore.mobileInfo.id);
  wechat.register(config.shareWechatAppId).catch(() => {});
  errorLogSerivce.deleteOld().catch(() => {});
  if (!__DEV__) CatchErrorUtil.sendStoredCrash().catch(() => {});
  startGate.open();
}

/** Only browsers have tabs, and only one of them can hold the database. */
const isOpenElsewhere = () =>
  DbManager.getConn().then(
    () => false,
    (failure) => failure instanceof DatabaseInUse,
  );

async function waitForTheOther(): Promise<void> {
  const { appStore } = createStores();
  await appStore.getLang();
  appStore.setTranslatrion(await loadDictionary(appStore.lang!));
  ui.show('openElsewhere', {});
  await databases.whenFree();
  await codeUpdate.restart();
}
