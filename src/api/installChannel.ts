import { device } from '../platform/device';

/** The store or campaign from which an Android phone got the app; `undefined` on other platforms. */
export async function installChannel(): Promise<string | undefined> {
  if (device.facts().platform !== 'android') return undefined;
  return (await device.installChannel().catch(() => '')) || undefined;
}
