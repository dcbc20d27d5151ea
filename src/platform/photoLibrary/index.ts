import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { files } from '../files';
import { temporary } from '../files/index';
import type { PhotoLibrary } from './types';

export const photoLibrary: PhotoLibrary = {
  async save(path, ending) {
    // Newer Androids need no permission to save files, so a failed request may not matter.
    await requestPermissionsAsync(true).catch(() => {});
    const named = await temporary(path, ending);
    await Asset.create(named).finally(() => files.remove(named));
  },
};
