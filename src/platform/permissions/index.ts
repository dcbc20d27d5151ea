import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import * as Picker from 'expo-image-picker';
import * as Location from 'expo-location';
import * as Notifications from 'expo-notifications';
import { Linking, Platform } from 'react-native';
import type { PermissionName, PermissionState, Permissions } from './types';

interface Answer {
  granted: boolean;
  status: string;
}

const stateOf = ({ granted, status }: Answer): PermissionState => {
  if (granted) return 'granted';
  return status === 'undetermined' ? 'undecided' : 'refused';
};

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
};

export const permissions: Permissions = {
  asksFirst: Platform.OS === 'android',
  async check(name) {
    const way = ways[name];
    return way ? stateOf(await way.check()) : 'granted';
  },
  async request(name) {
    const way = ways[name];
    return way ? stateOf(await way.request()) : 'granted';
  },
  openSettings: () => Linking.openSettings(),
};
