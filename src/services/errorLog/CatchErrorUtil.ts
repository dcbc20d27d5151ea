import { buildSettings } from '../../core/buildSettings';
import { config } from '../../core/config';
import { RuntimeEnv } from '../../core/enums';
import { describeError, logError } from '../../core/errorLog';
import { maskPrivateWords } from '../../core/masked';
import { deleteCachedResponses, persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { codeUpdate } from '../../platform/codeUpdate';
import { crash } from '../../platform/crash';
import { device } from '../../platform/device';
import { http } from '../../platform/http';
import { isWebPage } from '../../platform/http/isWebPage';
import type { HttpResponse } from '../../platform/http/types';
import { dateTimeText } from '../../utils/time/dateTimeText';

/** If the app crashes within this time after a restart, it isn't restarted: it would only crash again. */
const restartPause = 60_000;

async function restart(): Promise<void> {
  const last = await persisted.lastRestart.get();
  if (Math.abs(Date.now() - last) < restartPause) return; // `abs`: the phone's clock may have been set back
  await persisted.lastRestart.set(Date.now());
  await codeUpdate.restart();
}

const headersFor = (type: string) => ({
  'x-avoscloud-application-id': buildSettings.crashStoreId,
  'x-avoscloud-application-key': buildSettings.crashStoreKey,
  'Content-Type': type,
});

function throwUnlessAccepted({ status, text }: HttpResponse): void {
  if (status < 200 || status >= 300 || isWebPage(text)) throw new Error(`The crash store answered ${status}`);
}

async function sendRunningCode(): Promise<void> {
  const path = crash.runningBundle();
  if (!path) return;
  const extension = /\.\w+$/.exec(path)?.[0] ?? '';
  const url = `${buildSettings.crashFiles}/1.1/files/main_${device.facts().platform}${extension}`;
  const headers = headersFor('application/octet-stream');
  throwUnlessAccepted(await http.uploadFile({ method: 'POST', url, path, headers }));
}

/** The record of a crash. Values that belong together are sent as one JSON text. */
function reportOf(error: string): Record<string, string> {
  const { platform, bundleVersion, manufacturer, version, isEmulator } = device.facts();
  const { userInfo } = createStores().selfStore;
  return {
    date: dateTimeText(Date.now()),
    environment: JSON.stringify({
      runTimeEnvi: config.runTimeEnv,
      binaryVersion: bundleVersion,
      liveUpdateVersion: config.version,
    }),
    deviceInfo: JSON.stringify({
      platform,
      brand: manufacturer,
      systemVersiion: version,
      isEmulator: isEmulator ? 1 : 0,
    }),
    // The crash store belongs to a third party: it gets the member's id, and nothing else about her.
    userInfo: JSON.stringify(userInfo ? { id: userInfo.id } : null),
    error,
  };
}

/** Stores uncaught errors on the phone, and sends them at the next start. */
export const CatchErrorUtil = {
  saveErrorLog: logError,

  catchErrorLog(): void {
    crash.onUncaught(async (failure) => {
      await persisted.isCrashWaiting.set(true);
      await persisted.crash.set(JSON.stringify(maskPrivateWords(describeError(failure))));
      await restart();
    });
  },

  async sendStoredCrash(): Promise<void> {
    if (!(await persisted.isCrashWaiting.get())) return;
    const text = await persisted.crash.get();
    if (text) await this.uploadErrorLog(text);
  },

  /** Uploads the app's code bundle, then the crash report. The report is stored until both are accepted. */
  async uploadErrorLog(text: string): Promise<void> {
    await sendRunningCode();
    const name = config.runTimeEnv === RuntimeEnv.staging ? 'errorlog_staging' : 'errorlog';
    const url = `${buildSettings.crashStore}/1.1/classes/${name}`;
    const body = JSON.stringify(reportOf(text));
    throwUnlessAccepted(
      await http.request({ method: 'POST', url, headers: headersFor('application/json'), body }),
    );
    await Promise.all([persisted.isCrashWaiting.remove(), persisted.crash.remove()]);
  },

  /** Restarts the app after an error during rendering: the page would stay white for ever. */
  async catchRenderError(error: unknown, info: { componentStack?: string | null }): Promise<void> {
    const where = info.componentStack ?? JSON.stringify(info);
    await logError(`componentDidCatch errorMsg:${describeError(error)},infoMsg:${where}`);
    await deleteCachedResponses().catch(() => {}); // a cached response may be the cause
    await restart();
  },
};
