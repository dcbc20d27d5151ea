export interface DeviceFacts {
  /** The id of this installation. */
  id: string;
  /** A browser counts as "android": the service knows no third kind. */
  platform: 'android' | 'ios';
  version: string;
  manufacturer: string;
  model: string;
  bundleVersion: string;
  bundleId: string;
  freeDiskStorage: number;
  totalDiskStorage: number;
  totalMemory: number;
  isEmulator: boolean;
}

export interface Device {
  facts(): DeviceFacts;
  /** The member's preferred languages, best first, such as "zh-Hans-CN". */
  languages(): string[];
  /** Identifies the time zone of the phone: its name, such as "Asia/Shanghai", or in browsers its offsets. */
  timeZone(): string;
  /** Tells a browser the app's language, for its screen reader and translator. Does nothing on phones. */
  tellLanguage(tag: string): void;
  /**
   * The advertising identifier, or an empty text. Call it only with the member's agreement, and when nothing
   * else is urgent: on Android, it blocks all of the app's code.
   */
  advertisingId(): Promise<string>;
  /** The shop or campaign that this installation came from, or an empty text. */
  installChannel(): Promise<string>;
}
