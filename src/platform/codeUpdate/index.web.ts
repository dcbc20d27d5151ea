import type { CodeUpdate } from './types';

export const codeUpdate: CodeUpdate = {
  reportGoodStart: async () => {},
  check: async () => null,
  install: () => Promise.reject(new Error('A browser loads new code with the page')),
  restart() {
    location.reload();
    return new Promise(() => {});
  },
};
