/** What the whole app reads and never computes, and the addresses of each server environment. */

import { windowSize } from '../platform/window';
import type { AssetKey } from './asset';
import { buildSettings } from './buildSettings';
import { RuntimeEnv } from './enums';
import { persisted } from './persisted';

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

/** Names carry the size on the screen, values the pixels to ask for. */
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
  /** Milliseconds, and how often a GET that got no answer is sent again. */
  api: { overtime: 8000, retry: 2 },
  /** Milliseconds after which a box over the page says that the app is still at work. */
  lateLoading: 2000,
  /** Milliseconds for an emit to be acknowledged, and for a connection to stand. */
  socket: { overtime: 30_000, connectLimit: 10_000 },
  /**
   * Milliseconds: for the settings file, and how long the launch image stays. `sideLimit` is how long a start waits for
   * what the first page can do without; that is asked for again after growing pauses. `lookAgain` is how often a
   * service that can't be reached is looked for.
   */
  startGate: {
    settingsLimit: 10_000,
    sideLimit: 2000,
    launchImageTime: 1000,
    firstPause: 2000,
    longestPause: 60_000,
    lookAgain: 3000,
  },
  /**
   * Milliseconds: how long a connection must stand before files go out, and how long they rest after a failure. A file
   * that has failed `tries` times over one connection is tried once every `hopeless`.
   */
  fileTask: { startDelay: 1000, rest: 10_000, longestRest: 60_000, tries: 10, hopeless: 3_600_000 },
  /**
   * Milliseconds, for a payment without an answer: the pauses between looks at the service's records, how long after
   * its sending a slow request may still arrive, how long news may take after a start, and how long a payment that
   * wasn't found is remembered.
   */
  payment: { firstPause: 1000, longestPause: 8000, patience: 40_000, news: 8000, remembered: 86_400_000 },
  /** Milliseconds for which prices and settings of the service count as today's after they were loaded. */
  settingsStay: 10_000,
  imgSize,
  vibration: { interval: 1500, duration: 500 },
  /** After this long an unanswered call is given up, and no longer offered. */
  videoCallOvertime: 30_000,
  videoCallVibrateIOS: Array<number>(10).fill(ring),
  /** Alternating durations of vibrations and pauses, in milliseconds. */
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

// ── Addresses ─────────────────────────────────────────────────────────────────────────────────────────────────

export interface CustomEndPoint {
  php: string;
  socket: string;
  web: string;
}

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

/** Chat media and backups never travel in the clear, but to a service on this machine or while developing. */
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

/** Resolves with false, and changes nothing, when an address has no host. */
export async function setCustomizedEndPoint(php: string, socket: string, web: string): Promise<boolean> {
  if (![php, socket, web].every(hasHost)) return false;
  custom = { php, socket, web };
  await persisted.endPoints.set(custom);
  return true;
}

export const canSwitchCustomEnv = (): boolean => [custom.php, custom.socket, custom.web].every(hasHost);
