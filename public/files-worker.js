/**
 * Gives the app's stored files an address that pictures, players and fetch can use at once: see
 * src/platform/files/index.web.ts, which keeps them in the cache "files". And keeps the app itself, so that it starts
 * without a network.
 */
self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
// A page that was loaded past the cache (Shift and reload) has no worker until one claims it.
self.addEventListener('message', (event) =>
  event.waitUntil(event.data === 'keep the app' ? keepNewest() : self.clients.claim()),
);

self.addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin !== location.origin || event.request.method !== 'GET') return;
  if (pathname.startsWith('/files/')) event.respondWith(answer(pathname, event.request.headers.get('range')));
  else if (pathname === '/' && event.request.mode === 'navigate') event.respondWith(kept(event.request, '/'));
  else if (named.test(pathname) && !event.request.headers.has('range'))
    event.respondWith(kept(event.request, pathname));
});

// ── The app itself ──────────────────────────────────────────────────────────────────────────────────────────

/** Files of a build are named after their content: under one name there is never another one. */
const named = /^\/(_expo\/static|assets)\/.+[-.][0-9a-f]{32}\.\w+$/;
const mentioned = /\/(?:_expo\/static|assets)\/[^"'\s]+?[-.][0-9a-f]{32}\.\w+/g;
const isCode = (path) => /\.(js|wasm)$/.test(path);
/** Without a network, the pictures in a chat say what has become of a message. */
const isNeeded = (path) => isCode(path) || /\/assets\/chat\/[^/]+$/.test(path);

/** For a file that it no longer has, a server may send the page itself. */
const isFile = ({ status, headers }) => status === 200 && !headers.get('content-type')?.includes('html');

async function kept(request, path) {
  const app = await caches.open('app');
  const known = await app.match(path);
  if (known) return known;
  const response = await fetch(request);
  // Pictures are kept when they have been seen, and there is room; the page and its code only as a whole.
  if (isFile(response) && path !== '/' && !isCode(path))
    await app.put(path, response.clone()).catch(() => {});
  return response;
}

/** Every file that a version names, its code fetched and kept. */
async function wholeVersion(app, page) {
  const names = new Set((await page.text()).match(mentioned));
  for (const name of names) {
    if (!isNeeded(name)) continue;
    let code = await app.match(name);
    if (!code) {
      code = await fetch(name);
      if (!isFile(code)) throw new Error(`${name}: ${code.status}`);
      await app.put(name, code.clone());
    }
    if (name.endsWith('.js'))
      for (const other of (await code.text()).match(mentioned) ?? []) names.add(other);
  }
  return names;
}

/** The newest version comes whole or not at all, and is shown at the next start. */
async function keepNewest() {
  const app = await caches.open('app');
  const page = await fetch('/', { cache: 'no-cache' });
  if (!page.ok) return;
  const names = await wholeVersion(app, page.clone());
  if (!names.size) return void (await caches.delete('app')); // a developer's server, whose files change
  // The page on screen may be of the version before, and still ask for its code.
  const shown = await app.match('/');
  const before = shown ? await wholeVersion(app, shown) : [];
  await app.put('/', page);
  const needed = new Set(['/', ...names, ...before]);
  for (const request of await app.keys())
    if (!needed.has(new URL(request.url).pathname)) await app.delete(request);
}

// ── Stored files ────────────────────────────────────────────────────────────────────────────────────────────

/** What another member has sent as a picture may be a page: opened by itself, it mustn't run in the app's name. */
const alone = ({ body, headers }) =>
  new Response(body, {
    headers: { 'Content-Type': headers.get('content-type') ?? '', 'Content-Security-Policy': 'sandbox' },
  });

async function answer(pathname, range) {
  const stored = await (await caches.open('files')).match(pathname);
  if (!stored) return new Response(null, { status: 404 });
  // Players jump within a film only when parts of it can be had.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  if (from === undefined) return alone(stored);
  const whole = await stored.blob();
  const end = Math.min(to ? Number(to) + 1 : whole.size, whole.size);
  if (Number(from) >= end)
    return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${whole.size}` } });
  return new Response(whole.slice(Number(from), end, whole.type), {
    status: 206,
    headers: { 'Accept-Ranges': 'bytes', 'Content-Range': `bytes ${from}-${end - 1}/${whole.size}` },
  });
}
