import { when } from 'mobx';
import { installErrorLog } from '../../core/errorLog';
import { mainTabs } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { codeUpdate } from '../../platform/codeUpdate';
import { databases } from '../../platform/database';
import { preload } from '../../screens/routes';
import { startGate } from '../../services/entrance/startGate';
import { errorLogSerivce } from '../../services/errorLog/errorLogSerivce';
import { installBackButton } from './backButton';
import { installApp, installCrashReports } from './installApp';
import { installLanguageReaction } from './languageReaction';
import { isFirstPage } from './routeWatch';

let started = false;

/** Once for each run, however often the root is drawn. */
export async function startUp(): Promise<void> {
  if (started) return;
  started = true;
  installErrorLog((line) => errorLogSerivce.saveErrorLog(line));
  installLanguageReaction();
  if (await databases.areElsewhere()) return waitForTheOther();
  DbManager.getConn().catch(() => {}); // opens while the service is asked; whoever needs it waits, or hears why not
  when(
    () => Boolean(createStores().selfStore.token),
    () => preload(mainTabs[0]), // so does the first page of members
  );

  // Only now: the navigator adds a listener of its own right after this start, and the newest is asked first.
  installBackButton(isFirstPage);
  if (!__DEV__) installCrashReports();
  installApp();
  startGate.open();
}

/** Only browsers have tabs, and only one of them can hold the database. */
async function waitForTheOther(): Promise<void> {
  const { appStore } = createStores();
  await appStore.getLang();
  await when(() => appStore.translation !== undefined);
  ui.show('openElsewhere', {});
  await databases.whenFree();
  await codeUpdate.restart();
}
