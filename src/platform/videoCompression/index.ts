import { requireOptionalNativeModule } from 'expo-modules-core';
import type { VideoCompression } from './types';

const encoder = requireOptionalNativeModule<{
  compressVideo(path: string, milliseconds: number, quality: number): Promise<{ result: string }>;
}>('PhotoPluginModule');

const quality = 50;

export const videoCompression: VideoCompression = {
  compress: async (path, milliseconds) => (await encoder?.compressVideo(path, milliseconds, quality))?.result,
};
