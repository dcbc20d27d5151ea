export type PermissionName =
  'camera' | 'photo' | 'microphone' | 'location' | 'callPhone' | 'storage' | 'notification';

/** "restricted": neither the member nor the app can change it. */
export type PermissionState = 'granted' | 'refused' | 'undecided' | 'restricted';

export interface Permissions {
  /**
   * Android wants members to be asked beforehand; iOS and browsers ask by themselves when a feature is used.
   */
  readonly asksFirst: boolean;
  check(name: PermissionName): Promise<PermissionState>;
  /** Asks the member, if that is still possible, and resolves to the new state. */
  request(name: PermissionName): Promise<PermissionState>;
  /** Opens the app's page in the device's settings, where there is one. */
  openSettings(): Promise<void>;
}
