import { memoizeAsync } from '../../core/memoizeAsync';
import type { CodeUpdate } from './types';

/** Milliseconds to wait for the server's newest page. */
const timeout = 5000;

/** Returns the scripts of the page that the server has now; none while the server can't be reached. */
async function newestFiles(): Promise<string[]> {
  const page = await fetch('/', { cache: 'no-cache', signal: AbortSignal.timeout(timeout) })
    .then((response) => (response.ok ? response.text() : ''))
    .catch(() => '');
  return page.match(/\/_expo\/static\/[^"]+\.js/g) ?? [];
}

/**
 * The cache entry which says that the stored version works. With it, public/files-worker.js starts that
 * version without asking the server first.
 */
const worked = '/worked';

/**
 * The scripts that came with the page: files by their addresses, inline ones by their text. They are in the
 * body; the app adds the scripts that it loads later to the head.
 */
const scripts = () =>
  [...document.body.querySelectorAll('script')].map((script) => script.getAttribute('src') ?? script.text);

export const codeUpdate: CodeUpdate = {
  reportGoodStart: async () => {},
  reportPage: memoizeAsync(async () => {
    sessionStorage.removeItem('restarted');
    const app = await caches.open('app');
    await app.put(worked, new Response(JSON.stringify(scripts())));
    const { active } = await navigator.serviceWorker.ready;
    active?.postMessage('keep the app');
  }),
  check: async () => null,
  install: () => Promise.reject(new Error('A browser loads new code with the page')),
  getNewerApp: () => codeUpdate.restart(),
  /** Reloads the page, with the newest version if the server can be reached. */
  async restart() {
    try {
      await (await caches.open('app')).delete(worked);
    } catch {} // a browser that stores nothing asks the server for the newest version anyway
    location.reload();
    return new Promise(() => {});
  },
  async restartIfReplaced() {
    const newest = await newestFiles();
    const running = [...document.querySelectorAll<HTMLScriptElement>('script[defer]')];
    if (!newest.length || running.every(({ src }) => newest.includes(new URL(src).pathname))) return;
    // Restarts only once for each version: while a version is being put on several servers, the next page may
    // be an old one again.
    const version = newest.join();
    if (sessionStorage.getItem('restartedInto') === version) return;
    sessionStorage.setItem('restartedInto', version);
    await codeUpdate.restart();
  },
};
