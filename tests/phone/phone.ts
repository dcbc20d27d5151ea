import { randomUUID } from 'node:crypto';
import { copyFileSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { format, types } from 'node:util';
import vm from 'node:vm';
import { encode } from 'jpeg-js';
import { Camera } from './native/camera';
import { Consents } from './native/consents';
import { expo } from './native/expo';
import { pathOf } from './native/files';
import { likeHermes } from './native/hermes';
import { jpush } from './native/jpush';
import { Keyboard } from './native/keyboard';
import type { Sound } from './native/media';
import { builtFor, developer, Network } from './native/network';
import { toolkit } from './native/toolkit';
import type { Insets } from './native/views';
import { Window } from './native/window';

export type System = 'android' | 'ios';

export interface Options {
  system: System;
  /** The address of the service that the app finds. */
  service: string;
  /** The build names that address itself, as every build but those of the tests does. */
  isBuiltForIt?: boolean;
  language?: string;
  /** A phone with a notch above and a home bar below, unless told otherwise. */
  size?: { width: number; height: number };
  insets?: Insets;
  /** The build has a key for JPush. */
  hasJpush?: boolean;
}

interface Bundle {
  script: vm.Script;
  /** Where the app believes that its code came from. */
  address: string;
}

const bundles = new Map<string, Bundle>();
/** What `npm test -- android ios` has built, read once for all phones of a process. */
function bundleFor(system: System, service = builtFor): Bundle {
  const known = bundles.get(system + service);
  if (known) return known;
  const folder = `dist/${system}/_expo/static/js/${system}`;
  const [name] = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const code = readFileSync(join(folder, name), 'utf8').replaceAll(builtFor, service);
  const address = code.includes('__DEV__=true')
    ? `http://${developer}/index.bundle?platform=${system}&dev=true`
    : { android: 'assets://index.android.bundle', ios: 'file:///app/main.jsbundle' }[system];
  const bundle = { script: new vm.Script(code, { filename: `${system}.js` }), address };
  bundles.set(system + service, bundle);
  return bundle;
}

/** The app hides this from its developers, too. */
const harmless = /^Non-serializable values were found in the navigation state/;

const running = new Set<Phone>();

/** What nobody has caught in an app is noted on its phone, and doesn't end the process that plays it. */
for (const event of ['unhandledRejection', 'uncaughtException'])
  process.removeAllListeners(event).on(event, (failure) => {
    for (const phone of running) phone.complain(failure);
  });

/** A phone with the app on it. The app, React Native and Expo are real; what the system does is played. */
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
  /** What lies in the phone's album, and in what order the member picks it. */
  readonly album: string[] = [];
  /** What has been opened outside the app: addresses, "settings". */
  readonly opened: string[] = [];
  readonly kept = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  /** To the secrets: it happens to Androids. */
  hasLostKey = false;
  readonly keyboard: Keyboard;
  readonly camera: Camera;
  /** The push services that have heard of this phone. */
  readonly introducedTo = new Set<string>();
  clipboard = '';
  badge = 0;
  /** Makes a film smaller, at another place. */
  encode = async (film: string): Promise<string> => {
    const copy = `${this.home}/cache/${randomUUID()}.mp4`;
    copyFileSync(pathOf(film), copy);
    return `file://${copy}`;
  };
  /** What an Android phone answers to whoever wants to follow its member. */
  advertisingId = () => 'an-advertising-id';
  /** Whatever would need more room than there is fails. */
  isFull = false;
  /** So many milliseconds the phone's clock is ahead: its member can set it at any time. */
  clockAhead = 0;
  timeZone = 'Asia/Shanghai';
  /** Android's back button has left the app. */
  left = false;
  /** Whatever a developer would see in red or yellow. */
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
      this.keyboard.look(views);
      this.camera.look(views);
    };
  }

  /** How often the app has started. */
  starts = 0;

  /** Starts the app, or starts it again: what is stored on the phone stays. */
  start(): void {
    this.app?.end();
    running.add(this);
    this.starts += 1;
    this.window.clear();
    this.app = new App(this);
  }

  end(): void {
    this.app?.end();
    running.delete(this);
  }

  readonly complain = (...details: unknown[]): void => {
    if (harmless.test(String(details[0]))) return;
    const words = details.map((one) => {
      const { message, stack } = Object(one) as Partial<Error>; // of another world: no `instanceof`
      return typeof stack === 'string' ? stack : (message ?? one);
    });
    this.complaints.push(format(...words));
  };

  /** An event of the system, to whoever listens in the app. */
  readonly tell = (event: string, payload?: object): void => this.app?.tell(event, payload);

  /** Another app is in front. */
  cover(isCovered: boolean): void {
    this.tell('appStateDidChange', { app_state: isCovered ? 'background' : 'active' });
  }

  /** What some module of the app exports by that name. */
  exported<Thing>(name: string): Thing {
    return this.app!.exported(name) as Thing;
  }

  /** What the app's code finds without an import. */
  globals(): string[] {
    return Object.getOwnPropertyNames(this.app!.scope);
  }

  /** A new picture lies in the album. */
  takePicture(width: number, height: number): void {
    const path = join(this.home, `picture-${this.album.length}.jpg`);
    writeFileSync(path, encode({ width, height, data: Buffer.alloc(width * height * 4, 0x80) }, 80).data);
    this.album.unshift(path);
  }

  /** A push that somebody else than Expo sent is touched. */
  tapPush(extras: Record<string, unknown>): void {
    this.app?.tapPush(extras);
  }

  /** One comes, and nobody touches it. */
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

  /** It is turned, folded or unfolded. */
  resize(width: number, height: number): void {
    this.window.resize(width, height);
    this.tell('didUpdateDimensions', this.dimensions());
  }
}

/** What the app offers to the native side. */
type Callable = Record<string, (...args: unknown[]) => void>;

/** The one view whose library still asks the native side what it takes. */
const callView = {
  NativeProps: { streamURL: 'String', mirror: 'boolean', objectFit: 'String', zOrder: 'number' },
  Commands: {},
  Constants: {},
};

interface Module {
  exports: Record<string, unknown>;
}
/** How a bundle lists its modules; the fifth thing that each is given is itself. */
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
    const context = vm.createContext(this.listening());
    this.scope = vm.runInContext('globalThis', context);
    likeHermes((code) => vm.runInContext(code, context), phone.system);
    this.setClock();
    // What the native side throws is an error in there, too.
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
    // What an ended app still had in hand mustn't cover what the next one draws.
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
    this.call('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {} });
  }

  /** A global object that notes what the code's modules export: tests open pages by the app's own means. */
  private listening() {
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

  /** Dates follow the phone's clock; timers and short spans don't. */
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

  /** What nobody has caught ends the app on a phone. */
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
    const once =
      (work: Work) =>
      (...args: unknown[]) => {
        if (this.ended) return;
        try {
          work(...args);
        } catch (failure) {
          this.crash(failure);
        }
      };
    const soon = (work: Work, wait: number) => keep(setTimeout(once(work), wait));
    return {
      setTimeout: (work: Work, wait?: number, ...args: unknown[]) =>
        keep(setTimeout(once(work), wait, ...args)),
      setInterval: (work: Work, wait?: number, ...args: unknown[]) =>
        keep(setInterval(once(work), wait, ...args)),
      setImmediate: (work: Work, ...args: unknown[]) => keep(setImmediate(once(work), ...args)),
      requestAnimationFrame: (work: Work) => soon(() => work(performance.now()), 16),
      requestIdleCallback: (work: Work) =>
        soon(() => work({ timeRemaining: () => 10, didTimeout: false }), 1),
      clearTimeout,
      clearInterval,
      clearImmediate,
      cancelAnimationFrame: clearTimeout,
      cancelIdleCallback: clearTimeout,
      queueMicrotask: (work: Work) => queueMicrotask(once(work)),
    };
  }
}
