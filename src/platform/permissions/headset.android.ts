import { type Permission, PermissionsAndroid, Platform } from 'react-native';

const name = 'android.permission.BLUETOOTH_CONNECT' as Permission;

/**
 * Since Android 12, a wireless headset needs the member's permission. A call that starts without it plays over
 * the loudspeaker to its end.
 */
export const headset =
  Number(Platform.Version) >= 31
    ? {
        check: async () => ({ granted: await PermissionsAndroid.check(name), canAskAgain: true }),
        request: async () => ({
          granted: (await PermissionsAndroid.request(name)) === 'granted',
          canAskAgain: true,
        }),
      }
    : undefined;
