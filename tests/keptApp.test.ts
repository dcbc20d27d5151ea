import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';

const hash = (letter: string) => letter.repeat(32);
const code = (name: string, letter: string) => `/_expo/static/js/web/${name}-${hash(letter)}.js`;

/** The picture beside a message that could not be sent. */
const unsent = `/assets/assets/chat/warning.${hash('f')}.png`;

/** The browser's worker with a server and a cache of its own. `sendsPage`: in place of a file that isn't there. */
function browser({ sendsPage = false } = {}) {
  const online = new Map<string, string>();
  const kept = new Map<string, Response>();
  let isFull = false;
  const path = (request: string | Request) =>
    new URL(typeof request === 'string' ? request : request.url, 'http://app').pathname;
  const cache = {
    match: async (request: string) => kept.get(path(request))?.clone(),
    async put(request: string, response: Response) {
      if (isFull) throw new Error('Quota exceeded');
      kept.set(path(request), response);
    },
    delete: async (request: string) => kept.delete(path(request)),
    keys: async () => [...kept.keys()].map((name) => ({ url: `http://app${name}` })),
  };
  const listeners: Record<string, (event: object) => void> = {};
  const worker = {
    self: {
      addEventListener: (name: string, listen: () => void) => Object.assign(listeners, { [name]: listen }),
    },
    location: { origin: 'http://app' },
    caches: { open: async () => cache, delete: async () => kept.clear() },
    fetch: async (request: string | Request) => {
      const text = online.get(path(request));
      if (text === undefined && sendsPage)
        return new Response(online.get('/'), { headers: { 'content-type': 'text/html' } });
      return new Response(text, { status: text === undefined ? 404 : 200 });
    },
    URL,
    Response,
  };
  runInNewContext(readFileSync('public/files-worker.js', 'utf8'), worker);

  const happens = (name: string, event: object): Promise<unknown> =>
    new Promise((resolve) => {
      listeners[name]({ ...event, waitUntil: resolve, respondWith: resolve });
    });
  return {
    /** Puts a version on the server: its page, the first code, and what that code loads later. */
    publish(letter: string, files = ['index', 'page']) {
      online.clear();
      online.set('/', `${letter} <script src="${code('index', letter)}">`);
      for (const name of files)
        online.set(code(name, letter), `${name} ${letter} "${code('page', letter)}" "${unsent}"`);
      online.set(unsent, 'a warning');
    },
    loseNetwork: () => online.clear(),
    fill() {
      isFull = true;
    },
    keep: () => happens('message', { data: 'keep the app' }),
    async open(asked: string) {
      const request = { url: `http://app${asked}`, method: 'GET', mode: 'navigate', headers: new Headers() };
      return ((await happens('fetch', { request })) as Response).text();
    },
  };
}

test.each([false, true])(
  'a start shows one version whole: the newest that has been kept',
  async (sendsPage) => {
    const { publish, keep, open } = browser({ sendsPage });
    publish('a');
    await keep();
    publish('b', ['index']); // half of it is there
    await expect(keep()).rejects.toThrow(code('page', 'b'));
    expect(await open('/')).toMatch(/^a/);
    expect(await open(code('page', 'a'))).toMatch(/^page a/);

    publish('b');
    await keep();
    expect(await open('/')).toMatch(/^b/);
    expect(await open(code('page', 'a'))).toMatch(/^page a/); // the page on screen is still the old one

    publish('c');
    await keep();
    expect([await open('/'), await open(code('page', 'a'))]).toEqual([
      expect.stringMatching(/^c/),
      expect.not.stringMatching(/^page/),
    ]);
  },
);

test('without a network, a chat shows what has become of a message, though nobody has seen that sign yet', async () => {
  const { publish, keep, open, loseNetwork } = browser();
  publish('a');
  await keep();
  loseNetwork();
  expect(await open(unsent)).toBe('a warning');
});

test('a full device still shows pictures', async () => {
  const { publish, fill, open } = browser();
  publish('a');
  fill();
  expect(await open(unsent)).toBe('a warning');
});
