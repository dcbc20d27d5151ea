import { device } from '../platform/device';

/** The shop or campaign that an Android phone got the app from; nothing elsewhere. */
export async function installChannel(): Promise<string | undefined> {
  if (device.facts().platform !== 'android') return undefined;
  return (await device.installChannel().catch(() => '')) || undefined;
}
