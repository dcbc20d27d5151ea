import type { Phone } from '../phone';
import { animations } from './animations';
import { webRtc } from './calls';
import type { Kind } from './consents';
import { callSound } from './media';
import { webSockets } from './network';

/** Native modules that React Native and the libraries look for, but that no build of this app has. */
const absentModules = new Set([
  // Modules that only development builds have.
  'DevLoadingView',
  'DevMenu',
  'EXDevLauncher',
  'ExpoGo',
  'ExpoModulesCoreJSLogger',
  'FrameRateLogger',
  'JSCHeapCapture',
  'LogBox',
  'ReactDevToolsRuntimeSettingsModule',
  'ReactDevToolsSettingsManager',
  'RedBox',
  // Modules of packages that the app doesn't contain, and older names of modules that it has.
  'ExpoAppMetrics',
  'ExpoFontUtils',
  'ExpoModulesCore',
  'ExpoObserve',
  'ExpoTopicSubscriptionModule',
  'ExpoUpdates',
  'ExponentFileSystem',
  'NativeUnimoduleProxy',
  'PlatformLocalStorage',
  'RNC_AsyncSQLiteDBStorage',
  // Only Android builds have this module: `expo.ts` adds it there.
  'ExpoTrackingTransparency',
  // Modules of other companies, which the owner of a build adds.
  'CodeUpdate',
  'FacebookModule',
  'FeedbackModule',
  'PingppModule',
  'SpeechRecognitionModule',
  'WalleModule',
  'WeChatModule',
]);

/** Android's names of permissions. */
const permissions: Record<string, Kind> = {
  'android.permission.CAMERA': 'camera',
  'android.permission.RECORD_AUDIO': 'microphone',
  'android.permission.BLUETOOTH_CONNECT': 'headset',
};

const silent = { addListener() {}, removeListeners() {} };

/** The native module of AsyncStorage, which stores strings: on Android, in one SQLite database. */
function keyValueStore(phone: Phone) {
  const { asyncStorage } = phone;
  type Done = (errors?: Error[], result?: unknown) => void;
  /** On a full phone, deleting fails, too: SQLite needs room for its journal. */
  const full = [new Error('database or disk is full (code 13 SQLITE_FULL)')];
  return {
    multiGet: (keys: string[], done: Done) =>
      done(
        undefined,
        keys.map((key) => [key, asyncStorage.get(key) ?? null]),
      ),
    multiSet(pairs: [string, string][], done: Done) {
      if (phone.isFull) return done(full);
      for (const [key, value] of pairs) {
        if (typeof value !== 'string') return done([new Error(`${key} is no text`)]);
        asyncStorage.set(key, value);
      }
      done();
    },
    multiRemove(keys: string[], done: Done) {
      if (phone.isFull) return done(full);
      for (const key of keys) asyncStorage.delete(key);
      done();
    },
    getAllKeys: (done: Done) => done(undefined, [...asyncStorage.keys()]),
    clear(done: Done) {
      asyncStorage.clear();
      done();
    },
  };
}

/**
 * React Native's own native modules and those of its libraries. `clock` has the functions for microtasks and
 * idle callbacks, which end with the app.
 */
export function toolkit(phone: Phone, jpush: object | null, clock: object) {
  const { system, window } = phone;
  const ios = system === 'ios';
  const version = { major: 0, minor: 86, patch: 3 };
  const animated = animations(window, phone.tell);
  const sockets = webSockets(phone.network, phone.tell);
  const yes = (answer: (value: boolean) => void) => answer(true);
  const no = (answer: (value: boolean) => void) => answer(false);
  const links = {
    getInitialURL: async () => null,
    canOpenURL: async (address: string) => /^https?:/.test(address), // no build declares other URL schemes
    openURL: async (address: string) => void phone.opened.push(address),
    openSettings: async () => void phone.opened.push('settings'),
  };

  const modules: Record<string, object | null> = {
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => false }),
    NativeMicrotasksCxx: clock,
    NativeIdleCallbacksCxx: clock,
    NativePerformanceCxx: null,
    FileReaderModule: {},
    PlatformConstants: {
      getConstants: () =>
        ios
          ? {
              osVersion: '18.0',
              systemName: 'iOS',
              interfaceIdiom: 'phone',
              isTesting: false,
              reactNativeVersion: version,
            }
          : {
              Version: 35,
              Release: '15',
              Brand: 'google',
              Model: 'Pixel 9',
              uiMode: 'normal',
              isTesting: false,
              reactNativeVersion: version,
            },
    },
    DeviceInfo: { getConstants: () => ({ Dimensions: phone.dimensions() }), ...silent },
    SourceCode: { getConstants: () => ({ scriptURL: phone.bundle.address }) },
    ExceptionsManager: { reportException: phone.complain, ...silent },
    AppState: {
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (answer: (state: object) => void) => answer({ app_state: 'active' }),
      ...silent,
    },
    Appearance: { getColorScheme: () => 'dark', setColorScheme() {}, ...silent },
    I18nManager: { getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true }) },
    StatusBarManager: {
      getConstants: () => ({ HEIGHT: window.insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
      getHeight: (answer: (size: object) => void) => answer({ height: window.insets.top }),
      setStyle() {},
      setHidden() {},
      setColor() {},
      setTranslucent() {},
      setNetworkActivityIndicatorVisible() {},
      ...silent,
    },
    SettingsManager: { getConstants: () => ({ settings: {} }), setValues() {}, deleteValues() {} },
    DevSettings: { addMenuItem() {}, onFastRefresh() {}, reload: () => phone.start(), ...silent },
    KeyboardObserver: silent,
    DeviceEventManager: {
      invokeDefaultBackPressHandler() {
        phone.left = true;
      },
    },
    LinkingManager: { ...links, ...silent },
    IntentAndroid: links,
    AccessibilityInfo: {
      isReduceMotionEnabled: no,
      isTouchExplorationEnabled: no,
      isAccessibilityServiceEnabled: no,
      announceForAccessibility() {},
    },
    AccessibilityManager: {
      getCurrentReduceMotionState: no,
      getCurrentVoiceOverState: no,
      announceForAccessibility() {},
      ...silent,
    },
    Vibration: { vibrate() {}, vibrateByPattern() {}, cancel() {} },
    SoundManager: { playTouchSound() {} },
    ImageLoader: {
      getSize: async () => (ios ? [100, 100] : { width: 100, height: 100 }),
      prefetchImage: yes,
    },
    BlobModule: {
      getConstants: () => ({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: null }),
      addNetworkingHandler() {},
      addWebSocketHandler() {},
      removeWebSocketHandler() {},
      release() {},
    },
    DialogManagerAndroid: { getConstants: () => ({}) },
    PermissionsAndroid: {
      checkPermission: async (name: string) => phone.consents.has(permissions[name]),
      requestPermission: async (name: string) =>
        phone.consents.ask(permissions[name]) ? 'granted' : 'denied',
      shouldShowRequestPermissionRationale: async () => false,
    },
    WebRTCModule: webRtc(phone.consents, phone.tell),
    InCallManager: callSound(phone),
    JPushModule: jpush,
    Compressor: { compress: (film: string) => phone.encode(film), ...silent },
    WebSocketModule: sockets,
    Networking: silent,
    NativeDOMCxx: window.elements,
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    RNCAsyncStorage: keyValueStore(phone),
    RNCNetInfo: {
      configure() {},
      getCurrentState: async () => ({
        type: 'wifi',
        isConnected: phone.network.connected,
        isInternetReachable: null,
        details: {},
      }),
      ...silent,
    },
    RNSModule: {},
    RNGestureHandlerModule: {
      install: () => true,
      createGestureHandler() {},
      attachGestureHandler() {},
      updateGestureHandler() {},
      dropGestureHandler() {},
      flushOperations() {},
    },
    RNCWebViewModule: { shouldStartLoadWithLockIdentifier() {} },
    RNViewShot: null, // pages load this module for screenshots, though no test uses it
    RNCSafeAreaContext: {
      getConstants: () => ({
        initialWindowMetrics: { insets: window.insets, frame: { x: 0, y: 0, ...window.size } },
      }),
    },
  };

  function moduleOf(name: string): object | null {
    if (name in modules) return modules[name];
    if (!absentModules.has(name)) phone.complain(`No native module "${name}" is simulated yet`);
    return null;
  }
  return { moduleOf, end: () => sockets.closeAll() };
}
