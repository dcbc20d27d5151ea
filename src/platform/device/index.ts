import { applicationId, nativeApplicationVersion } from 'expo-application';
import { randomUUID } from 'expo-crypto';
import { isDevice, manufacturer, modelName, osVersion, totalMemory } from 'expo-device';
import { Paths } from 'expo-file-system';
import { getCalendars, getLocales } from 'expo-localization';
import { requireOptionalNativeModule } from 'expo-modules-core';
import { getItem, setItem } from 'expo-secure-store';
import { Platform } from 'react-native';
import type { Device, DeviceFacts } from './types';

/** Reads from which store or campaign the app came. Its Android package contains that as a "channel". */
const channels = requireOptionalNativeModule<{ getChannel(): Promise<string | null> }>('WalleModule');

/**
 * Reads the advertising identifier. Only Android builds have this module: an iPhone would ask the member
 * first.
 */
const advertising = requireOptionalNativeModule<{ getAdvertisingId(): string | null }>(
  'ExpoTrackingTransparency',
);

/**
 * The id of this installation. Some Android phones lose the key of the secure store: they then get a new id.
 */
function id(): string {
  try {
    const known = getItem('device-id');
    if (known) return known;
  } catch {}
  const made = randomUUID();
  try {
    setItem('device-id', made);
  } catch {}
  return made;
}

/** Computed only once: the app often reads these facts, and the phone takes a while to decrypt the id. */
const facts: DeviceFacts = {
  id: id(),
  platform: Platform.OS === 'ios' ? 'ios' : 'android',
  version: osVersion ?? '',
  manufacturer: manufacturer ?? '',
  model: modelName ?? '',
  bundleVersion: nativeApplicationVersion ?? '',
  bundleId: applicationId ?? '',
  get freeDiskStorage() {
    return Paths.availableDiskSpace;
  },
  totalDiskStorage: Paths.totalDiskSpace,
  totalMemory: totalMemory ?? 0,
  isEmulator: !isDevice,
};

export const device: Device = {
  facts: () => facts,
  languages: () => getLocales().map(({ languageTag }) => languageTag),
  timeZone: () => getCalendars()[0].timeZone ?? '',
  tellLanguage() {},
  advertisingId: async () => {
    if (!advertising) return '';
    await new Promise((drawn) => setTimeout(drawn)); // lets React render first: `getAdvertisingId` blocks it
    const known = advertising.getAdvertisingId() ?? '';
    return /[1-9a-f]/i.test(known) ? known : ''; // all zeros: the member doesn't want to be tracked
  },
  installChannel: async () => (await channels?.getChannel()) ?? '',
};
