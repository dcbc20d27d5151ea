import { LoginChanged } from '../../api/ApiFailure';
import { trackApi } from '../../api/trackApi';
import { userApi } from '../../api/userApi';
import { config, initCustomizedEndPoint } from '../../core/config';
import { ApiEvent, type RuntimeEnv } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { membersCode } from '../../core/membersCode';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { ui } from '../../core/ui';
import { withTimeout } from '../../core/withTimeout';
import { textsReady, translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';
import { noResponse, tooLate, unreadable } from '../../platform/http/types';
import { launchImage } from '../../platform/launchImage';
import { retryWithBackoff } from '../../utils/retryWithBackoff';
import { dialogOf } from '../overlay/dialogOf';
import { offerCurrentEdition } from './oldEdition';
import { askWhetherToRun } from './versions';

/** The gate of every start: nobody gets in with a version that may not run, or with a half-loaded state. */
export async function passStartGate(): Promise<void> {
  const { appStore } = createStores();
  try {
    await appStore.getLang();
    setTimeout(() => launchImage.hide(), config.startGate.launchImageTime);
    await initCustomizedEndPoint();
    await offerCurrentEdition();
    trackApi.trackOpenApp().catch(() => {});
  } catch (failure) {
    return retry(failure, passStartGate);
  }
  await checkVersion();
}

// ── The version ─────────────────────────────────────────────────────────────────────────────────────────────

/** A debug build starts in the environment that its developer chose last. */
async function getDefaultEnv(): Promise<RuntimeEnv> {
  const stored = config.debug ? await persisted.runtimeEnv.get() : undefined;
  if (stored !== undefined) config.runTimeEnv = stored;
  return config.runTimeEnv;
}

async function checkVersion(): Promise<void> {
  const { appStore } = createStores();
  let updateAt: string | undefined;
  try {
    const fallback = await getDefaultEnv();
    const verdict = await askWhetherToRun();
    appStore.setRuntimeEnv(verdict.env ?? fallback);
    updateAt = verdict.updateAt;
  } catch (failure) {
    return retry(failure, checkVersion);
  }
  await textsReady();
  if (!updateAt) return enter(1);
  launchImage.hide();
  await forceUpdate(updateAt);
}

/** Asks the member to update the app, and offers to save the chats first. She can't use the old version. */
async function forceUpdate(url: string): Promise<void> {
  const signedIn = await createStores()
    .selfStore.checkLogin()
    .then(
      () => true,
      () => false,
    );
  for (;;) {
    const { type } = await ui.ask({
      type: signedIn ? 2 : 1,
      modal: true,
      title: translate('detectedNewVersion'),
      content: translate(signedIn ? 'clickUpdateNUpload' : 'clickUpdate'),
      btnString: translate('updateNow'),
      cancelString: signedIn ? translate('backChat') : undefined,
    });
    if (type === 'confirm') await codeUpdate.getNewerApp(url).catch(() => {});
    if (type === 'cancel' && (await membersCode().backUpChats())) break;
  }
  for (;;) {
    await ui.ask({ ...dialogOf('backDone', 'clickUpdateNUploaded', 'updateNow'), modal: true });
    await codeUpdate.getNewerApp(url).catch(() => {});
  }
}

// ── The member ──────────────────────────────────────────────────────────────────────────────────────────────

/** What the login check rejects with when nobody was signed in. */
const nobody = 'token is null';

async function enter(attempt: number): Promise<void> {
  const { appStore, selfStore } = createStores();
  try {
    const areaCodes = loadAreaCodes();
    await selfStore.checkLogin().catch(async (failure) => {
      if (failure === nobody) await areaCodes; // so that the sign-in page shows the right area code at once
      throw failure;
    });
    await membersCode().PageChooseUtils.choosePageByGenderStatus();
  } catch (failure) {
    const hasEnded = failure instanceof LoginChanged || eventConfig.apiEvent?.type === ApiEvent.TokenExpired;
    if (!hasEnded && failure !== nobody) return retry(failure, () => enter(attempt + 1), attempt);
    launchImage.hide();
    appStore.setLastJpushMsg(null);
    ui.open('Auth');
  }
}

/**
 * Loads the area code for the sign-in page. The built-in one is shown until then. A code that somebody has
 * chosen meanwhile stays.
 */
async function loadAreaCodes(): Promise<void> {
  const { authStore } = createStores();
  const { codeArea } = authStore;
  const isOpen = () => authStore.codeArea === codeArea;
  const load = async () => {
    const { area_code } = await userApi.getAreaCode();
    if (isOpen()) authStore.chooseCodeArea(String(area_code));
  };
  await withTimeout(config.startGate.sideLimit, retryWithBackoff(load, isOpen));
}

// ── When something fails ────────────────────────────────────────────────────────────────────────────────────

/** Whether the service wasn't reached: the connection failed, or the network showed its own sign-in page. */
const isUnreached = (failure: unknown): boolean =>
  !createStores().appStore.isConnect ||
  (failure instanceof Error && [noResponse, tooLate, unreadable].includes(failure.message));

/** Resolves as soon as the service can be reached. */
async function reached(isAwaited: () => boolean): Promise<void> {
  const { lookAgain } = config.startGate;
  await sleep(lookAgain);
  await retryWithBackoff(askWhetherToRun, isAwaited, lookAgain);
}

const failed = (attempt: number) =>
  attempt === 1
    ? dialogOf('enterAppErrorTitle', 'enterAppErrorContent', 'tryAgain')
    : dialogOf('enterAppErrorTitle', 'enterAppErrorContent2', 'enterAppErrorBtn');

/**
 * Shows the failure, and calls `again` when the member wants to. If the connection was missing, `again` runs
 * by itself as soon as there is a connection.
 */
async function retry(failure: unknown, again: () => Promise<void>, attempt = 1): Promise<void> {
  launchImage.hide();
  createStores().appStore.setLastJpushMsg(null);
  await textsReady();
  let isAsked = true;
  const dialog = isUnreached(failure)
    ? {
        ...dialogOf('notConnectedTitle', 'notConnectedContent', 'tryAgain'),
        until: reached(() => isAsked),
      }
    : failed(attempt);
  await ui.ask({ ...dialog, modal: true });
  isAsked = false;
  setTimeout(again, 100);
}
