import { type Permission, PermissionsAndroid, Platform } from 'react-native';

/** Newer versions ask before a call is heard in a wireless headset. Without it, there is the loudspeaker. */
export async function askForHeadset(): Promise<void> {
  if (Number(Platform.Version) >= 31)
    await PermissionsAndroid.request('android.permission.BLUETOOTH_CONNECT' as Permission).catch(() => {});
}
