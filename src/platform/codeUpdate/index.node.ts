import { life } from '../life/index.node';
import { link } from '../link/index.node';
import type { CodeUpdate } from './types';

/** How often a test's app has restarted. */
export const restarts = { count: 0 };

export const codeUpdate: CodeUpdate = {
  reportGoodStart: async () => {},
  reportPage: async () => {},
  check: async () => null,
  install: () => Promise.reject(new Error('A test exchanges no code')),
  getNewerApp: (address) => link.open(address),
  restart() {
    restarts.count += 1;
    life.end();
    return new Promise(() => {});
  },
  restartIfReplaced: async () => {},
};
