export type PermissionName =
  'camera' | 'photo' | 'microphone' | 'location' | 'callPhone' | 'storage' | 'notification' | 'headset';

/**
 * "undecided": the device can ask the member. "refused": only its settings can change the permission.
 * "restricted": neither the member nor the app can change it.
 */
export type PermissionState = 'granted' | 'refused' | 'undecided' | 'restricted';

export interface Permissions {
  /**
   * Whether the app must ask for permissions beforehand, as on Android. iOS and browsers ask by themselves
   * when a feature is used.
   */
  readonly asksFirst: boolean;
  check(name: PermissionName): Promise<PermissionState>;
  /** Asks the member for a permission, if that is still possible, and resolves to its new state. */
  request(name: PermissionName): Promise<PermissionState>;
  /** Opens the app's page in the device's settings, where there is one. */
  openSettings(): Promise<void>;
}
