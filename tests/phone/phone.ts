import { randomUUID } from 'node:crypto';
import { copyFileSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { format, types } from 'node:util';
import vm from 'node:vm';
import { encode } from 'jpeg-js';
import type { config as Config } from '../../src/core/config';
import { Camera } from './native/camera';
import { Consents } from './native/consents';
import { expo } from './native/expo';
import { pathOf } from './native/files';
import { likeHermes } from './native/hermes';
import { jpush } from './native/jpush';
import { Keyboard } from './native/keyboard';
import type { Sound } from './native/media';
import { bundledServiceUrl, devServerAddress, Network } from './native/network';
import { toolkit } from './native/toolkit';
import type { Insets } from './native/views';
import { Window } from './native/window';

export type System = 'android' | 'ios';

export interface Options {
  system: System;
  /** The address of the service that the app talks to. */
  service: string;
  /**
   * Whether the bundle contains the address of `service`, as a release does. Otherwise the phone's network
   * redirects requests.
   */
  isBuiltForIt?: boolean;
  language?: string;
  /** By default, the screen and insets of a phone with a notch and a home bar. */
  size?: { width: number; height: number };
  insets?: Insets;
  /** The build has a key for JPush. */
  hasJpush?: boolean;
}

interface Bundle {
  script: vm.Script;
  /** The URL from which the app believes that its code was loaded. */
  address: string;
}

/** The content of a grey picture, by its size. */
const pictures = new Map<string, Buffer>();
function pictureOf(width: number, height: number): Buffer {
  const size = `${width} × ${height}`;
  const picture =
    pictures.get(size) ?? encode({ width, height, data: Buffer.alloc(width * height * 4, 0x80) }, 80).data;
  pictures.set(size, picture);
  return picture;
}

const bundles = new Map<string, Bundle>();
/** The bundle that `npm test -- android ios` has built, cached for all phones of this process. */
function bundleFor(system: System, service = bundledServiceUrl): Bundle {
  const known = bundles.get(system + service);
  if (known) return known;
  const folder = `dist/${system}/_expo/static/js/${system}`;
  const [name] = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const code = readFileSync(join(folder, name), 'utf8').replaceAll(bundledServiceUrl, service);
  const address = code.includes('__DEV__=true')
    ? `http://${devServerAddress}/index.bundle?platform=${system}&dev=true`
    : { android: 'assets://index.android.bundle', ios: 'file:///app/main.jsbundle' }[system];
  const bundle = { script: new vm.Script(code, { filename: `${system}.js` }), address };
  bundles.set(system + service, bundle);
  return bundle;
}

/** A warning that the app hides from its developers, too. */
const harmless = /^Non-serializable values were found in the navigation state/;

const running = new Set<Phone>();

/**
 * Errors that an app doesn't catch are added to the complaints of all phones. They
 * don't end the test process.
 */
for (const event of ['unhandledRejection', 'uncaughtException'])
  process.removeAllListeners(event).on(event, (failure) => {
    for (const phone of running) phone.complain(failure);
  });

/** A phone with the app on it. The app, React Native and Expo are real; the native side is simulated. */
export class Phone {
  readonly system: System;
  readonly bundle: Bundle;
  readonly language: string;
  readonly hasJpush: boolean;
  readonly home = mkdtempSync(join(tmpdir(), 'corvida-phone-'));
  readonly window: Window;
  readonly network: Network;
  readonly consents = new Consents();
  readonly sound: Sound = { isTaken: false, mayRecord: false, heard: new Set() };
  /**
   * The paths of the pictures and films in the phone's album, in the order in which the member picks them.
   */
  readonly album: string[] = [];
  /** What the app has opened outside itself: URLs, or "settings". */
  readonly opened: string[] = [];
  readonly asyncStorage = new Map<string, string>();
  /** The content of Expo's SecureStore. */
  readonly secrets = new Map<string, string>();
  /** The key that decrypts `secrets` is lost, as happens on Android: reading them throws. */
  hasLostKey = false;
  readonly keyboard: Keyboard;
  readonly camera: Camera;
  /** The push services with which the app has registered this phone. */
  readonly pushServices = new Set<string>();
  clipboard = '';
  badge = 0;
  /** Compresses a film: returns the URI of a copy. Tests replace it. */
  encode = async (film: string): Promise<string> => {
    const copy = `${this.home}/cache/${randomUUID()}.mp4`;
    copyFileSync(pathOf(film), copy);
    return `file://${copy}`;
  };
  /** Returns Android's advertising id. Tests replace it. */
  advertisingId = () => 'an-advertising-id';
  /** Android ends the app while its camera is open. The next start can get the photo from the system. */
  isShortOfMemory = false;
  lostPhoto?: object;
  /** The storage is full: writes that need more room fail. */
  isFull = false;
  /** How many milliseconds the phone's clock is ahead. Members can set it at any time. */
  clockAhead = 0;
  timeZone = 'Asia/Shanghai';
  /** The member has left the app with the back button or a swipe. */
  left = false;
  /** Errors and warnings that the app has logged or not caught. */
  readonly complaints: string[] = [];

  private app?: App;

  constructor({ system, service, isBuiltForIt, language = 'en-GB', size, insets, hasJpush }: Options) {
    this.system = system;
    this.bundle = bundleFor(system, isBuiltForIt ? service : undefined);
    this.language = language;
    this.hasJpush = hasJpush === true;
    this.network = new Network(service);
    this.window = new Window(
      size ?? { width: 375, height: 812 },
      insets ?? { top: 44, left: 0, right: 0, bottom: 34 },
    );
    this.keyboard = new Keyboard(this);
    this.camera = new Camera(this);
    this.window.onDrawn = (views) => {
      this.keyboard.onLayout(views);
      this.camera.onLayout(views);
    };
  }

  /** Stores what a sign-in leaves on the phone. */
  keepLogin(token: string): void {
    this.secrets.set('token', token);
    this.asyncStorage.set('isTrackOpenApp', 'true'); // without any settings, it would be a new installation
  }

  starts = 0;

  /** Starts the app, or starts it again: what is stored on the phone stays. */
  start(): void {
    this.app?.end();
    running.add(this);
    this.starts += 1;
    this.window.clear();
    this.app = new App(this);
    // The tests' fingers press what is there now, and need no time to see it.
    this.exported<typeof Config>('config').timeToReact = Number.NEGATIVE_INFINITY;
  }

  end(): void {
    this.app?.end();
    this.window.clear();
    running.delete(this);
  }

  readonly complain = (...details: unknown[]): void => {
    if (harmless.test(String(details[0]))) return;
    const words = details.map((one) => {
      // `instanceof Error` would be false for errors from another `vm` context.
      const { message, stack } = Object(one) as Partial<Error>;
      return typeof stack === 'string' ? stack : (message ?? one);
    });
    this.complaints.push(format(...words));
  };

  /** Sends an event of the system to the app's listeners. */
  readonly tell = (event: string, payload?: object): void => this.app?.tell(event, payload);

  /** Another app covers the tested app, or the tested app returns to the front. */
  cover(isCovered: boolean): void {
    this.tell('appStateDidChange', { app_state: isCovered ? 'background' : 'active' });
  }

  /** The system closes the app's window and opens another one, while the app's code goes on running. */
  replaceWindow(): void {
    this.app!.closeWindow();
    this.app!.openWindow();
  }

  /** Returns the export called `name` from any module of the app that has run. */
  exported<Thing>(name: string): Thing {
    return this.app!.exported(name) as Thing;
  }

  /** The names of all global variables of the app. */
  globals(): string[] {
    return Object.getOwnPropertyNames(this.app!.scope);
  }

  /** Adds a new picture to the album, as the first one. */
  takePicture(width: number, height: number): void {
    const path = join(this.home, `picture-${this.album.length}.jpg`);
    writeFileSync(path, pictureOf(width, height));
    this.album.unshift(path);
  }

  /** The member taps a push notification that was not sent through Expo. */
  tapPush(extras: Record<string, unknown>): void {
    this.app?.tapPush(extras);
  }

  /** A push notification arrives, and nobody taps it. */
  receivePush(extras: Record<string, unknown>): void {
    this.app?.receivePush(extras);
  }

  dimensions() {
    const { width, height } = this.window.size;
    const points = { width, height, scale: 3, fontScale: 1 };
    const pixels = { ...points, width: width * 3, height: height * 3, densityDpi: 480 };
    return this.system === 'ios'
      ? { window: points, screen: points }
      : { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
  }

  /** The window gets another size: the phone is turned, folded or unfolded. */
  resize(width: number, height: number): void {
    this.window.resize(width, height);
    this.tell('didUpdateDimensions', this.dimensions());
  }
}

/** A JavaScript module that the native side can call. */
type Callable = Record<string, (...args: unknown[]) => void>;

/** The view of a call's video: only its library still asks the native side which props a view has. */
const callView = {
  NativeProps: { streamURL: 'String', mirror: 'boolean', objectFit: 'String', zOrder: 'number' },
  Commands: {},
  Constants: {},
};

interface Module {
  exports: Record<string, unknown>;
}
/** The factory of a module in Metro's bundles. Its fifth argument is the module. */
type Run = (...given: [unknown, unknown, unknown, unknown, Module, ...unknown[]]) => void;
type Define = (run: Run, ...rest: unknown[]) => void;

/** One run of the app, from its start to its end. */
class App {
  readonly scope: Record<string, unknown>;
  private readonly callable = new Map<string, Callable | (() => Callable)>();
  private readonly timers = new Set<NodeJS.Timeout | NodeJS.Immediate>();
  private readonly modules: Module[] = [];
  private ended = false;
  private readonly stop: () => void;
  readonly tapPush: (extras: Record<string, unknown>) => void;
  readonly receivePush: (extras: Record<string, unknown>) => void;

  constructor(private readonly phone: Phone) {
    const context = vm.createContext(this.globalObject());
    this.scope = vm.runInContext('globalThis', context);
    likeHermes((code) => vm.runInContext(code, context), phone.system);
    this.setClock();
    // Errors of this process must be instances of the app's own `Error`, too.
    const errors = this.scope.Error as ErrorConstructor;
    const { [Symbol.hasInstance]: isInstance } = Function.prototype;
    Object.defineProperty(errors, Symbol.hasInstance, {
      value(one: unknown) {
        return isInstance.call(this, one) || (this === errors && types.isNativeError(one));
      },
    });
    const pushes = phone.hasJpush ? jpush(phone) : undefined;
    const clock = this.clock();
    const native = toolkit(phone, pushes?.module ?? null, clock);
    const { scope, tap, arrive, end } = expo(phone, pushes?.start);
    this.stop = () => {
      native.end();
      end();
    };
    this.tapPush = pushes?.tap ?? tap;
    this.receivePush = arrive;
    const { manager } = phone.window;
    // An ended app may still finish a render, which must not replace the views of the restarted app.
    const completeRoot: typeof manager.completeRoot = (...drawn) => {
      if (!this.ended) manager.completeRoot(...drawn);
    };
    Object.assign(this.scope, clock, {
      expo: scope,
      nativeFabricUIManager: { ...manager, completeRoot },
      __turboModuleProxy: native.moduleOf,
      nativeModuleProxy: new Proxy({}, { get: (_, name) => native.moduleOf(String(name)) }),
      __nativeComponentRegistry__hasComponent: () => true,
      HermesInternal: {
        hasPromise: () => true,
        enablePromiseRejectionTracker() {},
        getRuntimeProperties: () => ({}),
      },
      RN$Bridgeless: true,
      RN$enableMicrotasksInReact: true,
      RN$registerCallableModule: (name: string, module: Callable) => void this.callable.set(name, module),
      RN$handleException: (failure: unknown) => {
        phone.complain(failure);
        return true;
      },
      RN$LegacyInterop_UIManager_getConstants: () => ({ RTCVideoView: callView }),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({
        NativeProps: {},
        Commands: {},
        Constants: {},
      }),
      nativePerformanceNow: () => performance.now(),
      performance,
      TextEncoder,
      TextDecoder,
      atob,
      btoa,
      console: { ...console, log() {}, info() {}, debug() {}, warn: phone.complain, error: phone.complain },
    });
    phone.bundle.script.runInContext(context);
    this.openWindow();
  }

  /** The number of the window's root view. Each new window adds 10, as in React Native: 1, 11, 21 … */
  private rootTag = -9;

  openWindow(): void {
    this.rootTag += 10;
    this.call('AppRegistry', 'runApplication', 'main', { rootTag: this.rootTag, initialProps: {} });
  }

  closeWindow(): void {
    (this.scope.RN$stopSurface as (rootTag: number) => void)(this.rootTag);
  }

  /**
   * The global object for the bundle. It collects the bundle's modules, so that
   * `exported` finds their exports.
   */
  private globalObject() {
    const { modules } = this;
    let define: Define;
    return {
      get __d() {
        return define;
      },
      set __d(real: Define) {
        define = (run, ...rest) =>
          real(
            (...given) => {
              modules.push(given[4]);
              run(...given);
            },
            ...rest,
          );
      },
    };
  }

  /** Makes `Date` follow the phone's clock. Timers and `performance.now()` don't. */
  private setClock(): void {
    const { phone, scope } = this;
    const Real = scope.Date as DateConstructor;
    const now = () => Real.now() + phone.clockAhead;
    scope.Date = new Proxy(Real, {
      construct: (_, given, made) => Reflect.construct(Real, given.length ? given : [now()], made),
      get: (_, name) => (name === 'now' ? now : Reflect.get(Real, name)),
    });
  }

  exported(name: string): unknown {
    const found = this.modules.find(({ exports }) => exports && Object.hasOwn(exports, name));
    if (!found) throw new Error(`Nothing that has run exports "${name}"`);
    return found.exports[name];
  }

  private call(module: string, method: string, ...args: unknown[]): void {
    const found = this.callable.get(module);
    if (!found) throw new Error(`The app hasn't come as far as to offer ${module}`);
    (typeof found === 'function' ? found() : found)[method](...args);
  }

  /** Reports an error that nothing has caught, which ends the app on a phone. */
  private crash(failure: unknown): void {
    this.phone.complain(failure);
    (this.scope.ErrorUtils as { reportFatalError(failure: unknown): void }).reportFatalError(failure);
  }

  tell(event: string, payload?: object): void {
    if (this.ended) return;
    try {
      this.call('RCTDeviceEventEmitter', 'emit', event, payload);
    } catch (failure) {
      this.crash(failure);
    }
  }

  end(): void {
    this.ended = true;
    this.stop();
    for (const timer of this.timers) {
      clearTimeout(timer as NodeJS.Timeout);
      clearImmediate(timer as NodeJS.Immediate);
    }
  }

  /** Timers that end with the app. */
  private clock() {
    type Work = (...args: unknown[]) => void;
    const keep = <Timer extends NodeJS.Timeout | NodeJS.Immediate>(timer: Timer) => {
      this.timers.add(timer);
      return timer;
    };
    const guarded =
      (work: Work) =>
      (...args: unknown[]) => {
        if (this.ended) return;
        try {
          work(...args);
        } catch (failure) {
          this.crash(failure);
        }
      };
    const runAfter = (work: Work, wait: number) => keep(setTimeout(guarded(work), wait));
    return {
      setTimeout: (work: Work, wait?: number, ...args: unknown[]) =>
        keep(setTimeout(guarded(work), wait, ...args)),
      setInterval: (work: Work, wait?: number, ...args: unknown[]) =>
        keep(setInterval(guarded(work), wait, ...args)),
      setImmediate: (work: Work, ...args: unknown[]) => keep(setImmediate(guarded(work), ...args)),
      requestAnimationFrame: (work: Work) => runAfter(() => work(performance.now()), 16),
      requestIdleCallback: (work: Work) =>
        runAfter(() => work({ timeRemaining: () => 10, didTimeout: false }), 1),
      clearTimeout,
      clearInterval,
      clearImmediate,
      cancelAnimationFrame: clearTimeout,
      cancelIdleCallback: clearTimeout,
      queueMicrotask: (work: Work) => queueMicrotask(guarded(work)),
    };
  }
}
