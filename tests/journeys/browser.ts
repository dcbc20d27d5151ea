import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import { basename, extname, join } from 'node:path';
import { gunzipSync, gzipSync } from 'node:zlib';
import { type Browser, type BrowserContextOptions, chromium, type Frame, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach } from 'vitest';
import { type Service, startService } from '../../service/service';
import { en } from '../../src/i18n/en';
import { zh } from '../../src/i18n/zh';
import { press, write } from './hand';

/** `APP=http://localhost:8081`: what `npm start` serves is tried, as it is now, in place of the last build. */
const running = process.env.APP;
/** Where the service's address stands in that code. Each file's app is told another one. */
const address = running
  ? /(?<="EXPO_PUBLIC_SERVICE": .*?)http:\/\/localhost:\d+/g
  : /http:\/\/localhost:18082/g;
/** `SLOWER=4`: the members' phones are so many times slower than this computer. */
const slower = Number(process.env.SLOWER ?? 1);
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

let change = (code: string, _file: string) => code;
const told = (code: string, file: string) =>
  change(code.replace(address, `http://localhost:${servicePort}`), file);

/** Under such a name there is never another content. */
const isNamedAfterContent = (file: string) => /[-.][0-9a-f]{32}\.\w+$/.test(file);
const isPacked = (file: string) => /\.(js|html|wasm)$/.test(file);

/** As it goes over the line. */
const files = new Map<string, Buffer>();
function contentOf(file: string): Buffer {
  const whole = file.endsWith('.js') ? told(readFileSync(file, 'utf8'), basename(file)) : readFileSync(file);
  const content = isPacked(file) ? gzipSync(whole) : Buffer.from(whole);
  files.set(file, content);
  return content;
}

async function passOn(url: string, response: ServerResponse): Promise<void> {
  const answer = await fetch(running + url);
  const type = answer.headers.get('content-type') ?? '';
  response.writeHead(answer.status, { 'Content-Type': type });
  response.end(
    type.includes('javascript') ? told(await answer.text(), url) : Buffer.from(await answer.arrayBuffer()),
  );
}

let missing: RegExp | undefined;
/** What is missing is neither sent nor refused. */
let isSilent = false;

/** Another version of the app: the same one under other names. */
let isReplaced = false;
const renamed = (text: string) =>
  text.replace(/(?<=[-.])[0-9a-f]{32}(?=\.\w)/g, (hash) => [...hash].reverse().join(''));

const pages = createServer((request, response) => {
  if (missing?.test(request.url!)) return isSilent || response.writeHead(503).end();
  if (running) return passOn(request.url!, response);
  const path = decodeURIComponent(new URL(request.url!, app).pathname);
  const asked = join(bundle, isReplaced ? renamed(path) : path);
  const isThere = existsSync(asked) && statSync(asked).isFile();
  if (!isThere && isNamedAfterContent(asked)) return response.writeHead(404).end();
  const file = isThere ? asked : join(bundle, 'index.html');
  response.writeHead(200, {
    'Content-Type': types[extname(file)] ?? 'application/octet-stream',
    ...(isPacked(file) && { 'Content-Encoding': 'gzip' }),
    ...(isNamedAfterContent(file) && { 'Cache-Control': 'max-age=31536000, immutable' }),
  });
  const content = files.get(file) ?? contentOf(file);
  response.end(
    isReplaced && /\.(js|html)$/.test(file) ? gzipSync(renamed(gunzipSync(content).toString())) : content,
  );
});

/** From now on, that server sends the app's code so changed. */
export function changeCode(how: typeof change): void {
  change = how;
  files.clear();
}

/** What a person reads, in both languages. */
export const words = { en, zh };
export type Language = keyof typeof words;

export interface Journey {
  service: Service;
  /** What the app's own server can't give just now, although the browser may have kept it; `silently`: nor refuses. */
  loseFiles(page: Page, which?: RegExp, silently?: boolean): Promise<void>;
  /** From now on, the app's own server has another version, and no longer the files of the one before. */
  replaceVersion(): void;
  /** A phone-sized window with storage of its own. */
  phone(language?: Language): Promise<Page>;
  /** A computer's window without a touch screen, and the app in it: in a frame of a phone's size. */
  computer(language?: Language): Promise<Frame>;
  /** Signs a seeded member in with the password, where the sign-in page is open. */
  enter(app: Page | Frame, id: string, language?: Language): Promise<void>;
  /** The same in a new phone-sized window. */
  signIn(id: string, language?: Language): Promise<Page>;
}

/**
 * One service and one browser for a file of journeys; every journey begins in the seeded world. `proxy`: what lies
 * between the two.
 */
export function journey(proxy?: string): Journey {
  let browser: Browser;
  const j = {} as Journey;

  beforeAll(async () => {
    browser = await chromium.launch({
      executablePath: process.env.CHROMIUM || undefined,
      proxy: proxy ? { server: proxy } : undefined,
      // A camera and a microphone that need no asking.
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    });
    await new Promise<void>((ready) => pages.listen(appPort, '127.0.0.1', ready));
  });
  afterAll(async () => {
    await browser.close();
    pages.close();
  });
  beforeEach(async () => {
    // The journey is the staff: on a busy machine nothing is decided before it says so.
    j.service = await startService({ port: servicePort, quiet: true, settings: { reviewAfter: 3600 } });
  });
  afterEach(async () => {
    missing = undefined;
    isReplaced = false;
    for (const context of browser.contexts()) await context.close();
    await j.service.stop();
  });

  j.loseFiles = async (page, which, silently = false) => {
    missing = which;
    isSilent = silently;
    await page.evaluate(() => caches.delete('app'));
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Network.clearBrowserCache');
    await devtools.detach();
  };

  j.replaceVersion = () => {
    isReplaced = true;
    missing = undefined;
  };

  const open = async (language: Language, device: BrowserContextOptions): Promise<Page> => {
    const locale = language === 'en' ? 'en-GB' : 'zh-CN';
    const context = await browser.newContext({ locale, ...device });
    // The development server's own line to the page: without it, the page would load itself again and again.
    if (running)
      await context.routeWebSocket(
        ({ port }) => port === String(appPort),
        () => {},
      );
    const page = await context.newPage();
    if (slower > 1) {
      const device = await context.newCDPSession(page);
      await device.send('Emulation.setCPUThrottlingRate', { rate: slower });
    }
    await page.goto(app);
    return page;
  };
  j.phone = (language = 'en') => open(language, { viewport: { width: 375, height: 812 }, hasTouch: true });
  j.computer = async (language = 'en') => {
    const page = await open(language, { viewport: { width: 1280, height: 900 } });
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
    const page = await j.phone(language);
    await j.enter(page, id, language);
    await page.getByRole('tab', { name: words[language].myMessage }).waitFor();
    return page;
  };
  return j;
}

/** The member taps a push that has come to the phone. */
export const push = (page: Page, details: object) =>
  page.evaluate((told) => {
    (globalThis as unknown as { corvida: { push(details: object): void } }).corvida.push(told);
  }, details);
