import { memoizeAsync } from '../../utils/memoizeAsync';
import type { CodeUpdate } from './types';

/** What the page on the server begins with, or nothing while it can't be had. */
const patience = 5000;
async function newestFiles(): Promise<string[]> {
  const page = await fetch('/', { cache: 'no-cache', signal: AbortSignal.timeout(patience) })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '');
  return page.match(/\/_expo\/static\/[^"]+\.js/g) ?? [];
}

/** With it, public/files-worker.js starts the kept version without asking the network first. */
const worked = '/worked';

/** The scripts of this page: files by their addresses, others by their text. What the app loads later is in the head. */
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
  /** With the newest version, if it can be had. */
  async restart() {
    try {
      await (await caches.open('app')).delete(worked);
    } catch {} // a browser that keeps nothing asks the network anyway
    location.reload();
    return new Promise(() => {});
  },
  async restartIfReplaced() {
    const newest = await newestFiles();
    const running = [...document.querySelectorAll<HTMLScriptElement>('script[defer]')];
    if (!newest.length || running.every(({ src }) => newest.includes(new URL(src).pathname))) return;
    // Once for each version: in the middle of an exchange, the next page may be an old one again.
    const version = newest.join();
    if (sessionStorage.getItem('restartedInto') === version) return;
    sessionStorage.setItem('restartedInto', version);
    await codeUpdate.restart();
  },
};
