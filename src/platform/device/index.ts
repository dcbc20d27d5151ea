import { applicationId, nativeApplicationVersion } from 'expo-application';
import { randomUUID } from 'expo-crypto';
import { isDevice, manufacturer, modelName, osVersion, totalMemory } from 'expo-device';
import { Paths } from 'expo-file-system';
import { getLocales } from 'expo-localization';
import { requireOptionalNativeModule } from 'expo-modules-core';
import { getItem, setItem } from 'expo-secure-store';
import { getAdvertisingId } from 'expo-tracking-transparency';
import { Platform } from 'react-native';
import type { Device } from './types';

/** Written into the Android package by the shop that hands it out; builds without it have no channel. */
const channels = requireOptionalNativeModule<{ getChannel(): Promise<string | null> }>('WalleModule');

function id(): string {
  const known = getItem('device-id');
  if (known) return known;
  const made = randomUUID();
  setItem('device-id', made);
  return made;
}

export const device: Device = {
  facts: () => ({
    id: id(),
    platform: Platform.OS === 'ios' ? 'ios' : 'android',
    version: osVersion ?? '',
    manufacturer: manufacturer ?? '',
    model: modelName ?? '',
    bundleVersion: nativeApplicationVersion ?? '',
    bundleId: applicationId ?? '',
    freeDiskStorage: Paths.availableDiskSpace,
    totalDiskStorage: Paths.totalDiskSpace,
    totalMemory: totalMemory ?? 0,
    isEmulator: !isDevice,
  }),
  languages: () => getLocales().map(({ languageTag }) => languageTag),
  tellLanguage() {},
  advertisingId: async () => {
    const known = getAdvertisingId() ?? '';
    return /[1-9a-f]/i.test(known) ? known : ''; // all zeros: the member doesn't want to be followed
  },
  installChannel: async () => (await channels?.getChannel()) ?? '',
};
