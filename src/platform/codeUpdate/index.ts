import { reloadAppAsync } from 'expo';
import type { CodeUpdate } from './types';

export const codeUpdate: CodeUpdate = {
  reportGoodStart: async () => {},
  check: async () => null,
  install: () => Promise.reject(new Error('This build has no module that exchanges its code')),
  async restart() {
    await reloadAppAsync();
    return new Promise(() => {});
  },
};
