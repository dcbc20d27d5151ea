import { File } from 'expo-file-system';
import { openDatabaseAsync } from 'expo-sqlite';
import { connect } from './expo';
import { oneAtATime } from './queue';
import type { Databases } from './types';

export const databases: Databases = {
  async open(name) {
    const file = await openDatabaseAsync(name);
    await file.execAsync('pragma journal_mode = wal; pragma synchronous = normal');
    return oneAtATime(
      connect(file, async (path) => {
        const copy = new File(path);
        copy.parentDirectory.create({ intermediates: true, idempotent: true });
        if (copy.exists) copy.delete();
        await file.runAsync('vacuum into ?', decodeURI(path.replace('file://', '')));
      }),
    );
  },
  whenFree: async () => {},
};
