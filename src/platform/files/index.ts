import { randomUUID } from 'expo-crypto';
import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { sleep } from '../../core/sleep';
import type { Files } from './types';

const address = (path: string) => (path.startsWith('/') ? `file://${path}` : path);
export const fileAt = (path: string): File => new File(address(path));

const found = (path: string) => {
  const file = fileAt(path);
  return file.exists ? file : new Directory(address(path));
};

/** The file at `path`, ready to be written: an old one is deleted, or else its folder is created. */
function emptied(path: string): File {
  const file = fileAt(path);
  if (file.exists) file.delete();
  else file.parentDirectory.create({ intermediates: true, idempotent: true });
  return file;
}

/** The number of bytes of a file that are in memory at once. */
const chunkSize = 4 * 1024 ** 2;

/** Copies a file to a temporary path with another ending, such as "gif", and resolves to that path. */
export async function temporary(path: string, ending: string): Promise<string> {
  const copy = `${Paths.cache.uri.replace(/\/$/, '')}/${randomUUID()}.${ending}`;
  await fileAt(path).copy(emptied(copy));
  return copy;
}

export const files: Files = {
  documents: Paths.document.uri.replace(/\/$/, ''),
  cache: Paths.cache.uri.replace(/\/$/, ''),
  exists: async (path) => found(path).exists,
  async size(path) {
    const entry = found(path);
    return entry.exists ? (entry.size ?? 0) : 0;
  },
  async list(folder) {
    const directory = new Directory(address(folder));
    return directory.exists ? directory.list().map(({ name }) => name) : [];
  },
  read: (path, as = 'text') => fileAt(path)[as](),
  bytes: (path) => fileAt(path).bytes(),
  async part(path, at, length) {
    const file = fileAt(path).open(FileMode.ReadOnly);
    try {
      file.offset = at;
      return file.readBytes(length);
    } finally {
      file.close();
    }
  },
  async write(path, content, as = 'text') {
    emptied(path).write(content, { encoding: as === 'text' ? 'utf8' : 'base64' });
  },
  async compose(path, pieces, source) {
    const file = emptied(path);
    file.create();
    const made = file.open(FileMode.WriteOnly);
    try {
      for (const piece of pieces)
        if (Array.isArray(piece))
          for (let [at, end] = piece; at < end; at += chunkSize) {
            made.writeBytes(await files.part(source, at, Math.min(chunkSize, end - at)));
            await sleep(0); // lets the rest of the app run
          }
        else made.writeBytes(piece);
    } catch (failure) {
      file.delete();
      throw failure;
    } finally {
      made.close();
    }
  },
  copy: (from, to) => fileAt(from).copy(emptied(to)),
  async remove(path) {
    const entry = found(path);
    if (entry.exists) entry.delete();
  },
  async download(url, path, onProgress, signal) {
    // Android writes while it receives: a broken download must not stand where a whole file is expected.
    const arriving = new File(Paths.cache, `${Date.now()}-${Math.random()}`);
    try {
      // `downloadFileAsync` would give up on Android when a bad connection pauses for 10 seconds.
      const task = File.createDownloadTask(url, arriving, {
        sessionType: 'foreground',
        signal,
        onProgress: ({ bytesWritten, totalBytes }) =>
          onProgress?.(bytesWritten, Math.max(bytesWritten, totalBytes)),
      });
      // Android may never settle the promise of a cancelled download.
      const cancelled = new Promise<never>((_, reject) => {
        signal?.addEventListener('abort', () => reject(new Error(`Cancelled: ${url}`)));
      });
      await Promise.race([task.downloadAsync(), cancelled]);
      await arriving.move(emptied(path));
    } catch (failure) {
      if (arriving.exists) arriving.delete();
      throw failure;
    }
  },
};
