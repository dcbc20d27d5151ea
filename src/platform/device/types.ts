export interface DeviceFacts {
  /** Stays the same for this installation. */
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
  /** Known at once, without waiting. */
  facts(): DeviceFacts;
  /** The member's preferred languages, best first, such as "zh-Hans-CN". */
  languages(): string[];
  /** Where the member is now, such as "Asia/Shanghai". */
  timeZone(): string;
  /** The language that the app speaks, for a browser's reader and translator. Phones can't be told. */
  tellLanguage(tag: string): void;
  /**
   * The advertising identifier, or an empty text. Whoever asks has the member's agreement, and time: an Android phone
   * holds up all of the app's code meanwhile.
   */
  advertisingId(): Promise<string>;
  /** The shop or campaign that this installation came from, or an empty text. */
  installChannel(): Promise<string>;
}
