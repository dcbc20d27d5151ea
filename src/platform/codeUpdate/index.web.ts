import { sleep } from '../../core/sleep';
import type { CodeUpdate } from './types';

/** The app keeps itself for the next start when this one no longer needs the line. */
const untilCalm = 10_000;
const patience = 5000;

/** What the page on the server begins with, or nothing while it can't be had. */
async function newestFiles(): Promise<string[]> {
  const page = await fetch('/', { cache: 'no-cache', signal: AbortSignal.timeout(patience) })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '');
  return page.match(/\/_expo\/static\/[^"]+\.js/g) ?? [];
}

export const codeUpdate: CodeUpdate = {
  async reportGoodStart() {
    await sleep(untilCalm);
    const { active } = await navigator.serviceWorker.ready;
    active?.postMessage('keep the app');
  },
  check: async () => null,
  install: () => Promise.reject(new Error('A browser loads new code with the page')),
  restart() {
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
