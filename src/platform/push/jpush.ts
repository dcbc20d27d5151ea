import { DeviceEventEmitter, NativeModules } from 'react-native';
import { fromTexts } from './details';
import type { Push } from './types';

interface Native {
  init(): void;
  getRegistrationID(answer: (id: { registerID: string }) => void): void;
  clearAllNotifications(): void;
  setBadgeNumber(count: { badge: number }): void;
}

interface Event {
  notificationEventType: 'notificationArrived' | 'notificationOpened' | 'notificationDismissed';
  extras?: Record<string, unknown>;
}

/** Android's push service where Google's can't be reached. Only builds with a key for it have the module. */
const native: Native | null | undefined = NativeModules.JPushModule;

/** Comes with the first connection, which may take a while. */
const idOf = (service: Native) =>
  new Promise<string>((resolve) => {
    const ask = () =>
      service.getRegistrationID(({ registerID }) => {
        if (!registerID) return;
        connected.remove();
        resolve(registerID);
      });
    const connected = DeviceEventEmitter.addListener('ConnectEvent', ask);
    ask();
  });

/** Since the start. Before it, nothing at all may be asked of the module: it would tell its service of the phone. */
let id: Promise<string> | undefined;

export const jpush: Push | undefined = native
  ? {
      start({ opened, received }) {
        const tell = ({ notificationEventType: what, extras }: Event) => {
          if (what === 'notificationOpened') opened(fromTexts(extras));
          else if (what === 'notificationArrived') received(fromTexts(extras));
        };
        DeviceEventEmitter.addListener('NotificationEvent', tell);
        native.init(); // tells of the tap that launched the app, too
        id = idOf(native);
      },
      registrationId: async () => (await id) ?? null,
      clearAll() {
        if (id) native.clearAllNotifications();
        this.setBadge(0);
      },
      setBadge(badge) {
        if (id) native.setBadgeNumber({ badge });
      },
    }
  : undefined;
