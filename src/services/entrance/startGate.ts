import { LateAnswer } from '../../api/ApiFailure';
import { trackApi } from '../../api/trackApi';
import { userApi } from '../../api/userApi';
import { config, initCustomizedEndPoint } from '../../core/config';
import { ApiEvent, RuntimeEnv } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { kept } from '../../core/kept';
import { isLocal } from '../../core/media';
import { forMembers } from '../../core/members';
import { createStores } from '../../core/registry';
import { settings } from '../../core/settings';
import { sleep } from '../../core/sleep';
import { ui } from '../../core/ui';
import { textsReady, translate } from '../../i18n/translate';
import { device } from '../../platform/device';
import { http } from '../../platform/http';
import { isWebPage } from '../../platform/http/isWebPage';
import { noAnswer, tooLate, unreadable } from '../../platform/http/types';
import { launchImage } from '../../platform/launchImage';
import { link } from '../../platform/link';
import { untilDone } from '../../utils/untilDone';
import { within } from '../../utils/within';
import { dialogOf } from '../overlay/dialogOf';
import { offerCurrentEdition } from './oldEdition';

/** What the settings file says about one version of the app. */
export interface VersionEntry {
  env?: string;
  available?: boolean;
  params?: { minUpdateVersion?: string; url?: string };
}

const environments: Record<string, RuntimeEnv | undefined> = {
  production: RuntimeEnv.production,
  staging: RuntimeEnv.staging,
  dev: RuntimeEnv.dev,
};

/** At or above, by the first three numbers. A version that can't be read holds nobody back. */
export function isMatchVersion(running: string, required: string): boolean {
  const parts = (version: string) => version.split('.').slice(0, 3).map(Number);
  const [mine, theirs] = [parts(running.split('-')[0]), parts(required)];
  if (mine.length < 3 || theirs.length < 3 || [...mine, ...theirs].some(Number.isNaN)) return false;
  const difference = mine.map((part, i) => part - theirs[i]).find((part) => part !== 0);
  return difference === undefined || difference > 0;
}

function mayEnter({ available, params }: VersionEntry): boolean {
  return (
    available === true &&
    !(params?.minUpdateVersion && isMatchVersion(config.version, String(params.minUpdateVersion)))
  );
}

function getConfigByEnv() {
  const live = config.runTimeEnv === RuntimeEnv.production;
  const folder = `${settings.makerWeb}/quillfen_force_update`;
  return {
    urlAndroid: `${settings.makerWeb}/${live ? 'dl_live' : 'dl_test'}/android.apk`,
    urlConfig: `${folder}/${live ? 'settings' : 'test-setting'}.json`,
    newBundleUrlConfig: `${folder}/${live ? 'newBundle-settings' : 'newBundle-test-setting'}.json`,
  };
}

function defaultUpdateUrl(): string {
  const { platform, bundleId } = device.facts();
  if (platform !== 'ios') return getConfigByEnv().urlAndroid;
  return bundleId === settings.storeEditionBundleId ? settings.storeEditionPage : settings.appStorePage;
}

/** Nobody can have put another page in its place on the way. */
const trusted = /^(https|itms-apps|market):/i;

/** Where the settings file sends the member, unless it is no address that an update can have. */
function updateUrl({ params }: VersionEntry): string {
  const url = String(params?.url);
  return trusted.test(url) || (config.debug && isLocal(url)) ? url : defaultUpdateUrl();
}

/** What the login check fails with when nobody was signed in. */
const nobody = 'token is null';

/** A debug build starts in the environment that its developer chose last. */
async function getDefaultEnv(): Promise<RuntimeEnv> {
  const stored = config.debug ? await kept.runtimeEnv.get() : undefined;
  if (stored !== undefined) config.runTimeEnv = stored;
  return config.runTimeEnv;
}

async function getSetting(): Promise<VersionEntry | undefined> {
  const { platform, bundleId, bundleVersion } = device.facts();
  const { urlConfig, newBundleUrlConfig } = getConfigByEnv();
  const storeEdition = platform === 'ios' && bundleId === settings.storeEditionBundleId;
  const url = storeEdition ? newBundleUrlConfig : urlConfig;
  // The limit of a request ends with its headers; a file that stops halfway must not stop the start.
  const answer = await within(config.startGate.settingsLimit, http.request({ method: 'GET', url }));
  if (!answer) throw new Error(tooLate);
  if (isWebPage(answer.text)) throw new Error(unreadable);
  const ofPlatform = JSON.parse(answer.text)[platform];
  if (!ofPlatform) throw new Error(`the settings file knows no ${platform}`);
  const entry = ofPlatform[bundleVersion];
  if (entry && typeof entry !== 'object') throw new Error(`the settings file says nothing of ${platform}`);
  return entry;
}

/** Nothing came of the service itself: the line is to blame, or the network's own sign-in page. */
const isUnreached = (failure: unknown): boolean =>
  !createStores().appStore.isConnect ||
  (failure instanceof Error && [noAnswer, tooLate, unreadable].includes(failure.message));

/** Settles as soon as the service can be reached. */
async function reached(isAwaited: () => boolean): Promise<void> {
  const { lookAgain } = config.startGate;
  await sleep(lookAgain);
  await untilDone(getSetting, isAwaited, lookAgain);
}

/** Without an answer it is asked for again. */
const askAreaCode = () => userApi.getAreaCode().catch(() => undefined);

/** The gate of every start: nobody gets in with a version that may not run, or with a half-loaded state. */
export const startGate = {
  async open(): Promise<void> {
    const { appStore } = createStores();
    try {
      await appStore.getSystemLang();
      await appStore.getLang();
      setTimeout(() => launchImage.hide(), config.startGate.launchImageTime);
      await initCustomizedEndPoint();
      await offerCurrentEdition();
      trackApi.trackOpenApp().catch(() => {});
      await this.keepInstallChannel();
    } catch (failure) {
      return this.retry(failure, () => this.open());
    }
    await this.check();
  },

  async keepInstallChannel(): Promise<void> {
    if (await kept.installChannel.get()) return;
    const channel = await device.installChannel();
    if (channel) await kept.installChannel.note(channel);
  },

  async check(): Promise<void> {
    const { appStore, selfStore } = createStores();
    const areaCode = askAreaCode(); // needed next, and the same in every environment
    let entry: VersionEntry | undefined;
    try {
      const fallback = await getDefaultEnv();
      selfStore.askAhead(fallback).catch(() => {}); // then it is asked in its turn
      entry = await getSetting();
      appStore.setRuntimeEnv(environments[entry?.env ?? ''] ?? fallback);
    } catch (failure) {
      return this.retry(failure, () => this.check());
    }
    await textsReady();
    if (!entry || mayEnter(entry)) return this.enter(1, areaCode);
    launchImage.hide();
    await this.forceUpdate(updateUrl(entry));
  },

  async enter(attempt: number, areaCode = askAreaCode()): Promise<void> {
    const { appStore, selfStore } = createStores();
    try {
      const areaCodes = this.loadAreaCodes(areaCode);
      await selfStore.checkLogin().catch(async (failure) => {
        if (failure === nobody) await areaCodes; // the sign-in page shows the right one from the start
        throw failure;
      });
      await forMembers().PageChooseUtils.choosePageByGenderStatus();
    } catch (failure) {
      const hasEnded = failure instanceof LateAnswer || eventConfig.apiEvent?.type === ApiEvent.TokenExpired;
      if (!hasEnded && failure !== nobody) return this.retry(failure, () => this.enter(attempt + 1), attempt);
      launchImage.hide();
      appStore.setLastJpushMsg(null);
      ui.open('Auth');
    }
  },

  /** The built-in code serves until the answer comes, and stays if somebody has chosen one meanwhile. */
  async loadAreaCodes(asked: ReturnType<typeof askAreaCode>): Promise<void> {
    const { authStore } = createStores();
    const { codeArea } = authStore;
    const isOpen = () => authStore.codeArea === codeArea;
    const load = async () => {
      const { area_code } = (await asked) ?? (await userApi.getAreaCode());
      if (isOpen()) authStore.chooseCodeArea(String(area_code));
    };
    await within(config.startGate.sideLimit, untilDone(load, isOpen));
  },

  /** Without a connection, the app goes on by itself as soon as there is one. */
  async retry(failure: unknown, again: () => Promise<void>, attempt = 1): Promise<void> {
    launchImage.hide();
    createStores().appStore.setLastJpushMsg(null);
    await textsReady();
    const first = attempt === 1;
    let isAsked = true;
    await ui.ask({
      type: 1,
      modal: true,
      ...(isUnreached(failure)
        ? {
            title: translate('notConnectedTitle'),
            content: translate('notConnectedContent'),
            btnString: translate('tryAgain'),
            until: reached(() => isAsked),
          }
        : {
            title: translate('enterAppErrorTitle'),
            content: translate(first ? 'enterAppErrorContent' : 'enterAppErrorContent2'),
            btnString: translate(first ? 'tryAgain' : 'enterAppErrorBtn'),
          }),
    });
    isAsked = false;
    setTimeout(again, 100);
  },

  /** Never returns into the app: the member updates, and may save the chats first. */
  async forceUpdate(url: string): Promise<void> {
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
      if (type === 'confirm') await link.open(url).catch(() => {});
      if (type === 'cancel' && (await forMembers().backUpChats())) break;
    }
    for (;;) {
      await ui.ask({ ...dialogOf('backDone', 'clickUpdateNUploaded', 'updateNow'), modal: true });
      await link.open(url).catch(() => {});
    }
  },
};
