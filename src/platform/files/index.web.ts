import { memoizeAsync } from '../../core/memoizeAsync';
import { watchTransfer } from '../http/transfer';
import { noResponse } from '../http/types';
import type { Files } from './types';

/**
 * Resolves when the service worker serves this page. Files are stored in a cache of the browser, and the
 * worker responds to their addresses.
 */
const served = memoizeAsync(async () => {
  const { serviceWorker } = navigator;
  const { active } = await serviceWorker.register('/files-worker.js').then(() => serviceWorker.ready);
  if (serviceWorker.controller) return;
  const isControlled = new Promise((go) =>
    serviceWorker.addEventListener('controllerchange', go, { once: true }),
  );
  active?.postMessage('serve this page');
  await isControlled;
});
served().catch(() => {}); // if the service worker can't be started now, the next access to a file tries again

/**
 * The cache with the files. Waits for the service worker, because a file may be shown as soon as it is
 * written.
 */
async function store(): Promise<Cache> {
  await served();
  return caches.open('files');
}

/** The content of a file, or of the "blob:" or "data:" address that a picker has returned. */
export async function blobOf(path: string): Promise<Blob> {
  const stored = path.startsWith('/files/') ? await (await store()).match(path) : await fetch(path);
  if (!stored) throw new Error(`No such file: ${path}`);
  return stored.blob();
}

export async function write(path: string, blob: Blob): Promise<void> {
  await (await store()).put(path, new Response(blob, { headers: { 'x-written': String(Date.now()) } }));
}

/** Deletes temporary files after a day. On phones, the system does that. */
async function removeOldTemporary(): Promise<void> {
  const cache = await caches.open('files');
  const yesterday = Date.now() - 24 * 3600_000;
  for (const request of await cache.keys())
    if (new URL(request.url).pathname.startsWith('/files/cache/')) {
      const written = (await cache.match(request))?.headers.get('x-written');
      if (Number(written) < yesterday) await cache.delete(request);
    }
}
removeOldTemporary().catch(() => {});

/** Stores what a picker, a recorder or a canvas has made as a temporary file, and resolves to its path. */
export async function keep(blob: Blob, ending: string): Promise<string> {
  const path = `/files/cache/${crypto.randomUUID()}.${ending}`;
  await write(path, blob);
  return path;
}

/** Resolves to the path itself if it is a file's, or to the paths of all files inside the folder. */
async function under(path: string): Promise<string[]> {
  const all = (await (await store()).keys()).map(({ url }) => decodeURI(new URL(url).pathname));
  return all.filter((file) => file === path || file.startsWith(`${path}/`));
}

const rejectWithNoResponse = () => Promise.reject(new Error(noResponse));

export const files: Files = {
  documents: '/files/documents',
  cache: '/files/cache',
  exists: async (path) => Boolean(await (await store()).match(path)) || (await under(path)).length > 0,
  async size(path) {
    const blobs = await Promise.all((await under(path)).map(blobOf));
    return blobs.reduce((sum, { size }) => sum + size, 0);
  },
  async list(folder) {
    const names = (await under(folder)).map((file) => file.slice(folder.length + 1).split('/')[0]);
    return [...new Set(names)];
  },
  async read(path, as = 'text') {
    const blob = await blobOf(path);
    if (as === 'text') return blob.text();
    return new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve((reader.result as string).replace(/^[^,]*,/, ''));
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(blob);
    });
  },
  bytes: async (path) => new Uint8Array(await (await blobOf(path)).arrayBuffer()),
  part: async (path, at, length) =>
    new Uint8Array(await (await blobOf(path)).slice(at, at + length).arrayBuffer()),
  async write(path, content, as = 'text') {
    const bytes = as === 'text' ? content : Uint8Array.from(atob(content), (c) => c.charCodeAt(0));
    await write(path, new Blob([bytes]));
  },
  async compose(path, pieces, source) {
    const whole = await blobOf(source);
    const parts = pieces.map((piece) => (Array.isArray(piece) ? whole.slice(...piece) : piece));
    await write(path, new Blob(parts, { type: whole.type }));
  },
  copy: async (from, to) => write(to, await blobOf(from)),
  async remove(path) {
    const cache = await store();
    if (await cache.delete(path)) return; // `path` was a file; to look for a folder's files takes long
    await Promise.all((await under(path)).map((file) => cache.delete(file)));
  },
  async download(url, path, onProgress, signal) {
    const giveUp = new AbortController();
    const transfer = watchTransfer(() => giveUp.abort());
    signal?.addEventListener('abort', () => giveUp.abort());
    if (signal?.aborted) giveUp.abort();
    try {
      const response = await fetch(url, { signal: giveUp.signal }).catch(rejectWithNoResponse);
      if (!response.ok || !response.body) throw new Error(`${response.status} ${url}`);
      const total = Number(response.headers.get('content-length') ?? 0);
      let received = 0;
      const counted = response.body.pipeThrough(
        new TransformStream<Uint8Array, Uint8Array>({
          transform(piece, out) {
            transfer.moved();
            received += piece.length;
            onProgress?.(received, Math.max(total, received));
            out.enqueue(piece);
          },
        }),
      );
      const type = response.headers.get('content-type') ?? '';
      const whole = await new Response(counted).blob().catch(rejectWithNoResponse);
      await write(path, new Blob([whole], { type }));
    } finally {
      transfer.over();
    }
  },
};
