import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import * as Picker from 'expo-image-picker';
import * as Location from 'expo-location';
import * as Notifications from 'expo-notifications';
import { Linking, Platform } from 'react-native';
import { headset } from './headset';
import type { PermissionName, Permissions } from './types';

interface Answer {
  granted: boolean;
  /** True on Android also after a first refusal, and when a permission "only this time" has ended. */
  canAskAgain: boolean;
}

type Ways = { check(): Promise<Answer>; request(): Promise<Answer> };

/**
 * How the app asks for each permission. "callPhone" is missing: calls go through the phone's own dialler,
 * which needs no consent.
 */
const ways: Partial<Record<PermissionName, Ways>> = {
  camera: { check: Picker.getCameraPermissionsAsync, request: Picker.requestCameraPermissionsAsync },
  photo: {
    check: () => Picker.getMediaLibraryPermissionsAsync(),
    request: () => Picker.requestMediaLibraryPermissionsAsync(),
  },
  storage: {
    check: () => Picker.getMediaLibraryPermissionsAsync(true),
    request: () => Picker.requestMediaLibraryPermissionsAsync(true),
  },
  microphone: { check: getRecordingPermissionsAsync, request: requestRecordingPermissionsAsync },
  location: {
    check: Location.getForegroundPermissionsAsync,
    request: Location.requestForegroundPermissionsAsync,
  },
  notification: { check: Notifications.getPermissionsAsync, request: Notifications.requestPermissionsAsync },
  headset,
};

export const permissions: Permissions = {
  asksFirst: Platform.OS === 'android',
  async check(name) {
    const answer = await ways[name]?.check();
    if (!answer || answer.granted) return 'granted';
    return answer.canAskAgain ? 'undecided' : 'refused';
  },
  async request(name) {
    const answer = await ways[name]?.request();
    return !answer || answer.granted ? 'granted' : 'refused';
  },
  openSettings: () => Linking.openSettings(),
};
