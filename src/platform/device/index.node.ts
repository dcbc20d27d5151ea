import { basename } from 'node:path';
import { life } from '../life/index.node';
import type { Device } from './types';

export const device: Device = {
  facts: () => ({
    id: basename(life.folder),
    platform: 'android',
    version: '14',
    manufacturer: 'Corvida',
    model: 'Test',
    bundleVersion: '2.9.2',
    bundleId: 'club.corvida.app',
    freeDiskStorage: 8e9,
    totalDiskStorage: 64e9,
    totalMemory: 4e9,
    isEmulator: true,
  }),
  languages: () => ['en-US'],
  timeZone: () => 'Asia/Shanghai',
  tellLanguage() {},
  advertisingId: () => life.guard(Promise.resolve('')),
  installChannel: () => life.guard(Promise.resolve('')),
};
