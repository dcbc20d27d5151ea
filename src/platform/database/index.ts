import { File } from 'expo-file-system';
import { openDatabaseAsync } from 'expo-sqlite';
import { databaseOn } from './databaseOn';
import { connect, source } from './expo';
import type { Databases } from './types';

export const databases: Databases = {
  source,
  async open(name, setUp = '') {
    const file = await openDatabaseAsync(name);
    await file.execAsync(`pragma journal_mode = wal; pragma synchronous = normal; ${setUp}`);
    return databaseOn(
      connect(file, async (path, without) => {
        const written = new File(path);
        const folder = written.parentDirectory;
        folder.create({ intermediates: true, idempotent: true });
        if (written.exists) written.delete();
        const pathOf = (uri: string) => decodeURI(uri.replace('file://', ''));
        await file.runAsync('vacuum into ?', pathOf(path));
        const copy = await openDatabaseAsync(written.name, {}, pathOf(folder.uri));
        await copy.execAsync(`${without}; vacuum`).finally(() => copy.closeAsync());
      }),
    );
  },
};
