import { reloadAppAsync, requireOptionalNativeModule } from 'expo';
import { link } from '../link';
import type { CodeUpdate } from './types';
import { fetchPackage, lookForUpdate, type RunningCode } from './update';

interface Native {
  running(): Promise<RunningCode>;
  reportGoodStart(): Promise<void>;
  /** Keeps the package; the next start runs it, and the one after returns if no good start was reported. */
  install(path: string, packageHash: string): Promise<void>;
  restart(): Promise<void>;
}

/** Exchanges the code of an installed app. A build without it only ever runs the code it came with. */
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
  restartIfReplaced: async () => {}, // all of it is on the phone
};
