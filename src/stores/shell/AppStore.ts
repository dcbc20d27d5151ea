import { appApi } from '../../api/appApi';
import { userApi } from '../../api/userApi';
import { config, getEnvEndPoints } from '../../core/config';
import { debugRecorder } from '../../core/debugRecorder';
import { ApiEvent, type RuntimeEnv } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { eventConfig } from '../../core/eventConfig';
import { membersCode } from '../../core/membersCode';
import { monotonicNow } from '../../core/monotonicNow';
import { type MainTab, MainTabRootFromType, mainTabs } from '../../core/navigation';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import type { Language } from '../../core/session';
import type { BackendConfig, FrameOffer } from '../../models/backendConfig';
import type { AvatarFrame } from '../../models/user/UserBase';
import type { AppStateName } from '../../platform/appState/types';
import { device } from '../../platform/device';
import { network } from '../../platform/network';
import { push } from '../../platform/push';
import type { Socket } from '../../platform/socket/types';
import { windowSize } from '../../platform/window';
import { loadDictionary } from '../../services/language/dictionary';
import { translateService } from '../../services/language/translateService';
import { clamp } from '../../utils/clamp';
import { TimeUtils } from '../../utils/time/TimeUtils';

/** A push notification that the member tapped, until a screen has handled it. */
interface JpushMsg {
  type: number;
  userId: string | undefined;
  /** The push's details as JSON text. */
  extraContent: string | null;
}

interface PushExtras {
  quillfen_type?: number | string;
  quillfen_user_id?: string;
  quillfen_content?: unknown;
}

/** Any server can push to a phone: extras that can't be parsed open nothing, and must not crash the app. */
function readExtras(text: string | undefined): PushExtras | null {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}

/** Milliseconds without a ping after which a socket is replaced when the app returns to the foreground. */
const staleSocket = 15_000;
const socketVersion = '2.0';

const position = (tab: string | undefined) => mainTabs.indexOf(tab as MainTab);

function side(difference: number): MainTabRootFromType {
  if (difference === 0) return MainTabRootFromType.Current;
  return difference > 0 ? MainTabRootFromType.Left : MainTabRootFromType.Right;
}

/** The state of the app as a whole: server, socket, network, language, route, backend configuration. */
export class AppStore {
  static readonly version = config.version;

  runtimeEnv: RuntimeEnv = config.runTimeEnv;
  isSocketConnect = false;
  /** When the socket last connected, by `monotonicNow`. */
  connectedAt = 0;
  isNetConnect = true;
  /**
   * Whether the service has answered what the phone asked after it connected. The messages that were missed are
   * sent before that.
   */
  hasSentMissed = false;
  /** Goes up when the socket or the network is back: failed loads are then worth another try. */
  comebacks = 0;
  lang: Language | undefined = undefined;
  translation: Record<string, string> | undefined = undefined;
  /** False while a batch of messages that came in the member's absence is being stored. */
  receiveOnlineClubMsgFlag = true;
  receiveOnlinePrivateMsgFlag = true;
  receiveOnlinePartyMsgFlag = true;
  rootRoute: string | undefined = undefined;
  mainTabRoute: string | undefined = undefined;
  previousMainTabRoute: string | undefined = undefined;
  route: { current: string } | undefined = undefined;
  backendConfig: BackendConfig | undefined = undefined;
  private configuredAt = Number.NEGATIVE_INFINITY;
  lastJpushMsg: JpushMsg | null = null;
  animalsGameDiamond: number | undefined = undefined;
  appState: AppStateName = 'active';
  realHeight = windowSize().height;
  worldWallCommentFooterShow = false;
  isKeyboardShow = false;
  registrationId: string | undefined = undefined;
  showWorldAlert = true;
  /** Whether the pages for members have been opened since the last sign-in. */
  beenToAppRoute = false;
  authLocation = false;
  authNotification = false;

  readonly socketVersion = socketVersion;
  lastPing = 0;
  pushNum = 0;
  readonly mobileInfo = { ...device.facts(), contentVersion: config.version };
  socket: Socket | undefined = undefined;
  timeCorrect: { serveTime: number; localTime: number } | undefined = undefined;
  localPackage: unknown = undefined;

  private stopNetwork: (() => void) | undefined = undefined;
  private stopWaiting: ((reason: unknown) => void) | undefined = undefined;

  constructor() {
    observed(
      this,
      'set',
      'setRoute',
      'setMainTabRoute',
      'setRealHeight',
      'setLastJpushMsg',
      'disconnectSocket',
    );
    this.addNetConnectListener();
  }

  get isConnect(): boolean {
    return this.isSocketConnect || this.isNetConnect;
  }

  get socketEndPoint(): string {
    return getEnvEndPoints(this.runtimeEnv)[1];
  }

  /** Sets fields of the store in one MobX action. */
  private set(fields: Partial<AppStore>): void {
    Object.assign(this, fields);
  }

  switchRuntimeEnv = (env: RuntimeEnv) => membersCode().switchEnvironment(env);
  setRuntimeEnv = (runtimeEnv: RuntimeEnv) => this.set({ runtimeEnv });
  setBeenToAppRouteValue = (beenToAppRoute: boolean) => this.set({ beenToAppRoute });
  noteAnswerAfterMissed = () => this.set({ hasSentMissed: true });
  setReceiveOnlineClubMsgFlag = (flag: boolean) => this.set({ receiveOnlineClubMsgFlag: flag });
  setReceiveOnlinePrivateMsgFlag = (flag: boolean) => this.set({ receiveOnlinePrivateMsgFlag: flag });
  setReceiveOnlinePartyMsgFlag = (flag: boolean) => this.set({ receiveOnlinePartyMsgFlag: flag });
  setTranslatrion = (translation: Record<string, string>) => this.set({ translation });
  setNoticationNum = (pushNum: number) => this.set({ pushNum });
  setAnimalGameDiamond = (animalsGameDiamond: number) => this.set({ animalsGameDiamond });
  setAppState = (appState: AppStateName) => this.set({ appState });
  setWorldWallCommentFooterShow = (flag: boolean) => this.set({ worldWallCommentFooterShow: flag });
  setIsKeyboardShow = (isKeyboardShow: boolean) => this.set({ isKeyboardShow });
  setShowWorldAlertValue = (showWorldAlert: boolean) => this.set({ showWorldAlert });
  setAuthLocation = (authLocation: boolean) => this.set({ authLocation });
  setAuthNotification = (authNotification: boolean) => this.set({ authNotification });
  setLocalPackage = (localPackage: unknown) => this.set({ localPackage });

  // ── Socket ────────────────────────────────────────────────────────────────────────────────────────────────

  /** Opens the socket. Settles with the first connection or failure; later ones set `isSocketConnect`. */
  connectSocket(token: string): Promise<Socket> {
    if (this.socket) return Promise.resolve(this.socket);
    this.lastPing = Date.now();
    const { sockets, onSocketEvent } = membersCode();
    const socket = sockets.create(
      this.socketEndPoint,
      { token, v: socketVersion },
      config.socket.connectLimit,
    );
    this.socket = socket;

    return new Promise((resolve, reject) => {
      this.stopWaiting = reject;
      const record = (text: string, value: unknown) => debugRecorder.insertSocketConnData(`${text}${value}`);
      const failed = (label: string, logLine: string) => (error: unknown) => {
        record(label, error);
        this.set({ isSocketConnect: false });
        reject(error);
        // Only an error that is a string can mean that the login has ended. All others are temporary.
        if (typeof error === 'string' && error.includes('401')) {
          logError(logLine);
          eventConfig.emitApiEvent(ApiEvent.TokenExpired);
        }
      };

      socket.on('connect', () => {
        record('connect:', socket.id);
        this.lastPing = Date.now();
        const connectedAt = monotonicNow();
        this.set({
          isSocketConnect: true,
          connectedAt,
          hasSentMissed: false,
          comebacks: this.comebacks + 1,
        });
        resolve(socket);
      });
      socket.on('connect_error', failed('connect error:', 'socket connet error 401'));
      socket.on('error', failed('error:', 'socket error 401'));
      socket.on('disconnect', (reason) => {
        record('disconnect:', reason);
        this.set({ isSocketConnect: false });
        reject(socket);
      });
      socket.on('reconnect_attempt', (attempt) => record('reconnect attemp:', attempt));
      socket.on('reconnect', () => record('reconnect:', socket.id));
      socket.on('ping', () => {
        this.lastPing = Date.now();
      });
      onSocketEvent(createStores());
      socket.open();
    });
  }

  disconnectSocket(): void {
    const { socket } = this;
    if (!socket) return;
    debugRecorder.insertSocketConnData(`close:${socket.id}`);
    socket.offAll();
    this.isSocketConnect = false;
    socket.close();
    this.socket = undefined;
    this.stopWaiting?.('socket disconnect'); // or the promise of `connectSocket` might never settle
  }

  /** Called when the app returns to the foreground. Without a recent ping, the connection may be lost. */
  reconnectSocket(token: string): void {
    // `Date.now()` goes on while the phone sleeps. If its clock has been set, a new socket does no harm.
    if (!this.socket || Math.abs(Date.now() - this.lastPing) >= staleSocket) this.replaceSocket(token);
  }

  replaceSocket(token: string): void {
    this.disconnectSocket();
    this.connectSocket(token).catch(() => {}); // the socket tries again by itself
  }

  addNetConnectListener(): void {
    this.stopNetwork?.();
    const comeBack = () => this.set({ comebacks: this.comebacks + 1 });
    this.stopNetwork = network.watch((isNetConnect) => {
      const isBack = isNetConnect && !this.isNetConnect;
      this.set({ isNetConnect });
      // A network that has only just come back still loses requests.
      if (isBack) for (const seconds of [0, 2, 6]) setTimeout(comeBack, seconds * 1000);
    });
  }

  // ── Language ──────────────────────────────────────────────────────────────────────────────────────────────

  async getLang(): Promise<void> {
    this.set({ lang: await translateService.getLang() });
  }

  /** Sends the member's language to the service. The app switches to it, too, unless `keepLocal` is set. */
  async setLang(lang: Language, keepLocal = false): Promise<void> {
    const { selfStore } = createStores();
    const known = selfStore.userInfo?.language;
    const isKnown = (known === 'ch' ? 'zh' : known) === lang;
    // If the last response was lost, the service already has this language, but the app must still switch.
    if (isKnown && (keepLocal || lang === this.lang)) return;
    // The texts are loaded first, so that everything on screen changes at once.
    const translation = keepLocal ? undefined : await loadDictionary(lang);
    await userApi.updateLanguage(lang);
    if (translation) {
      translateService.setLang(lang);
      this.set({ lang, translation });
    }
    selfStore.updateUserInfo({ language: lang === 'zh' ? 'ch' : 'en' });
  }

  // ── Route and tabs ────────────────────────────────────────────────────────────────────────────────────────

  setRoute(rootRoute: string, current: string): void {
    this.rootRoute = rootRoute;
    this.route = { current };
  }

  setMainTabRoute(tab: string | undefined): void {
    this.previousMainTabRoute = this.mainTabRoute ?? tab;
    this.mainTabRoute = tab;
  }

  getMainTabRootNameFrom(tab: string): MainTabRootFromType {
    return side(position(tab) - position(this.previousMainTabRoute));
  }

  getMainTabRootNameTo(tab: string): MainTabRootFromType {
    return side(position(tab) - position(this.mainTabRoute));
  }

  /** Sets the height of the window. Ignores small heights: the keyboard then covers a part of the window. */
  setRealHeight(height: number): void {
    if (height >= (windowSize().height * 2) / 3) this.realHeight = height;
  }

  // ── Backend configuration ─────────────────────────────────────────────────────────────────────────────────

  async updateBackendConifgWithApi(checkFrames = false): Promise<BackendConfig> {
    const backendConfig = await appApi.getBackendConfig();
    this.set({ backendConfig });
    this.configuredAt = monotonicNow();
    if (checkFrames) this.handleAvatarFrameOvertime(backendConfig).catch(() => {});
    return backendConfig;
  }

  /** Loads the service's settings, unless they are recent. Called after connecting and before payments. */
  async refreshBackendConfig(): Promise<void> {
    if (monotonicNow() - this.configuredAt > config.settingsStay) await this.updateBackendConifgWithApi(true);
  }

  /** Takes a new price that the service sent when it refused a payment. */
  updateBackendConfig = (fields: Partial<BackendConfig>) =>
    this.set({ backendConfig: { ...this.backendConfig, ...fields } as BackendConfig });

  /** The offer of a frame for avatars. Nobody wears one after its expiry, so it isn't offered any longer. */
  frameOffer(type: AvatarFrame): FrameOffer | undefined {
    const offer = this.backendConfig?.avatar_frame?.find((one) => one.type === type);
    return offer && TimeUtils.now() < offer.over_time * 1000 ? offer : undefined;
  }

  /** Removes expired frames from all avatars, once per device for each expiry. */
  async handleAvatarFrameOvertime({ avatar_frame: frames }: BackendConfig): Promise<void> {
    if (!Array.isArray(frames)) return;
    for (const { type, over_time } of frames) {
      const acted = persisted.frameExpiry(type);
      const expiry = over_time * 1000;
      if (TimeUtils.now() < expiry || (await acted.get()) === expiry) continue;
      createStores().userStore.resetAvatarFrame(type);
      await acted.set(expiry);
    }
  }

  // ── Push notifications ────────────────────────────────────────────────────────────────────────────────────

  setLastJpushMsg(notification: ({ extras?: string } & PushExtras) | null): void {
    if (!notification) {
      this.lastJpushMsg = null;
      return;
    }
    const extras = this.mobileInfo.platform === 'android' ? readExtras(notification.extras) : notification;
    if (!extras) return;
    this.lastJpushMsg = {
      type: Number(extras.quillfen_type),
      userId: extras.quillfen_user_id,
      extraContent: extras.quillfen_content == null ? null : JSON.stringify(extras.quillfen_content),
    };
  }

  async getRegistrationID(): Promise<string | undefined> {
    if (!this.registrationId) this.set({ registrationId: (await push.registrationId()) ?? undefined });
    return this.registrationId;
  }

  // ── Clock ─────────────────────────────────────────────────────────────────────────────────────────────────

  /**
   * Called with the service's time in each response, as the clock may have stopped while the phone slept. The
   * service wrote that time at some moment between the request and the response. The clock is changed only if
   * it is wrong for every such moment, so a slow response does no harm.
   */
  syncServeTime(serverTime: string | null, asked = monotonicNow()): void {
    const earliest = Number(serverTime);
    if (!earliest) return;
    const localTime = monotonicNow();
    const latest = earliest + localTime - asked;
    const serveTime = this.timeCorrect ? clamp(TimeUtils.now(), earliest, latest) : earliest;
    this.timeCorrect = { serveTime, localTime };
  }
}
