import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import { fromTexts } from './details';
import type { Push } from './types';

type AskId = (answer: (id: { registerID: string }) => void) => void;

interface OnAndroid {
  setKeepLongConnInBackground(keep: boolean): void;
  init(): void;
  getRegistrationID: AskId;
  clearAllNotifications(): void;
  setBadgeNumber(count: { badge: number }): void;
}
interface OnIphones {
  getRegisterId: AskId;
  setBadge(count: { badge: number }): void;
}

interface Event {
  notificationEventType: 'notificationArrived' | 'notificationOpened' | 'notificationDismissed';
  extras?: Record<string, unknown>;
}

/**
 * The registration id, once `start` has requested it. Before that, no method of the module may be called: it
 * would report the phone to JPush.
 */
let id: Promise<string> | undefined;

/** Resolves after the first connection to JPush, which may take a while. */
function idFrom(askId: AskId): Promise<string> {
  id ??= new Promise((resolve) => {
    const ask = () =>
      askId(({ registerID }) => {
        if (!registerID) return;
        connected.remove();
        resolve(registerID);
      });
    const connected = DeviceEventEmitter.addListener('ConnectEvent', ask);
    ask();
  });
  return id;
}

const onAndroid = (native: OnAndroid): Push => ({
  start({ opened, received }) {
    const tell = ({ notificationEventType: what, extras }: Event) => {
      if (what === 'notificationOpened') opened(fromTexts(extras));
      else if (what === 'notificationArrived') received();
    };
    DeviceEventEmitter.addListener('NotificationEvent', tell);
    native.setKeepLongConnInBackground(true); // otherwise, nothing arrives while the app is in the background
    native.init(); // also reports the tap that launched the app
    this.registrationId();
  },
  registrationId: () => idFrom((answer) => native.getRegistrationID(answer)),
  clearAll() {
    if (id) native.clearAllNotifications();
    this.setBadge(0);
  },
  setBadge(badge) {
    if (id) native.setBadgeNumber({ badge });
  },
});

/** Apple delivers what JPush sends to an iPhone, so `system` receives it like any other push. */
const onIphones = (native: OnIphones, system: Push): Push => ({
  ...system,
  /** The app delegate starts JPush once the phone has a push token from Apple (see app.config.js). */
  registrationId: async () =>
    (await system.registrationId()) && idFrom((answer) => native.getRegisterId(answer)),
  setBadge(badge) {
    system.setBadge(badge);
    if (id) native.setBadge({ badge }); // JPush adds later pushes to this number
  },
});

/**
 * Adds JPush, the push service that also reaches phones where Google's can't. Only builds with a key for
 * JPush have its module.
 */
export function withJpush(system: Push): Push {
  const native = NativeModules.JPushModule;
  if (!native) return system;
  return Platform.OS === 'ios' ? onIphones(native, system) : onAndroid(native);
}
