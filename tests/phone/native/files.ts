import {
  closeSync,
  cpSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  rmSync,
  statSync,
  writeFileSync,
  writeSync,
} from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { nativeModule, SharedObject } from './modules';
import type { Network } from './network';

export const pathOf = (address: string): string => {
  if (!/^file:\/\/\//.test(address)) throw new Error(`No address of a file: ${address}`);
  return decodeURIComponent(address.slice('file://'.length)).replace(/(.)\/$/, '$1');
};
const found = (path: string) => statSync(path, { throwIfNoEntry: false });

class Entry extends SharedObject {
  constructor(public uri: string) {
    super();
    pathOf(uri);
  }
  get path() {
    return pathOf(this.uri);
  }
  validatePath() {}

  delete() {
    if (!found(this.path)) throw new Error(`Nothing to delete at ${this.uri}`);
    rmSync(this.path, { recursive: true });
  }
  async copy(to: Entry) {
    const place = to instanceof Folder ? join(to.path, basename(this.path)) : to.path;
    if (found(place)) throw new Error(`The destination exists: ${place}`);
    if (!found(dirname(place))) throw new Error(`No folder for ${place}`);
    cpSync(this.path, place, { recursive: true });
  }
  async move(to: Entry) {
    await this.copy(to);
    this.delete();
    this.uri = to.uri;
  }
}

class Handle extends SharedObject {
  offset = 0;
  private readonly file: number;
  constructor(private readonly path: string) {
    super();
    this.file = openSync(path, 'r+');
  }
  get size() {
    return found(this.path)!.size;
  }
  readBytes(length: number) {
    const bytes = new Uint8Array(length);
    const read = readSync(this.file, bytes, 0, length, this.offset);
    this.offset += read;
    return bytes.slice(0, read);
  }
  writeBytes(bytes: Uint8Array) {
    this.offset += writeSync(this.file, bytes, 0, bytes.length, this.offset);
  }
  close() {
    closeSync(this.file);
  }
}

class StoredFile extends Entry {
  get exists() {
    return found(this.path)?.isFile() ?? false;
  }
  get size() {
    return found(this.path)?.size ?? 0;
  }
  async text() {
    return readFileSync(this.path, 'utf8');
  }
  async base64() {
    return readFileSync(this.path, 'base64');
  }
  async bytes() {
    return new Uint8Array(readFileSync(this.path));
  }
  create() {
    writeFileSync(this.path, '', { flag: 'wx' });
  }
  open() {
    return new Handle(this.path);
  }
  write(content: string | Uint8Array, { encoding = 'utf8' }: { encoding?: 'utf8' | 'base64' } = {}) {
    writeFileSync(this.path, typeof content === 'string' ? Buffer.from(content, encoding) : content);
  }
}

class Folder extends Entry {
  constructor(uri: string) {
    super(uri.endsWith('/') ? uri : `${uri}/`);
  }
  get exists() {
    return found(this.path)?.isDirectory() ?? false;
  }
  get size() {
    return 0;
  }
  create({ idempotent = false, intermediates = false } = {}) {
    if (this.exists && idempotent) return;
    if (this.exists) throw new Error(`The folder exists: ${this.uri}`);
    mkdirSync(this.path, { recursive: intermediates });
  }
  createDirectory(name: string) {
    const folder = new Folder(this.uri + encodeURIComponent(name));
    folder.create();
    return folder;
  }
  listAsRecords() {
    return readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
      isDirectory: entry.isDirectory(),
      uri: this.uri + encodeURIComponent(entry.name),
    }));
  }
}

interface UploadOptions {
  httpMethod: string;
  headers?: Record<string, string>;
  uploadType: number;
  fieldName: string;
  mimeType?: string;
  parameters?: Record<string, string>;
}

export function fileSystem(home: string, network: Network) {
  for (const folder of ['files', 'cache']) mkdirSync(join(home, folder), { recursive: true });
  return nativeModule({
    FileSystemFile: StoredFile,
    FileSystemDirectory: Folder,
    documentDirectory: `file://${home}/files/`,
    cacheDirectory: `file://${home}/cache/`,
    bundleDirectory: 'file:///bundle/',
    totalDiskSpace: 128e9,
    availableDiskSpace: 64e9,

    FileSystemDownloadTask: class extends SharedObject {
      private readonly stop = new AbortController();
      cancel() {
        this.stop.abort();
      }
      async start(url: string, to: StoredFile) {
        const { signal } = this.stop;
        try {
          const answer = await network.fetch(url, { signal });
          if (!answer.ok) throw new Error(`The download was answered with ${answer.status}`);
          writeFileSync(to.path, Buffer.from(await answer.arrayBuffer()));
          return to.uri;
        } catch (failure) {
          if (signal.aborted) return new Promise(() => {}); // Android may never settle a cancelled download
          throw failure;
        }
      }
    },

    FileSystemUploadTask: class extends SharedObject {
      private readonly stop = new AbortController();
      cancel() {
        this.stop.abort();
      }
      async start(url: string, file: StoredFile, options: UploadOptions) {
        const { headers, parameters = {}, uploadType, fieldName, mimeType } = options;
        for (const [name, value] of Object.entries({ ...headers, ...parameters }))
          if (typeof value !== 'string')
            throw new TypeError(`Only texts can be sent with a file, not ${name}`);
        if (!file.exists) throw new Error(`Nothing to upload at ${file.uri}`);
        const bytes = readFileSync(file.path);
        const form = new FormData();
        for (const [name, value] of Object.entries(parameters)) form.append(name, value);
        form.append(fieldName, new Blob([bytes], { type: mimeType }), basename(file.path));
        const body = uploadType === 1 ? form : bytes;
        const { signal } = this.stop;
        const answer = await network.fetch(url, { method: options.httpMethod, headers, body, signal });
        return {
          status: answer.status,
          body: await answer.text(),
          headers: Object.fromEntries(answer.headers),
        };
      }
    },
  });
}
