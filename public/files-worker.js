/**
 * Gives the app's stored files an address that pictures, players and fetch can use at once: see
 * src/platform/files/index.web.ts, which keeps them in the cache "files". And keeps the app itself, so that it starts
 * without a network.
 */
self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
// A page that was loaded past the cache (Shift and reload) has no worker until one claims it.
self.addEventListener('message', (event) =>
  event.waitUntil(event.data === 'keep the app' ? keepWhenCalm() : self.clients.claim()),
);

self.addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin !== location.origin || event.request.method !== 'GET') return;
  if (pathname.startsWith('/files/')) event.respondWith(answer(pathname, event.request.headers.get('range')));
  else if (pathname === '/' && event.request.mode === 'navigate') {
    event.respondWith(page(event.request));
    event.waitUntil(keepWhenCalm()); // also when what starts now is too faulty to ask for it
  } else if (named.test(pathname) && !event.request.headers.has('range'))
    event.respondWith(file(event.request, pathname));
});

// ── The app itself ──────────────────────────────────────────────────────────────────────────────────────────

/** Files of a build are named after their content: under one name there is never another one. */
const named = /^\/(_expo\/static|assets)\/.+[-.][0-9a-f]{32}\.\w+$/;
const mentioned = /\/(?:_expo\/static|assets)\/[^"'\s]+?[-.][0-9a-f]{32}\.\w+/g;
const isCode = (path) => /\.(js|wasm)$/.test(path);

/** The app's own pictures as its code lists them, with their sizes in pixels. */
const pictures = /"(\/assets\/[^"]+)",width:(\d+),height:(\d+)/g;
/** Without a network, no page may lack its icons, nor a chat the signs of what has become of a message. */
const isIcon = ([, , width, height]) => width * height < 25_000;

/** For a file that it no longer has, a server may send the page itself. */
const isFile = ({ status, headers }) => status === 200 && !headers.get('content-type')?.includes('html');

const sleep = (time) => new Promise((wake) => setTimeout(wake, time));

/** How long a start waits for the newest page where the kept one may be faulty. */
const patience = 4000;

/** The kept page, once it is known to work; until then the newest one, if it can be had soon. */
async function page(request) {
  const app = await caches.open('app');
  const known = await app.match('/');
  if (!known) return fetch(request);
  if (await hasWorked(app, known.clone())) return known;
  const newest = await Promise.race([fetch(request, { cache: 'no-cache' }), sleep(patience)]).catch(() => {});
  return newest?.ok ? newest : known;
}

/**
 * Every start deletes "/worked" (public/index.html), and writes the page's scripts there when the app has shown something
 * (src/platform/codeUpdate/index.web.ts).
 */
async function hasWorked(app, known) {
  const scripts = await (await app.match('/worked'))?.json();
  if (!scripts) return false;
  const text = await known.text();
  return scripts.every((script) => text.includes(script));
}

/** When a page last needed the line for the app's code. */
let lastAsked = 0;

async function file(request, path) {
  const app = await caches.open('app');
  const known = await app.match(path);
  if (known) return known;
  if (isCode(path)) lastAsked = Date.now();
  const response = await fetch(request);
  // Pictures are kept when they have been seen, and there is room; the page and its code only as a whole.
  if (isFile(response) && !isCode(path)) await app.put(path, response.clone()).catch(() => {});
  return response;
}

const calm = 10_000;
let keeping;

/** A start needs the line for itself. */
function keepWhenCalm() {
  lastAsked = Date.now();
  keeping ??= (async () => {
    for (let left = calm; left > 0; left = lastAsked + calm - Date.now()) await sleep(left);
    await keepNewest();
  })().finally(() => {
    keeping = undefined;
  });
  return keeping;
}

/** The newest version comes whole or not at all, and is shown at the next start. */
async function keepNewest() {
  const app = await caches.open('app');
  const newest = await fetch('/', { cache: 'no-cache' });
  if (!newest.ok) return;
  const { names, icons } = await wholeVersion(app, newest.clone());
  if (!names.size) return void (await caches.delete('app')); // a developer's server, whose files change
  // The page on screen may be of the version before, and still ask for its code.
  const shown = await app.match('/');
  const before = shown ? (await wholeVersion(app, shown)).names : [];
  await app.put('/', newest);
  const needed = new Set(['/', '/worked', ...names, ...before]);
  for (const request of await app.keys())
    if (!needed.has(new URL(request.url).pathname)) await app.delete(request);
  await Promise.all([...icons].map((path) => file(path, path).catch(() => {})));
}

/** Every file that a version names, its code fetched and kept. */
async function wholeVersion(app, version) {
  const names = new Set((await version.text()).match(mentioned));
  const icons = new Set();
  for (const name of names) {
    if (!isCode(name)) continue;
    let code = await app.match(name);
    if (!code) {
      code = await fetch(name);
      if (!isFile(code)) throw new Error(`${name}: ${code.status}`);
      await app.put(name, code.clone());
    }
    if (!name.endsWith('.js')) continue;
    const text = await code.text();
    for (const other of text.match(mentioned) ?? []) names.add(other);
    for (const picture of text.matchAll(pictures)) if (isIcon(picture)) icons.add(picture[1]);
  }
  return { names, icons };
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
