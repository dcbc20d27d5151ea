/** Constants of the whole app, and the addresses of each server environment. */

import { windowSize } from '../platform/window';
import type { AssetKey } from './asset';
import { buildSettings } from './buildSettings';
import { RuntimeEnv } from './enums';
import { type CustomEndPoint, persisted } from './persisted';

const environments: Record<string, RuntimeEnv> = {
  dev: RuntimeEnv.dev,
  staging: RuntimeEnv.staging,
  production: RuntimeEnv.production,
};

/** Whether the tabs show their Christmas icons. The icons are keys of the picture registry. */
const christmas = false;
type TabIcon = Record<'active' | 'inactive', AssetKey>;

const tabIcon: Record<'home' | 'chat' | 'club' | 'discover' | 'profile', TabIcon> = christmas
  ? {
      home: { active: 'xmas2019Home', inactive: 'xmas2019Home' },
      chat: { active: 'xmas2019Chat', inactive: 'xmas2019Chat' },
      club: { active: 'xmasClubActive', inactive: 'xmasClubActive' },
      discover: { active: 'xmas2019Discover', inactive: 'xmas2019Discover' },
      profile: { active: 'xmas2019Profile', inactive: 'xmas2019Profile' },
    }
  : {
      home: { active: 'home_active', inactive: 'home_inactive' },
      chat: { active: 'chat_active', inactive: 'chat_inactive' },
      club: { active: 'club_active', inactive: 'club_active' },
      discover: { active: 'discover_active', inactive: 'discover_inactive' },
      profile: { active: 'profile_active', inactive: 'profile_inactive' },
    };

/**
 * Begins the part of a picture's URL that asks the storage's image service for another size. The URL has a
 * query already.
 */
export const sizeMark = '&iopcmd=thumbnail';
const sized = (type: 4 | 6 | 7 | 8, width: number, height?: number) =>
  `${sizeMark}&type=${type}&width=${width}${height ? `&height=${height}` : ''}`;
const asJpeg = '|iopcmd=convert&dst=jpg&Q=70';

/** Suffixes for the URLs of pictures. Names hold the size on the screen, values the pixels to load. */
const imgSize = {
  thumbnail: sized(6, 207, 240),
  worldWallThumbSize_70_70: sized(8, 102, 102),
  worldWallThumbSize_102_102: sized(8, 102, 102),
  worldWallThumbSize_133_n: sized(4, 133),
  userAvatarSize_100_100: sized(8, 138, 138),
  userAvatarSize_138_138: sized(8, 138, 138),
  giftThumbSize_130_130: sized(8, 138, 138),
  userAvatarSize_414_414: sized(8, 414, 414),
  worldWallThumbScaleSize_102_102: sized(7, 102, 102),
  userAlbumThumbScaleSize_138_138: sized(7, 138, 138),
  homeItemImgScaleSize_414_414: sized(7, 828, 828) + asJpeg,
  rankListImgScaleSize_414_414: sized(8, 828, 828) + asJpeg,
  rankListImgScaleSize_207_207: sized(8, 414, 414) + asJpeg,
  worldWallImgScaleSize: sized(4, 520) + asJpeg,
  lifestyleImgScaleSize: sized(4, 828) + asJpeg,
  lifestyleContentImgScaleSize: sized(4, 1242) + asJpeg,
  originalImgSuffix: sized(4, Math.floor(windowSize().width) * 3) + asJpeg,
};

const ring = 1500;
const pause = 800;

export const config = {
  version: '2.9.2',
  runTimeEnv: environments[buildSettings.environment] ?? RuntimeEnv.production,
  debug: buildSettings.debug,
  shareWechatAppId: buildSettings.wechatAppId,
  /** The grid of collected stickers starts with a tile that adds one. */
  canAddEmoj: true,
  tabIcon,
  /** The icons of the tabs move when a tab is chosen and left; they have pictures of their own. */
  animatedTabs: false,
  /** Milliseconds until a request fails, and how often a GET without a response is repeated. */
  api: { overtime: 8000, retry: 2 },
  /** Milliseconds that a member needs to see a change and to stop her finger. */
  timeToReact: 300,
  /** Milliseconds until work that usually takes a moment shows the loading box. */
  lateLoading: 2000,
  /** Milliseconds until changed badges and chat lists are rendered: a burst of changes is rendered once. */
  renderDelay: 500,
  /** Time limits in milliseconds: for the acknowledgement of an event, and for opening a connection. */
  socket: { overtime: 30_000, connectLimit: 10_000 },
  /** Times for the start of the app, in milliseconds. */
  startGate: {
    /** The limit for loading the settings file. */
    settingsLimit: 10_000,
    /** How long a start waits for data that the first page can do without. */
    sideLimit: 2000,
    launchImageTime: 1000,
    /** Failed requests are repeated after pauses that grow from `firstPause` to `longestPause`. */
    firstPause: 2000,
    longestPause: 60_000,
    /** The pause before the app tries again to reach the service. */
    lookAgain: 3000,
  },
  /** Times of the upload queue, in milliseconds. */
  fileTask: {
    /** How long the phone must be connected before uploads begin. */
    startDelay: 1000,
    /** The pause after a failed upload. It grows up to `longestRest`. */
    rest: 10_000,
    longestRest: 60_000,
    /** A file whose upload has failed this often over one connection is next tried after `hopeless`. */
    tries: 10,
    hopeless: 3_600_000,
  },
  /** Times for a payment to which no response came, in milliseconds. */
  payment: {
    /** The pause before the payment is looked up again in the service's records. Grows to `longestPause`. */
    firstPause: 1000,
    longestPause: 8000,
    /** How long the payment's request may take to reach the service. The search ends after that. */
    patience: 40_000,
    /** How long the service's event about the payment may take. */
    news: 8000,
    /** How long a payment that wasn't found is remembered. */
    remembered: 86_400_000,
  },
  /** Milliseconds for which loaded prices and settings of the service count as current. */
  settingsStay: 10_000,
  imgSize,
  vibration: { interval: 1500, duration: 500 },
  /** Milliseconds after which an unanswered call ends. An older invitation to a call counts as missed. */
  videoCallOvertime: 30_000,
  videoCallVibrateIOS: Array<number>(10).fill(ring),
  /** How an Android phone vibrates for a call: alternating vibrations and pauses, in milliseconds. */
  videoCallVibrateAndroid: Array.from({ length: 19 }, (_, index) => (index % 2 ? pause : ring)),
};

/** From this VIP value on, a member's words in the world channel stand in the VIP bubble. */
export const chatConfig = { vip: 200 };

export interface ChangeLog {
  title: string;
  title_en: string;
  info: string;
  info_en: string;
  img: string;
  img_en: string;
}

/** The pages shown once after an update. */
export const changeLogs: ChangeLog[] = [];

// ── Addresses of the service ──────────────────────────────────────────────────────────────────────────────────

/** The key that stays when the key-value store is cleared for a switch of the environment. */
export const customizedEndPointKey = persisted.endPoints.key;
let custom: CustomEndPoint = { php: 'http://', socket: 'http://', web: buildSettings.testWeb };

/** The addresses of the API, of the socket and of the shared web pages. */
export function getEnvEndPoints(env: RuntimeEnv): [api: string, socket: string, web: string] {
  switch (env) {
    case RuntimeEnv.dev:
      return [buildSettings.devApi, buildSettings.devSocket, buildSettings.testWeb];
    case RuntimeEnv.staging:
      return [buildSettings.stagingApi, buildSettings.stagingSocket, buildSettings.testWeb];
    case RuntimeEnv.stagingBk:
      return [buildSettings.stagingBackupApi, buildSettings.stagingSocket, buildSettings.testWeb];
    case RuntimeEnv.custom:
      return [custom.php, custom.socket, custom.web];
    default:
      return [buildSettings.api, buildSettings.socket, buildSettings.web];
  }
}

/** The address for uploads: always HTTPS, except during development or for a service on this machine. */
export function getUcloudEndpoint(): string {
  const local = /^http:\/\/(localhost|127\.0\.0\.1|\[::1\])(:|\/|$)/.test(buildSettings.storage);
  const isDeveloping = config.debug || process.env.NODE_ENV === 'development';
  return local || isDeveloping ? buildSettings.storage : buildSettings.storage.replace(/^http:/, 'https:');
}

const names: Record<number, string> = {
  [RuntimeEnv.dev]: '内测',
  [RuntimeEnv.staging]: '外测',
  [RuntimeEnv.stagingBk]: '外测备用',
  [RuntimeEnv.production]: '线上',
  [RuntimeEnv.custom]: '自定义',
};

export const getEnvDesp = (env: RuntimeEnv): string | undefined => names[env];

/**
 * The environments to which a tester can switch. The custom one is always among them, so that changed
 * addresses can be applied.
 */
export const getOtherEnv = (env: RuntimeEnv): RuntimeEnv[] =>
  [RuntimeEnv.dev, RuntimeEnv.staging, RuntimeEnv.stagingBk, RuntimeEnv.production, RuntimeEnv.custom].filter(
    (other) => other !== env || other === RuntimeEnv.custom,
  );

export async function initCustomizedEndPoint(): Promise<void> {
  custom = { ...custom, ...(await persisted.endPoints.get()) };
}

export const getCustomizedEndPoint = (): CustomEndPoint => ({ ...custom });

const hasHost = (address: string | null) => /https?:\/\/[^/\s]+/.test(address ?? '');

/** Stores a tester's own addresses. Resolves with false, and stores none, when one of them has no host. */
export async function setCustomizedEndPoint(php: string, socket: string, web: string): Promise<boolean> {
  if (![php, socket, web].every(hasHost)) return false;
  custom = { php, socket, web };
  await persisted.endPoints.set(custom);
  return true;
}

export const canSwitchCustomEnv = (): boolean => [custom.php, custom.socket, custom.web].every(hasHost);
