import Constants from 'expo-constants';
import type { Device } from './types';

const storageKey = 'keychain:device-id';
let ownId: string | undefined;

/** The id of this installation. Where it can't be stored, it is valid until the page closes. */
function id(): string {
  ownId ??= localStorage.getItem(storageKey) ?? undefined;
  if (ownId) return ownId;
  ownId = crypto.randomUUID();
  try {
    localStorage.setItem(storageKey, ownId);
  } catch {}
  return ownId;
}

/** Browsers don't report these sizes, so the numbers are those of a common phone. */
const assumed = { freeDiskStorage: 8e9, totalDiskStorage: 64e9, totalMemory: 4e9 };

export const device: Device = {
  facts: () => ({
    id: id(),
    platform: 'android',
    version: '14',
    manufacturer: 'Browser',
    model: navigator.userAgent.match(/(Firefox|Edg|Chrome|Safari)\/\d+/)?.[0] ?? 'Browser',
    bundleVersion: Constants.expoConfig?.version ?? '',
    bundleId: '',
    ...assumed,
    isEmulator: false,
  }),
  languages: () => [...navigator.languages],
  // The offsets in January and July: loading the zone's name with `Intl` blocks a slow phone for over 100 ms.
  timeZone() {
    const year = new Date().getFullYear();
    return [0, 6].map((month) => new Date(year, month).getTimezoneOffset()).join(' ');
  },
  tellLanguage(tag) {
    document.documentElement.lang = tag;
  },
  advertisingId: async () => '',
  installChannel: async () => '',
};
