import { reloadAppAsync, requireOptionalNativeModule } from 'expo';
import { link } from '../link';
import type { CodeUpdate } from './types';
import { fetchPackage, lookForUpdate, type RunningCode } from './update';

interface Native {
  running(): Promise<RunningCode>;
  reportGoodStart(): Promise<void>;
  /**
   * Stores the package, which the next start runs. If that start doesn't call `reportGoodStart`, the one
   * after it runs the old code again.
   */
  install(path: string, packageHash: string): Promise<void>;
  restart(): Promise<void>;
}

/**
 * The native module that replaces the code of an installed app. A build without it only runs its own code.
 */
const native = requireOptionalNativeModule<Native>('CodeUpdate');

export const codeUpdate: CodeUpdate = {
  reportGoodStart: async () => native?.reportGoodStart(),
  reportPage: async () => {},
  check: async (targetUser) => (native ? lookForUpdate(await native.running(), targetUser) : null),
  async install(update, onProgress) {
    if (!native) throw new Error('This build can not exchange its code');
    await native.install(await fetchPackage(update, onProgress), update.packageHash);
  },
  getNewerApp: (address) => link.open(address),
  async restart() {
    await (native ? native.restart() : reloadAppAsync());
    return new Promise(() => {});
  },
  restartIfReplaced: async () => {}, // an installed app loads no files from the server
};
