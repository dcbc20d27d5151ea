import { type Permission, PermissionsAndroid, Platform } from 'react-native';

/**
 * Since Android 12, a wireless headset needs the member's permission. Without it, calls use the loudspeaker.
 */
export async function askForHeadset(): Promise<void> {
  if (Number(Platform.Version) >= 31)
    await PermissionsAndroid.request('android.permission.BLUETOOTH_CONNECT' as Permission).catch(() => {});
}
