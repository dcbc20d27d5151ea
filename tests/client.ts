import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { when } from 'mobx';
import { vi } from 'vitest';
import type { Service } from '../service/service';
import type { DialogResult, Ui } from '../src/core/ui';
import type { Amount } from '../src/models/backendConfig';
import type { RemindSwitch } from '../src/models/remindSwitches';
import { injectFault, meanwhile } from './meanwhile';

/** Everything that the app asked its UI to do, in order: ['open', 'App'], ['toast', '…'], ['ask', '…']. */
export type Seen = [what: string, ...details: unknown[]][];

export interface Options {
  /** The `folder` of an earlier client: starts the app again on that phone, with its files and its login. */
  folder?: string;
  /**
   * The member's answers to the next dialogs; later dialogs stay open. Without a list,
   * every answer is "cancel".
   */
  answers?: DialogResult['type'][];
  /** What the member does in a view, by the view's name. The view closes when the promise resolves. */
  views?: Record<string, (props: never) => Promise<void>>;
  /** What the member chooses on a page, by the page's name. Other pages return `undefined`. */
  pages?: Record<string, (params: never) => unknown>;
}

/**
 * The whole app without its screens. Each client has its own modules, stores, database and settings: two of
 * them in one test talk to each other over the service.
 */
export async function newClient(service: Service, { folder, answers, views = {}, pages = {} }: Options = {}) {
  const phone = folder ?? mkdtempSync(join(tmpdir(), 'corvida-phone-'));
  process.env.CORVIDA_FOLDER = phone;
  vi.resetModules();

  const { buildSettings } = await import('../src/core/buildSettings');
  Object.assign(buildSettings, {
    api: `${service.url}/api`,
    socket: service.url,
    support: `${service.url}/support`,
    storage: `${service.url}/storage`,
    makerWeb: service.url,
    crashStore: `${service.url}/crash`,
    crashFiles: `${service.url}/crash`,
    translateFree: `${service.url}/trans`,
    translateSigned: `${service.url}/api-translate`,
  });
  const { installUi } = await import('../src/core/ui');
  const seen: Seen = [];
  let place = 0;
  installUi({ ...recorder(seen, answers, views, pages), place: () => String(place) });

  const { stores } = await import('../src/app/boot');
  const { installApiEvents, installCrashReports } = await import('../src/app/root/failures');
  const { installMembersCode, loadMembersCode } = await import('../src/core/membersCode');
  const members = await import('../src/app/members');
  const { badgeOf } = await import('../src/app/tabs/badges');
  const { installLanguageReaction } = await import('../src/app/root/languageReaction');
  const { prefetchForStart, prefetchForMember } = await import('../src/services/entrance/prefetch');
  const { passStartGate } = await import('../src/services/entrance/startGate');
  const { signIn } = await import('../src/services/entrance/signIn');
  const { chatBaseService } = await import('../src/services/chat/chatBaseService');
  const { chatService } = await import('../src/services/chat/chatService');
  const { chatBaseUtil } = await import('../src/services/chat/chatBaseUtil');
  const { purchase } = await import('../src/services/spending/purchase');
  const { sendGift } = await import('../src/screens/wallet/sendGift');
  const { chatDao } = await import('../src/db/chatDao');
  const { friendApi } = await import('../src/api/friendApi');
  const { partyApi } = await import('../src/api/partyApi');
  const { life } = await import('../src/platform/life/index.node');
  const { openPush } = await import('../src/platform/push/index.node');
  const { setAppState } = await import('../src/platform/appState/index.node');
  const { fail } = await import('../src/platform/crash/index.node');
  const { restarts } = await import('../src/platform/codeUpdate/index.node');
  const { logout } = await import('../src/screens/settings/logout');
  const { opened } = await import('../src/platform/link/index.node');
  const { config } = await import('../src/core/config');
  const { eventConfig } = await import('../src/core/eventConfig');
  Object.assign(config.payment, { firstPause: 20, longestPause: 50, patience: 400, news: 300 });
  Object.assign(config.startGate, { firstPause: 50, lookAgain: 50 });
  installLanguageReaction();
  installApiEvents();
  installMembersCode(async () => members);
  await loadMembersCode();
  members.installApp();

  async function signInAs(id: string): Promise<void> {
    const { mobile, area_code, password } = service.control.members().find((member) => member.id === id)!;
    await stores.appStore.getLang();
    await when(() => stores.appStore.translation !== undefined);
    await signIn('login', { mobile, area_code, password, language: 'ch', device: 'android' });
    // The app opens Home before its socket is connected, but tests need the socket.
    const { appStore } = stores;
    if (appStore.socket)
      await when(() => appStore.isSocketConnect, { timeout: config.startGate.sideLimit }).catch(() => {});
  }

  return {
    folder: phone,
    stores,
    seen,
    config,
    chats: chatBaseService,
    actions: chatService,
    display: chatBaseUtil,
    purchase,
    sendGift,
    chatDao,
    friendApi,
    partyApi,
    events: eventConfig,
    badgeOf,
    installCrashReports,
    /**
     * Events that the phone's system sends to the app, and the restarts and links that the app asked it for.
     */
    system: { openPush, setAppState, fail, restarts, opened },
    /** Starts the app: sends the first requests, checks the version, and opens the first page. */
    start(): Promise<void> {
      prefetchForStart();
      prefetchForMember();
      return passStartGate();
    },

    signIn: signInAs,

    /** Signs out, and signs another member in on the same phone. */
    async nextMember(id: string): Promise<void> {
      logout();
      await when(() => stores.selfStore.token === undefined);
      await signInAs(id);
    },

    /** Ticks "Don't show again" in the question before a payment, which names the price `price`. */
    async switchOffQuestion(question: RemindSwitch, price: Amount): Promise<void> {
      const { switchedBy } = await import('../src/services/spending/spend');
      await stores.appStore.refreshBackendConfig();
      await switchedBy(question, stores.appStore.backendConfig![price]!).switchOff();
    },

    /** The service handles the next `times` requests to `route`, but their responses are lost. */
    lostAnswer: (route: string, times = 1) => injectFault(service, route, { lose: 'answer', times }),

    /** The next request to `route` never reaches the service. */
    lostRequest: (route: string) => injectFault(service, route, { lose: 'request' }),

    /**
     * The connection of the next request to `route` breaks, and the service handles the
     * request only after that.
     */
    lateRequest: (route: string) => injectFault(service, route, { late: 150 }),

    /**
     * Runs `work`, and calls `leave` while the response to `route` is still awaited; by default, the app is
     * ended. Resolves to the result of `work`, or to `undefined` when the app has ended.
     */
    async leftMeanwhile<T>(
      route: string,
      work: () => Promise<T>,
      leave: () => unknown = () => life.end(),
    ): Promise<T | undefined> {
      const { outcome } = await meanwhile(service, route, work, leave);
      return life.ended ? undefined : outcome;
    },

    /**
     * Lowers the balance at the service, as a payment on another phone does. This phone
     * still shows the old balance.
     */
    spentElsewhere(diamonds: number): void {
      const { id } = stores.selfStore.userInfo!;
      const { diamond } = service.control.change(id, {});
      service.control.change(id, { diamond: diamond - diamonds });
    },

    /** The member goes to another page: `ui.place()` changes. */
    moveOn: () => void place++,

    /** Ends the app in the middle of whatever it is doing, as a phone may. */
    kill: () => life.end(),
  };
}

export type Client = Awaited<ReturnType<typeof newClient>>;

function recorder(
  seen: Seen,
  answers: DialogResult['type'][] | undefined,
  views: NonNullable<Options['views']>,
  pages: NonNullable<Options['pages']>,
): Omit<Ui, 'place'> {
  return {
    toast: (text, kind) => void seen.push(['toast', text, kind]),
    removeToasts: () => {},
    ask: async ({ title, content, until }) => {
      seen.push(['ask', title, content]);
      const type = answers ? answers.shift() : 'cancel';
      if (!type) await (until ?? new Promise(() => {}));
      return { type: type ?? 'dismiss', notShowAgain: false };
    },
    show: (view, props) => {
      seen.push(['show', view, props]);
      return Object.assign(Promise.resolve(views[view]?.(props as never)), { close() {} });
    },
    closeAll: () => {},
    open: (name, ...[params]) => void seen.push(params ? ['open', name, params] : ['open', name]),
    openAbove: (name, params) => void seen.push(['open', name, params]),
    choose: async (name, params) => {
      seen.push(['open', name, params]);
      return pages[name]?.(params as never) as never;
    },
    reset: (type, ...[params]) => void seen.push(['reset', type, params]),
    hideKeyboard: () => {},
  };
}
