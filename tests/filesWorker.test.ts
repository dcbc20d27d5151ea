import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { beforeEach, expect, test, vi } from 'vitest';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] });
});

const hash = (letter: string) => letter.repeat(32);
const code = (name: string, letter: string) => `/_expo/static/js/web/${name}-${hash(letter)}.js`;

/** The icon beside a message that could not be sent. */
const unsent = `/assets/assets/chat/warning.${hash('f')}.png`;
const back = `/assets/assets/common/back.${hash('e')}.png`;
const ground = `/assets/assets/common/ground.${hash('d')}.jpg`;
const listed = (picture: string, size: number) => `{uri:"${picture}",width:${size},height:${size}}`;
const pictures = [listed(unsent, 60), listed(back, 36), listed(ground, 900)].join();

/**
 * The app's service worker with a simulated server and cache. `sendsPage`: the server sends the HTML page
 * in place of missing files.
 */
function browser({ sendsPage = false } = {}) {
  const onServer = new Map<string, string>();
  const cached = new Map<string, Response>();
  /** The browser's HTTP cache, which may hold an incomplete file. */
  const httpCache = new Map<string, string>();
  let isFull = false;
  /** The network. `silent`: requests never settle; `broken`: the server sends errors. */
  let line: 'good' | 'silent' | 'broken' | 'none' = 'good';
  const path = (request: string | Request) =>
    new URL(typeof request === 'string' ? request : request.url, 'http://app').pathname;
  const cache = {
    match: async (request: string) => cached.get(path(request))?.clone(),
    async put(request: string, response: Response) {
      if (isFull) throw new Error('Quota exceeded');
      cached.set(path(request), response);
    },
    delete: async (request: string) => cached.delete(path(request)),
    keys: async () => [...cached.keys()].map((name) => ({ url: `http://app${name}` })),
  };
  const listeners: Record<string, (event: object) => void> = {};
  const worker = {
    self: {
      addEventListener: (name: string, listen: () => void) => Object.assign(listeners, { [name]: listen }),
    },
    location: { origin: 'http://app' },
    caches: { open: async () => cache, delete: async () => cached.clear() },
    fetch: async (request: string | Request, { cache, method }: RequestInit = {}) => {
      const part = cache === 'reload' ? undefined : httpCache.get(path(request));
      if (part !== undefined) return new Response(part);
      if (method === 'HEAD' && !onServer.has(path(request))) return new Response(null, { status: 404 });
      if (line === 'none') throw new TypeError('Failed to fetch');
      if (line === 'silent') return new Promise(() => {});
      if (line === 'broken') return new Response('Sorry', { status: 500 });
      const text = onServer.get(path(request));
      if (text === undefined && sendsPage)
        return new Response(onServer.get('/'), { headers: { 'content-type': 'text/html' } });
      return new Response(text, { status: text === undefined ? 404 : 200 });
    },
    URL,
    Response,
    Date,
    setTimeout,
  };
  runInNewContext(readFileSync('public/files-worker.js', 'utf8'), worker);

  const happens = (name: string, event: object): Promise<unknown> =>
    new Promise((resolve) => {
      const waitUntil = (work: Promise<unknown>) => {
        work.catch(() => {});
        resolve(work);
      };
      listeners[name]({ ...event, waitUntil, respondWith: resolve });
    });
  const settle = () => vi.advanceTimersByTimeAsync(10_000);
  return {
    /** Puts a version of the app on the server: its page, its scripts and its pictures. */
    publish(letter: string, files = ['index', 'page']) {
      onServer.clear();
      onServer.set('/', `${letter} <script src="${code('index', letter)}"></script></html>`);
      for (const name of files)
        onServer.set(code(name, letter), `${name} ${letter} "${code('page', letter)}" ${pictures});`);
      for (const picture of [unsent, back, ground]) onServer.set(picture, `picture ${picture}`);
    },
    setLine(now: typeof line) {
      line = now;
    },
    /** A start of the app begins. `renderPage` completes it: the worker then trusts this version. */
    startPage: () => cached.delete('/worked'),
    renderPage: (letter: string) => cached.set('/worked', Response.json([code('index', letter)])),
    fill() {
      isFull = true;
    },
    /** Every access to the cache fails from now on. */
    refuse() {
      const fail = () => Promise.reject(new Error('Internal error'));
      Object.assign(cache, { match: fail, put: fail, delete: fail });
    },
    onServer,
    httpCache,
    settle,
    cacheApp: () => Promise.all([happens('message', { data: 'keep the app' }), settle()]),
    async open(asked: string) {
      const request = { url: `http://app${asked}`, method: 'GET', mode: 'navigate', headers: new Headers() };
      return ((await happens('fetch', { request })) as Response).text();
    },
  };
}

test.each([false, true])(
  'a start uses the files of one version only: the newest that is completely cached',
  async (sendsPage) => {
    const { publish, cacheApp, open, renderPage } = browser({ sendsPage });
    publish('a');
    await cacheApp();
    renderPage('a');
    publish('b', ['index']); // the server lacks a file of version b
    await expect(cacheApp()).rejects.toThrow(code('page', 'b'));
    expect(await open('/')).toMatch(/^a/);
    expect(await open(code('page', 'a'))).toMatch(/^page a/);

    publish('b');
    await cacheApp();
    renderPage('b');
    expect(await open('/')).toMatch(/^b/);
    expect(await open(code('page', 'a'))).toMatch(/^page a/); // the page on screen is still version a

    publish('c');
    await cacheApp();
    expect([await open('/'), await open(code('page', 'a'))]).toEqual([
      expect.stringMatching(/^c/),
      expect.not.stringMatching(/^page/),
    ]);
  },
);

test('all icons are available offline, also those that were never shown', async () => {
  const { publish, cacheApp, open, setLine } = browser();
  publish('a');
  await cacheApp();
  setLine('none');
  expect([await open(unsent), await open(back)]).toEqual([`picture ${unsent}`, `picture ${back}`]);
  await expect(open(ground)).rejects.toThrow('Failed to fetch');
});

test('an encoder that few browsers need is cached when it is first loaded, and is kept', async () => {
  const { publish, cacheApp, open, setLine, onServer } = browser();
  publish('a');
  const encoder = code('mediabunny-aac-encoder', 'c');
  onServer.set(encoder, 'encoder);');
  onServer.set(code('page', 'a'), `page a "${encoder}");`);
  await cacheApp();
  setLine('none');
  await expect(open(encoder)).rejects.toThrow('Failed to fetch');
  setLine('good');
  await open(encoder);
  await cacheApp();
  setLine('none');
  expect(await open(encoder)).toBe('encoder);');
});

test('a version that has not rendered yet starts only when the server sends no newer one', async () => {
  const { publish, cacheApp, open, setLine, startPage, renderPage } = browser();
  publish('a');
  await cacheApp();
  publish('b');
  expect(await open('/')).toMatch(/^b/);

  for (const line of ['silent', 'broken', 'none'] as const) {
    setLine(line);
    const [page] = await Promise.all([open('/'), vi.advanceTimersByTimeAsync(4000)]);
    expect(page, line).toMatch(/^a/);
  }
  renderPage('a');
  setLine('good');
  expect(await open('/')).toMatch(/^a/);
  startPage(); // without `renderPage`: this start has failed
  expect(await open('/')).toMatch(/^b/);
});

test('every start caches the newest version, without the help of the page', async () => {
  const { publish, cacheApp, settle, open, renderPage } = browser();
  publish('a');
  await cacheApp();
  renderPage('a');
  publish('b');
  expect(await open('/')).toMatch(/^a/);
  await settle();
  renderPage('b');
  expect(await open('/')).toMatch(/^b/);
});

test.each<[string, (app: ReturnType<typeof browser>) => void]>([
  ['another page, as the server is busy', ({ onServer }) => onServer.set('/', '<html>Back soon</html>')],
  ['half of the page', ({ onServer }) => onServer.set('/', onServer.get('/')!.slice(0, -10))],
  ['a page whose files are gone', ({ onServer }) => onServer.delete(code('index', 'b'))],
])('when the server sends %s in place of the newest version, the cached one starts', async (_, fail) => {
  const app = browser();
  app.publish('a');
  await app.cacheApp();
  app.publish('b');
  fail(app);
  await app.cacheApp().catch(() => {});
  expect(await app.open('/')).toMatch(/^a/);
  app.setLine('none');
  expect(await app.open('/')).toMatch(/^a/);
});

test('an incomplete file is never used', async () => {
  const { publish, cacheApp, open, onServer, httpCache } = browser();
  publish('a');
  const page = code('page', 'a');
  const whole = onServer.get(page)!;
  onServer.set(page, whole.slice(0, -10)); // the file is still being copied to the server
  await expect(cacheApp()).rejects.toThrow(page);
  await expect(open(page)).rejects.toThrow(page);

  httpCache.set(page, whole.slice(0, -10));
  onServer.set(page, whole);
  expect(await open(page)).toBe(whole);
});

test('the newest version starts from the server when the device is too full to cache it', async () => {
  const { publish, cacheApp, open, renderPage, fill } = browser();
  publish('a');
  await cacheApp();
  renderPage('a');
  publish('b');
  fill();
  await expect(cacheApp()).rejects.toThrow('Quota');
  expect(await open('/')).toMatch(/^b/);
});

test('all files come from the server when the cache can not be read', async () => {
  const { publish, cacheApp, open, refuse } = browser();
  publish('a');
  await cacheApp();
  refuse();
  expect([await open('/'), await open(code('page', 'a'))]).toEqual([
    expect.stringMatching(/^a/),
    expect.stringMatching(/^page a/),
  ]);
});

test('pictures are shown though the device is too full to cache them', async () => {
  const { publish, fill, open } = browser();
  publish('a');
  fill();
  expect(await open(unsent)).toBe(`picture ${unsent}`);
});
