import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import { join } from 'node:path';
import type { Phone } from '../phone';
import { database } from './database';
import { fileSystem } from './files';
import { asTexts } from './jpush';
import { audio, films, picker, pictures } from './media';
import { EventEmitter, NativeModule, nativeModule, SharedObject, SharedRef } from './modules';
import { requests } from './network';

/** The props and events of Expo's views. React Native passes no other props on, except styles. */
const views: Record<string, { props: string[]; events?: string[] }> = {
  ExpoImage: {
    props: ['source', 'placeholder', 'contentFit', 'contentPosition', 'transition', 'tintColor', 'autoplay'],
    events: ['onLoadStart', 'onProgress', 'onError', 'onLoad', 'onDisplay'],
  },
  ExpoLinearGradient: { props: ['colors', 'startPoint', 'endPoint', 'locations'] },
  ExpoVideo: { props: ['player', 'nativeControls', 'contentFit'], events: ['onFirstFrameRender'] },
  ExpoCamera: {
    props: ['facing', 'mode', 'mute', 'videoQuality'],
    events: ['onCameraReady', 'onMountError', 'onPictureSaved'],
  },
};

function getViewConfig(name: string) {
  const { props, events = [] } = views[name] ?? { props: [] };
  return {
    validAttributes: Object.fromEntries([...props, ...events].map((prop) => [prop, true])),
    directEventTypes: Object.fromEntries(
      events.map((event) => [event.replace(/^on/, 'top'), { registrationName: event }]),
    ),
  };
}

/** A push notification as `expo-notifications` hands it to the app: Android's has only strings as data. */
const notificationOf = ({ system }: Phone, extras: Record<string, unknown>) => ({
  date: Date.now(),
  request: {
    identifier: randomUUID(),
    content: { title: null, body: null, data: system === 'ios' ? null : asTexts(extras) },
    trigger:
      system === 'ios'
        ? { type: 'push', payload: { aps: {}, ...extras } }
        : { type: 'push', remoteMessage: {} },
  },
});

function notifications(phone: Phone) {
  let last: object | null = null;
  const emitter = nativeModule({
    getLastNotificationResponse: () => last,
    clearLastNotificationResponse: () => {
      last = null;
    },
  });
  /** The member taps a push notification that was not sent through Expo. */
  const tap = (extras: Record<string, unknown>) => {
    last = {
      actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
      notification: notificationOf(phone, extras),
    };
    emitter.emit('onDidReceiveNotificationResponse', last);
  };
  /** A push notification arrives while the app is in front, or only covered by the system's notifications. */
  const arrive = (extras: Record<string, unknown>) =>
    emitter.emit('onDidReceiveNotification', notificationOf(phone, extras));
  return { emitter, tap, arrive };
}

/** Expo's native modules. `onToken` is called when the phone has got its push token. */
export function expo(phone: Phone, onToken?: () => void) {
  const { consents, home, secrets, system } = phone;
  const cache = join(home, 'cache');
  const { emitter, tap, arrive } = notifications(phone);
  const checkKey = () => {
    if (phone.hasLostKey) throw new Error('Could not decrypt the value');
  };
  const read = (key: string) => {
    if (secrets.has(key)) checkKey();
    return secrets.get(key) ?? null;
  };
  const write = (value: string, key: string) => {
    checkKey();
    secrets.set(key, value);
  };

  const db = database(phone);

  const modules: Record<string, object> = {
    FileSystem: fileSystem(home, phone.network),
    ExpoSQLite: db,
    ExpoFetchModule: requests(phone.network),
    ExpoAudio: audio(phone, cache),
    ExpoVideo: films(cache),
    ExpoImageManipulator: pictures(cache),
    ExponentImagePicker: picker(phone, cache),
    ExpoImage: nativeModule({
      Image: SharedRef,
      getCachePathAsync: async () => null,
      clearDiskCache: async () => true,
      clearMemoryCache: async () => true,
    }),
    ExpoSecureStore: nativeModule({
      getValueWithKeyAsync: async (key: string) => read(key),
      getValueWithKeySync: read,
      setValueWithKeyAsync: async (value: string, key: string) => write(value, key),
      setValueWithKeySync: write,
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    }),
    ExpoCrypto: nativeModule({
      randomUUID: () => randomUUID(),
      getRandomValues: (bytes: Uint8Array) => void randomFillSync(bytes),
      digest: (algorithm: string, out: Uint8Array, data: Uint8Array) =>
        out.set(createHash(algorithm.replace('-', '')).update(data).digest()),
      digestStringAsync: async (
        algorithm: string,
        text: string,
        { encoding }: { encoding: 'hex' | 'base64' },
      ) => createHash(algorithm.replace('-', '')).update(text).digest(encoding),
    }),
    ExpoCryptoAES: nativeModule({ EncryptionKey: SharedObject, SealedData: SharedObject }),
    ExpoLocalization: nativeModule({
      getLocales: () => [{ languageTag: phone.language, languageCode: phone.language.slice(0, 2) }],
      getCalendars: () => [{ timeZone: phone.timeZone }],
    }),
    ExpoApplication: nativeModule({
      applicationId: 'club.corvida.app',
      applicationName: 'Corvida',
      nativeApplicationVersion: '2.9.2',
      nativeBuildVersion: '1',
    }),
    ExpoDevice: nativeModule({
      isDevice: true,
      manufacturer: system === 'ios' ? 'Apple' : 'Google',
      modelName: system === 'ios' ? 'iPhone 16' : 'Pixel 9',
      osVersion: system === 'ios' ? '18.0' : '15',
      totalMemory: 8e9,
      deviceType: 1,
    }),
    ExponentConstants: nativeModule({ executionEnvironment: 'bare', manifest: {}, statusBarHeight: 44 }),
    ExpoAsset: nativeModule({ downloadAsync: async (address: string) => address }),
    ExpoFontLoader: nativeModule({ getLoadedFonts: () => [], loadAsync: async () => {} }),
    ExpoClipboard: nativeModule({
      getStringAsync: async () => phone.clipboard,
      setStringAsync: async (text: string) => {
        phone.clipboard = text;
        return true;
      },
    }),
    ExpoKeepAwake: nativeModule({ activate: async () => true, deactivate: async () => true }),
    ExpoLinearGradient: nativeModule({}),
    ExpoCamera: phone.camera.module,
    ExpoSplashScreen: nativeModule({ hide() {}, preventAutoHideAsync: async () => true }),
    ...(system === 'android' && {
      ExpoTrackingTransparency: nativeModule({ getAdvertisingId: () => phone.advertisingId() }),
    }),
    ExpoMediaLibraryNext: nativeModule({
      ...consents.module('photos', 'getPermissionsAsync', 'requestPermissionsAsync'),
      Query: SharedObject,
      Album: SharedObject,
      Asset: class extends SharedObject {
        static async create(address: string) {
          phone.album.push(address);
          return new this();
        }
      },
    }),
    ExpoLocation: nativeModule({
      ...consents.module('location', 'getForegroundPermissionsAsync', 'requestForegroundPermissionsAsync'),
      async getCurrentPositionAsync() {
        if (!consents.has('location')) throw new Error('The app may not know the place');
        return { coords: { latitude: 31.2, longitude: 121.4 } };
      },
    }),
    ExpoNotificationsEmitter: emitter,
    ExpoNotificationPermissionsModule: nativeModule(
      consents.module('notifications', 'getPermissionsAsync', 'requestPermissionsAsync'),
    ),
    ExpoPushTokenManager: nativeModule({
      async getDevicePushTokenAsync() {
        phone.pushServices.add(system);
        onToken?.();
        return `${system}-token`;
      },
    }),
    NotificationsServerRegistrationModule: nativeModule({ getRegistrationInfoAsync: async () => null }),
    ExpoNotificationChannelGroupManager: nativeModule({}),
    ExpoNotificationCategoriesModule: nativeModule({}),
    ExpoBackgroundNotificationTasksModule: nativeModule({}),
    ExpoNotificationsHandlerModule: nativeModule({}),
    ExpoNotificationScheduler: nativeModule({}),
    ExpoNotificationPresenter: nativeModule({ dismissAllNotificationsAsync: async () => {} }),
    ExpoNotificationChannelManager: nativeModule({ setNotificationChannelAsync: async () => ({}) }),
    ExpoBadgeModule: nativeModule({
      setBadgeCountAsync: async (count: number) => {
        phone.badge = count;
        return true;
      },
    }),
  };

  for (const [name, module] of Object.entries(modules)) Object.assign(module, { __expo_module_name__: name });

  return {
    tap,
    arrive,
    end: () => db.end(),
    scope: {
      EventEmitter,
      NativeModule,
      SharedObject,
      SharedRef,
      modules,
      getViewConfig,
      uuidv4: () => randomUUID(),
      reloadAppAsync: async () => void phone.start(),
    },
  };
}
