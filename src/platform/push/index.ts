import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { fromTexts } from './details';
import { withJpush } from './jpush';
import type { Notification, Push } from './types';

/**
 * The details of a notification. On iPhones, `content.data` only has the details that Expo's own push service
 * has sent; those of other services stay in the trigger's payload.
 */
const detailsOf = ({ request: { content, trigger } }: Notifications.Notification): Notification => {
  if (Platform.OS === 'ios')
    return { ...(trigger && 'payload' in trigger ? trigger.payload : undefined), ...content.data };
  return fromTexts(content.data);
};

/** Asks the member to allow notifications. Android asks only once the app has a channel for them. */
async function askConsent(): Promise<void> {
  if (Platform.OS === 'android') {
    const importance = Notifications.AndroidImportance.HIGH;
    await Notifications.setNotificationChannelAsync('default', { name: 'Corvida', importance });
  }
  await Notifications.requestPermissionsAsync();
}

const systemPush: Push = {
  start({ opened, received }) {
    let last = '';
    const tapped = ({ notification }: Notifications.NotificationResponse) => {
      // The tap that launched the app is reported twice, and again after each restart unless it is cleared.
      Notifications.clearLastNotificationResponse();
      if (notification.request.identifier === last) return;
      last = notification.request.identifier;
      opened(detailsOf(notification));
    };
    Notifications.addNotificationResponseReceivedListener(tapped);
    Notifications.addNotificationReceivedListener(() => received());
    const launching = Notifications.getLastNotificationResponse();
    if (launching) tapped(launching);
  },
  async registrationId() {
    // Without permission, or without a push service in this build, nothing can be delivered here.
    const token = await Notifications.getDevicePushTokenAsync().catch(() => null);
    return token && String(token.data);
  },
  clearAll() {
    Notifications.dismissAllNotificationsAsync().catch(() => {});
    this.setBadge(0);
  },
  setBadge: (count) => {
    Notifications.setBadgeCountAsync(count).catch(() => {});
  },
};

const service = withJpush(systemPush);
let isStarted = false;

export const push: Push = {
  ...service,
  start(listeners) {
    isStarted = true;
    askConsent().catch(() => {});
    service.start(listeners);
  },
  registrationId: async () => (isStarted ? service.registrationId() : null),
};
