/** A failure that nobody was shown; kept until it is uploaded or a week old. */
export interface ErrorLog {
  /** The signed-in member, or the device when nobody is signed in. */
  owner: string;
  errorDetail: string;
  /** Seconds. */
  errorTime: number;
}

/** The device, as reports describe it. */
export interface MobileInfo {
  id: string;
  platform: string;
  version: string;
  manufacturer: string;
  model: string;
  bundleVersion: string;
  contentVersion: string;
  freeDiskStorage: number;
  totalDiskStorage: number;
  totalMemory: number;
}
