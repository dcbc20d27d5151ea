import { reaction } from 'mobx';
import { overlay } from '../../components/overlay/layer';
import { debugRecorder } from '../../core/debugRecorder';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';

let isDownloading = false;

/** Begins the restart into a downloaded update. Returns false when there is none. */
function restartIntoUpdate(): boolean {
  if (!createStores().appStore.localPackage) return false;
  if (!eventConfig.showLiveUpdateProgress?.type) eventConfig.emitShowLiveUpdateProgress(true);
  return true;
}

/**
 * Called when the member comes back to the app. She may have been away only to choose a photo or to pay, and
 * a call may go on: the restart into an update waits until nothing lies above the tabs.
 */
export function resumeIntoUpdate(): boolean {
  const { appStore, videoCallStore } = createStores();
  const isOnTab = appStore.route?.current === appStore.mainTabRoute && !overlay.front;
  const isIdle = isOnTab && !videoCallStore.isModalVisible;
  return isIdle && restartIntoUpdate();
}

async function offerRestart(): Promise<void> {
  const { type } = await ui.ask({
    type: 4,
    content: translate('hotUpdateContent'),
    btnString: translate('hotUpdateNow'),
    cancelString: translate('hotUpdateLater'),
  });
  if (type === 'confirm') restartIntoUpdate();
}

/**
 * Checks for newer code, downloads it and offers a restart. Only one download runs at a time; after a
 * failure, the next check tries again.
 */
export async function checkUpdate(): Promise<void> {
  const { appStore, selfStore, homeTabStore } = createStores();
  const note = (text: string, replace = false) => debugRecorder.insertUpdateData(text, replace);
  note('开始检查热更新（此处可能会执行多次）');
  try {
    const update = await codeUpdate.check(selfStore.idfa ?? '');
    if (!update) return note('无需热更新');
    const details = JSON.stringify(update, null, 4);
    if ('newerApp' in update) return note(`热更新完毕，不符合更新条件：${details}`);
    note(`热更新完毕，符合更新条件，开始热更新：${details}`);
    if (isDownloading || appStore.localPackage) return;

    isDownloading = true;
    note('开始下载补丁包');
    try {
      await codeUpdate.install(update, (current, total) => {
        note(`开始下载补丁包:${((current / total) * 100).toFixed(2)}%`, true);
        homeTabStore.setHotTip({ current, total });
      });
    } finally {
      isDownloading = false;
    }
    appStore.setLocalPackage(update);
    await offerRestart();
  } catch (failure) {
    note(`热更新错误:${failure}`);
  }
}

export function installCodeUpdates(): void {
  codeUpdate.reportGoodStart().catch(() => {});
  reaction(() => eventConfig.liveUpdate, checkUpdate);
  reaction(
    () => createStores().appStore.isConnect,
    (connected) => {
      if (connected) checkUpdate();
    },
  );
}
