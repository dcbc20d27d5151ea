import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import { basename, extname, join } from 'node:path';
import { gunzipSync, gzipSync } from 'node:zlib';
import { type Browser, type BrowserContextOptions, chromium, type Frame, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect } from 'vitest';
import { type Service, startService } from '../../service/service';
import { Device } from '../../service/testing/device';
import { en } from '../../src/i18n/en';
import { zh } from '../../src/i18n/zh';
import { launchFirefox } from './firefox';
import { press, see, write } from './hand';

/** `APP=http://localhost:8081` tests the app that `npm start` serves there in place of the last build. */
const running = process.env.APP;
/**
 * The service's port in the app's code and its Content-Security-Policy. Each test file replaces it by the
 * port of its own service.
 */
const port = running
  ? /(?<="EXPO_PUBLIC_SERVICE": .*?http:\/\/localhost:)\d+/g
  : /(?<=\b(http|ws):\/\/localhost:)18082/g;
/** `SLOWER=4` slows the pages' CPU down four times. */
const slower = Number(process.env.SLOWER ?? 1);
export const inFirefox = process.env.JOURNEY_BROWSER === 'firefox';
const firstPort = Number(process.env.JOURNEY_PORT ?? 18100);
const appPort = firstPort + 2 * Number(process.env.VITEST_POOL_ID ?? 0);
const servicePort = appPort + 1;
export const bundle = 'dist/test';
const app = `http://localhost:${appPort}`;

const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.jpg': 'image/jpeg',
  '.mp4': 'video/mp4',
};

const withServicePort = (code: string) => code.replace(port, String(servicePort));

/**
 * Whether pages store the whole app once they have been quiet, so that it starts without a network. That takes as
 * much of the processor as most tests, so only tests about it let the pages do so, and sooner than members' do.
 */
let storesApp = false;
const withCalm = (code: string) => code.replace('calm = 10_000', `calm = ${storesApp ? 2000 : 1e9}`);

/** Whether a file's name holds the hash of its content, so that browsers may cache the file for ever. */
const isNamedAfterContent = (file: string) => /[-.][0-9a-f]{32}\.\w+$/.test(file);
const isCompressed = (file: string) => /\.(js|html|wasm)$/.test(file);

/** The app's files as the server sends them: with the test's port, and compressed. */
const files = new Map<string, Buffer>();
function contentOf(file: string): Buffer {
  const isText = /\.(js|html)$/.test(file);
  const whole = isText ? withCalm(withServicePort(readFileSync(file, 'utf8'))) : readFileSync(file);
  const content = isCompressed(file) ? gzipSync(whole) : Buffer.from(whole);
  if (!file.endsWith('files-worker.js')) files.set(file, content); // each test has its own
  return content;
}

async function passOn(url: string, response: ServerResponse): Promise<void> {
  const answer = await fetch(running + url);
  const type = answer.headers.get('content-type') ?? '';
  response.writeHead(answer.status, { 'Content-Type': type });
  response.end(
    type.includes('javascript')
      ? withServicePort(await answer.text())
      : Buffer.from(await answer.arrayBuffer()),
  );
}

/** The URLs of files that the server lacks. It sends what `loss` says instead. */
let missing: RegExp | undefined;
/**
 * The response for a missing file: an error, none at all, or the HTML page with status 200,
 * as some servers send it.
 */
type Loss = 'error' | 'silence' | 'page';
let loss: Loss = 'error';

/** Gets the code of a file, and returns the file's code in a new version of the app. */
type Change = (code: string, file: string) => string;
/**
 * How many newer versions of the app have replaced the build. The hashes in file names are rotated by this
 * number, so that every version has names of its own.
 */
let version = 0;
let change: Change | undefined;
const renamed = (text: string, by = version) =>
  text.replace(/(?<=[-.])[0-9a-f]{32}(?=\.\w)/g, (hash) => hash.slice(by) + hash.slice(0, by));

const pages = createServer((request, response) => {
  if (missing?.test(request.url!)) {
    if (loss === 'silence') return;
    if (loss === 'error') return response.writeHead(503).end();
    request.url = '/';
  }
  if (running) return passOn(request.url!, response);
  const path = decodeURIComponent(new URL(request.url!, app).pathname);
  const asked = join(bundle, renamed(path, -version));
  const isThere = existsSync(asked) && statSync(asked).isFile();
  if (!isThere && isNamedAfterContent(asked)) return response.writeHead(404).end();
  const file = isThere ? asked : join(bundle, 'index.html');
  response.writeHead(200, {
    'Content-Type': types[extname(file)] ?? 'application/octet-stream',
    ...(isCompressed(file) && { 'Content-Encoding': 'gzip' }),
    ...(isNamedAfterContent(file) && { 'Cache-Control': 'max-age=31536000, immutable' }),
  });
  const content = files.get(file) ?? contentOf(file);
  if (!version || !/\.(js|html)$/.test(file)) return response.end(content);
  const code = renamed(gunzipSync(content).toString());
  response.end(gzipSync(change ? change(code, basename(file)) : code));
});

/** The app's texts in both languages. */
export const words = { en, zh };
export type Language = keyof typeof words;

export interface Journey {
  service: Service;
  /**
   * Empties the page's caches. From then on, the app's server has no files for the URLs that match `which`;
   * without `which`, it has all files.
   */
  loseFiles(page: Page, which?: RegExp, how?: Loss): Promise<void>;
  /** Makes the pages that are opened from now on store the app, so that it starts without a network. */
  storeApp(): void;
  /** Puts a new version of the app on its server, and removes the files of the one before. */
  replaceVersion(change?: Change): void;
  /** A phone-sized window with storage of its own. */
  phone(language?: Language): Promise<Page>;
  /**
   * A computer's window without a touch screen, which shows the app in a frame of a phone's
   * size. Returns the frame. `member` is signed in there already.
   */
  computer(language?: Language, member?: string): Promise<Frame>;
  /** Signs a seeded member in with the password. The sign-in page must be open. */
  enter(app: Page | Frame, id: string, language?: Language): Promise<void>;
  /** Opens a new phone-sized window where a seeded member has signed in at an earlier start. */
  signIn(id: string, language?: Language): Promise<Page>;
}

const launchChromium = (proxy?: string): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM || undefined,
    proxy: proxy ? { server: proxy } : undefined,
    ignoreDefaultArgs: ['--hide-scrollbars'],
    args: [
      // A simulated camera and microphone, without a permission prompt.
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      // A sideways swipe goes back in the history, as on a computer with a touch screen.
      '--overscroll-history-navigation=1',
      // Compiles WebAssembly only once: optimizing SQLite takes longer than a test uses it.
      '--js-flags=--liftoff-only',
    ],
  });

/**
 * Makes a page's idle times as rare as on a busy phone. In them, the app loads the code of all pages in advance
 * and then stores its newest version, which together take longer than most tests.
 */
function neverRest(): void {
  globalThis.requestIdleCallback = (run, options) => Number(setTimeout(run, options?.timeout ?? 1000));
  globalThis.cancelIdleCallback = clearTimeout;
}

/**
 * Call this once in a test file: its tests share one browser, and each gets a new service with the seeded
 * data. `proxy` is the address of a proxy server between browser and service.
 */
export function journey(proxy?: string): Journey {
  let browser: Browser;
  const j = {} as Journey;
  /** Messages of the browser about violations of the page's Content-Security-Policy. */
  const violations: string[] = [];

  beforeAll(async () => {
    browser = await (inFirefox ? launchFirefox() : launchChromium(proxy));
    await new Promise<void>((ready) => pages.listen(appPort, '127.0.0.1', ready));
  });
  afterAll(async () => {
    await browser.close();
    pages.close();
  });
  beforeEach(async () => {
    // Only the test reviews applications and photos: the service would do so by itself after a few seconds.
    j.service = await startService({ port: servicePort, quiet: true, settings: { reviewAfter: 3600 } });
  });
  afterEach(async () => {
    missing = undefined;
    version = 0;
    storesApp = false;
    for (const context of browser.contexts()) await context.close();
    await j.service.stop();
    expect(violations.splice(0)).toEqual([]);
  });

  j.loseFiles = async (page, which, how = 'error') => {
    missing = which;
    loss = how;
    await page.evaluate(() => caches.delete('app'));
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Network.clearBrowserCache');
    await devtools.detach();
  };

  j.storeApp = () => {
    storesApp = true;
  };

  j.replaceVersion = (how) => {
    version += 1;
    change = how;
    missing = undefined;
  };

  /** Opens the app in a new window, where `member` has signed in at an earlier start. */
  const open = async (language: Language, device: BrowserContextOptions, member?: string): Promise<Page> => {
    const locale = language === 'en' ? 'en-GB' : 'zh-CN';
    const context = await browser.newContext({ locale, ...device });
    // Cuts off the development server's own socket, which would make the page reload again and again.
    if (running)
      await context.routeWebSocket(
        ({ port }) => port === String(appPort),
        () => {},
      );
    const page = await context.newPage();
    page.on('console', (message) => {
      if (/Content.Security.Policy/.test(message.text())) violations.push(message.text());
    });
    if (slower > 1 && !inFirefox) {
      const device = await context.newCDPSession(page);
      await device.send('Emulation.setCPUThrottlingRate', { rate: slower });
    }
    if (!member) {
      await page.goto(app);
      return page;
    }
    const { token } = await Device.signIn(j.service, member);
    const store = await page.addInitScript((token) => localStorage.setItem('keychain:token', token), token);
    await context.addInitScript(neverRest);
    await page.goto(app);
    await store.dispose();
    return page;
  };
  // Chromium gives a phone no scroll bars that take room; Firefox doesn't know `isMobile`.
  const phone = { viewport: { width: 375, height: 812 }, hasTouch: true, isMobile: !inFirefox };
  j.phone = (language = 'en') => open(language, phone);
  j.computer = async (language = 'en', member) => {
    const page = await open(language, { viewport: { width: 1280, height: 900 } }, member);
    return page.frames()[1];
  };

  j.enter = async (app, id, language = 'en') => {
    const { mobile, password = '' } = j.service.control.members().find((member) => member.id === id)!;
    const text = words[language];
    await press(app, text.pwdLogin);
    await write(app.getByLabel(text.phoneNumber), mobile);
    await write(app.getByLabel(text.passWord, { exact: true }), password);
    await press(app, text.login);
  };
  j.signIn = async (id, language = 'en') => {
    const page = await open(language, phone, id);
    await page.getByRole('tab', { name: words[language].myMessage }).waitFor();
    return page;
  };
  return j;
}

/** Opens a conversation from the list of chats. The name of its `row` is `friend, newest message`. */
export async function openChat(page: Page | Frame, row: RegExp): Promise<void> {
  await press(page.getByRole('tab', { name: /^Messages/ }));
  const chat = page.getByRole('button', { name: row });
  await see(chat);
  await press(chat);
  await page.getByRole('textbox', { name: 'Message', exact: true }).waitFor();
}

/** Taps a push notification that contains `details`. */
export const push = (page: Page, details: object) =>
  page.evaluate((told) => {
    (globalThis as unknown as { corvida: { push(details: object): void } }).corvida.push(told);
  }, details);
