import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import * as Location from 'expo-location';
import * as Notifications from 'expo-notifications';
import { Linking, Platform } from 'react-native';
import type { PermissionName, PermissionState, Permissions } from './types';

interface Answer {
  granted: boolean;
  canAskAgain: boolean;
  status: string;
}

const stateOf = ({ granted, status }: Answer): PermissionState => {
  if (granted) return 'granted';
  return status === 'undetermined' ? 'undecided' : 'refused';
};

type Ways = { check(): Promise<Answer>; request(): Promise<Answer> };

/** Camera and album ask by themselves when they are opened; calls and files need no consent any more. */
const ways: Partial<Record<PermissionName, Ways>> = {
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
