import { send } from '../../api/sending';
import { buildSettings } from '../../core/buildSettings';
import { config } from '../../core/config';
import { RuntimeEnv } from '../../core/enums';
import { isLocal } from '../../core/media';
import { withTimeout } from '../../core/withTimeout';
import { device } from '../../platform/device';
import { isWebPage } from '../../platform/http/isWebPage';
import { type HttpRequest, tooLate, unreadable } from '../../platform/http/types';

/** What the settings file says about one version of the app. */
interface VersionEntry {
  env?: string;
  available?: boolean;
  /** From `minUpdateVersion` on, this version must be replaced by the one at `url`. */
  params?: { minUpdateVersion?: string; url?: string };
}

const environments: Record<string, RuntimeEnv | undefined> = {
  production: RuntimeEnv.production,
  staging: RuntimeEnv.staging,
  dev: RuntimeEnv.dev,
};

/**
 * Whether the version `running` is at or above `required`, by the first three numbers. False if a version
 * can't be read: nobody has to update for that.
 */
export function isMatchVersion(running: string, required: string): boolean {
  const parts = (version: string) => version.split('.').slice(0, 3).map(Number);
  const [mine, theirs] = [parts(running.split('-')[0]), parts(required)];
  if (mine.length < 3 || theirs.length < 3 || [...mine, ...theirs].some(Number.isNaN)) return false;
  const difference = mine.map((part, i) => part - theirs[i]).find((part) => part !== 0);
  return difference === undefined || difference > 0;
}

const mayRun = ({ available, params }: VersionEntry): boolean =>
  available === true &&
  !(params?.minUpdateVersion && isMatchVersion(config.version, String(params.minUpdateVersion)));

function getConfigByEnv() {
  const live = config.runTimeEnv === RuntimeEnv.production;
  const folder = `${buildSettings.makerWeb}/quillfen_force_update`;
  return {
    urlAndroid: `${buildSettings.makerWeb}/${live ? 'dl_live' : 'dl_test'}/android.apk`,
    urlConfig: `${folder}/${live ? 'settings' : 'test-setting'}.json`,
    newBundleUrlConfig: `${folder}/${live ? 'newBundle-settings' : 'newBundle-test-setting'}.json`,
  };
}

const isStoreEdition = (): boolean => {
  const { platform, bundleId } = device.facts();
  return platform === 'ios' && bundleId === buildSettings.storeEditionBundleId;
};

function defaultUpdateUrl(): string {
  if (device.facts().platform !== 'ios') return getConfigByEnv().urlAndroid;
  return isStoreEdition() ? buildSettings.storeEditionPage : buildSettings.appStorePage;
}

/** Addresses whose content can't be replaced by an attacker in the network. */
const trusted = /^(https|itms-apps|market):/i;

/** The address of the update: the one in the settings file if it is trusted, otherwise the default. */
function updateUrl({ params }: VersionEntry): string {
  const url = String(params?.url);
  return trusted.test(url) || (config.debug && isLocal(url)) ? url : defaultUpdateUrl();
}

export function settingsFile(): HttpRequest {
  const { urlConfig, newBundleUrlConfig } = getConfigByEnv();
  const url = isStoreEdition() ? newBundleUrlConfig : urlConfig;
  return { method: 'GET', url, limit: config.startGate.settingsLimit };
}

/** Reads what the settings file says about the running version; `undefined` if it says nothing. */
async function readEntry(): Promise<VersionEntry | undefined> {
  const { platform, bundleVersion } = device.facts();
  // The request's own time limit ends with the headers. A file that stops halfway must not block the start.
  const response = await withTimeout(config.startGate.settingsLimit, send(settingsFile()).response);
  if (!response) throw new Error(tooLate);
  if (isWebPage(response.text)) throw new Error(unreadable);
  const ofPlatform = JSON.parse(response.text)[platform];
  if (!ofPlatform) throw new Error(`the settings file knows no ${platform}`);
  const entry = ofPlatform[bundleVersion];
  if (entry && typeof entry !== 'object') throw new Error(`the settings file says nothing of ${platform}`);
  return entry;
}

interface Verdict {
  /** The environment that this version belongs to, if the settings file names one. */
  env?: RuntimeEnv;
  /** The URL of the update, if this version must not run any more. */
  updateAt?: string;
}

/** What the settings file on the app's website says about the running version. */
export async function askWhetherToRun(): Promise<Verdict> {
  const entry = await readEntry();
  if (!entry) return {};
  return { env: environments[entry.env ?? ''], updateAt: mayRun(entry) ? undefined : updateUrl(entry) };
}
