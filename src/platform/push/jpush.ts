import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import { fromTexts } from './details';
import type { Push } from './types';

type AskId = (answer: (id: { registerID: string }) => void) => void;

interface Native {
  /** Android's. An iPhone's project starts it as soon as Apple has a token for the phone. */
  init(): void;
  getRegistrationID: AskId;
  /** The same on iPhones. */
  getRegisterId: AskId;
  clearAllNotifications(): void;
  setBadgeNumber(count: { badge: number }): void;
}

interface Event {
  notificationEventType: 'notificationArrived' | 'notificationOpened' | 'notificationDismissed';
  extras?: Record<string, unknown>;
}

/** The push service that also reaches phones where Google's can't. Only builds with a key for it have the module. */
const native: Native | null | undefined = NativeModules.JPushModule;
const isAndroid = Platform.OS === 'android';

/** Comes with the first connection, which may take a while. */
const idOf = (service: Native) =>
  new Promise<string>((resolve) => {
    const ask = () =>
      service[isAndroid ? 'getRegistrationID' : 'getRegisterId'](({ registerID }) => {
        if (!registerID) return;
        connected.remove();
        resolve(registerID);
      });
    const connected = DeviceEventEmitter.addListener('ConnectEvent', ask);
    ask();
  });

/** Since the start. Before it, nothing at all may be asked of the module: it would tell its service of the phone. */
let id: Promise<string> | undefined;

/** What JPush knows this phone by. */
export const idAtJpush = native
  ? () => {
      id ??= idOf(native);
      return id;
    }
  : undefined;

/** Shows Android's pushes, too. What it sends to an iPhone comes through Apple like any other push. */
export const jpush: Push | undefined =
  native && idAtJpush && isAndroid
    ? {
        start({ opened, received }) {
          const tell = ({ notificationEventType: what, extras }: Event) => {
            if (what === 'notificationOpened') opened(fromTexts(extras));
            else if (what === 'notificationArrived') received(fromTexts(extras));
          };
          DeviceEventEmitter.addListener('NotificationEvent', tell);
          native.init(); // tells of the tap that launched the app, too
          idAtJpush();
        },
        registrationId: idAtJpush,
        clearAll() {
          if (id) native.clearAllNotifications();
          this.setBadge(0);
        },
        setBadge(badge) {
          if (id) native.setBadgeNumber({ badge });
        },
      }
    : undefined;
