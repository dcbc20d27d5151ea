import Constants from 'expo-constants';
import type { Device } from './types';

function id(): string {
  const known = localStorage.getItem('keychain:device-id');
  if (known) return known;
  const made = crypto.randomUUID();
  localStorage.setItem('keychain:device-id', made);
  return made;
}

/** A browser doesn't tell these; the numbers are those of a common phone. */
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
  tellLanguage(tag) {
    document.documentElement.lang = tag;
  },
  advertisingId: async () => '',
  installChannel: async () => '',
};
