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

/** Code ends with a call, or with the end of its last section. */
const isWhole = async (path, file) =>
  path.endsWith('.js')
    ? (await file.text()).trimEnd().endsWith(');')
    : WebAssembly.validate(await file.arrayBuffer());

/**
 * Whoever asks for a file while it is being put on the server gets a part of it, under the name of the whole. Browsers
 * would remember that for good, and never ask again: a part counts as no answer.
 */
async function fetchWhole(request, path) {
  for (const again of [{}, { cache: 'reload' }]) {
    const file = await fetch(request, again);
    if (!isCode(path) || !isFile(file) || (await isWhole(path, file.clone()))) return file;
  }
  throw new Error(`Only a part of ${path} came`);
}

const sleep = (time) => new Promise((wake) => setTimeout(wake, time));

/** Nothing where the browser has dropped what was kept, or won't look. */
async function kept(path) {
  try {
    return await (await caches.open('app')).match(path);
  } catch {}
}

/** How long a start waits for the newest page where the kept one may be faulty. */
const patience = 4000;

/** The kept page, once it is known to work; until then the newest one, if it can be had soon. */
async function page(request) {
  const known = await kept('/');
  if (!known) return fetch(request);
  if (await hasWorked(known.clone())) return known;
  const newest = await Promise.race([startablePage(), sleep(patience)]).catch(() => {});
  return newest ?? known;
}

/**
 * Every start deletes "/worked" (public/index.html), and writes the page's scripts there when the app has shown something
 * (src/platform/codeUpdate/index.web.ts).
 */
async function hasWorked(known) {
  const scripts = await (await kept('/worked'))?.json();
  if (!scripts) return false;
  const text = await known.text();
  return scripts.every((script) => text.includes(script));
}

/** The server's page. In its place may come half of it, or another one that says that the server is busy. */
async function newestPage() {
  const answer = await fetch('/', { cache: 'no-cache' });
  const text = await answer.text();
  const isApp = /\/_expo\/static\/|\.bundle\?/.test(text) && text.trimEnd().endsWith('</html>');
  if (!answer.ok || !isApp) throw new Error(`The server sends no page: ${answer.status}`);
  // Made anew, it no longer counts as redirected: browsers refuse to start with such a page.
  return new Response(text, { headers: answer.headers });
}

/** The same, if its files can be had, too: one of several servers may still send an old page. */
async function startablePage() {
  const newest = await newestPage();
  const names = (await newest.clone().text()).match(mentioned) ?? [];
  const isThere = async (name) => (await kept(name)) || isFile(await fetch(name, { method: 'HEAD' }));
  const areThere = await Promise.all(names.map(isThere));
  return areThere.every(Boolean) ? newest : undefined;
}

/** When a page last needed the line for the app's code. */
let lastAsked = 0;

async function file(request, path) {
  const known = await kept(path);
  if (known && request.cache !== 'reload') return known; // public/index.html asks so for what may be damaged
  if (isCode(path)) lastAsked = Date.now();
  const response = await fetchWhole(request, path);
  // Pictures are kept when they have been seen, and there is room; the page and its code only as a whole.
  if (isFile(response) && (known || !isCode(path))) {
    const copy = response.clone();
    await caches
      .open('app')
      .then((app) => app.put(path, copy))
      .catch(() => {});
  }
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
  const newest = await newestPage();
  const app = await caches.open('app');
  const { names, icons } = await wholeVersion(app, newest.clone());
  if (!names.size) return void (await caches.delete('app')); // a developer's server, whose files change
  // The page on screen may be of the version before, and still ask for its code.
  const shown = await app.match('/');
  const before = shown ? (await wholeVersion(app, shown)).names : [];
  await keep(app, '/', newest);
  const needed = new Set(['/', '/worked', ...names, ...before]);
  for (const request of await app.keys())
    if (!needed.has(new URL(request.url).pathname)) await app.delete(request);
  await Promise.all([...icons].map((path) => file(path, path).catch(() => {})));
}

/** A version for which there is no room comes from the server at each start. */
async function keep(app, path, response) {
  try {
    await app.put(path, response);
  } catch (failure) {
    await app.delete('/worked');
    throw failure;
  }
}

/** Every file that a version names, its code fetched and kept. */
async function wholeVersion(app, version) {
  const names = new Set((await version.text()).match(mentioned));
  const icons = new Set();
  for (const name of names) {
    if (!isCode(name)) continue;
    let code = await app.match(name);
    if (!code) {
      code = await fetchWhole(name, name);
      if (!isFile(code)) throw new Error(`${name}: ${code.status}`);
      await keep(app, name, code.clone());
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
