import { sleep } from '../../core/sleep';
import type { CodeUpdate } from './types';

/** The app keeps itself for the next start when this one no longer needs the line. */
const untilCalm = 10_000;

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
};
