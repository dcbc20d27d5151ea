import { buildSettings } from '../../core/buildSettings';
import { isLocal } from '../../core/media';
import { randomId, sha256 } from '../digest';
import { files } from '../files';
import { http } from '../http';
import type { CodePackage, UpdateCheck } from './types';

/** The running code, as the native module reports it. */
export interface RunningCode {
  /** The version of the installed app, which newer code must fit. */
  appVersion: string;
  /** Missing while the app runs the code that it was installed with. */
  packageHash?: string;
  label?: string;
  clientId: string;
}

interface UpdateResponse {
  updateInfo?: Omit<CodePackage, 'deploymentKey' | 'downloadUrl'> & {
    isAvailable?: boolean;
    updateAppVersion?: boolean;
    downloadURL: string;
  };
}

export async function lookForUpdate(running: RunningCode, targetUser: string): Promise<UpdateCheck> {
  const query = Object.entries({
    deploymentKey: buildSettings.updateKey,
    appVersion: running.appVersion,
    packageHash: running.packageHash,
    isCompanion: undefined,
    label: running.label,
    clientUniqueId: running.clientId,
    target_user: targetUser,
  }).map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`);
  const url = `${buildSettings.updateServer}updateCheck?${query.join('&')}`;
  const { status, text } = await http.request({ method: 'GET', url });
  if (status !== 200) throw new Error(`${status}: ${text}`);

  const { updateInfo } = JSON.parse(text) as UpdateResponse;
  if (updateInfo?.updateAppVersion) return { newerApp: updateInfo.appVersion };
  if (!updateInfo?.isAvailable) return null;
  const { description, label, appVersion, isMandatory, packageHash, packageSize, downloadURL } = updateInfo;
  const announced = { description, label, appVersion, isMandatory, packageHash, packageSize };
  return { deploymentKey: buildSettings.updateKey, ...announced, downloadUrl: downloadURL };
}

/** Downloads the package and resolves to its path. Rejects when its hash is not the announced one. */
export async function fetchPackage(
  { downloadUrl, packageHash }: CodePackage,
  onProgress: (received: number, total: number) => void,
): Promise<string> {
  // Without HTTPS, the package may have been changed on the way.
  if (!/^https:/.test(downloadUrl) && !isLocal(downloadUrl))
    throw new Error(`Code is fetched over HTTPS only, not from ${downloadUrl}`);
  const path = `${files.cache}/${randomId()}.zip`;
  await files.download(downloadUrl, path, onProgress);
  if ((await sha256(await files.bytes(path))) === packageHash.toLowerCase()) return path;
  await files.remove(path);
  throw new Error('The package is not the one that was announced');
}
