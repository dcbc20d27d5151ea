/**
 * Serves the files that the app has stored, so that pictures, players and `fetch` can use their addresses:
 * see src/platform/files/index.web.ts, which puts them into the cache "files". It also stores the app itself,
 * so that it starts without a network.
 */
self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
// A page that was reloaded without the cache (Shift and reload) has no worker: its message asks for one.
self.addEventListener('message', (event) =>
  event.waitUntil(event.data === 'keep the app' ? keepWhenCalm() : self.clients.claim()),
);

self.addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin !== location.origin || event.request.method !== 'GET') return;
  if (pathname.startsWith('/files/'))
    event.respondWith(storedFile(pathname, event.request.headers.get('range')));
  else if (pathname === '/' && event.request.mode === 'navigate') {
    event.respondWith(page(event.request));
    // A working page also sends the message "keep the app", but a faulty one can't.
    event.waitUntil(keepWhenCalm());
  } else if (buildFile.test(pathname) && !event.request.headers.has('range'))
    event.respondWith(file(event.request, pathname));
});

// ── The app itself ──────────────────────────────────────────────────────────────────────────────────────────

/** The path of a file of the build. It contains a hash of the content, so a stored file never gets stale. */
const buildFile = /^\/(_expo\/static|assets)\/.+[-.][0-9a-f]{32}\.\w+$/;
const buildFiles = /\/(?:_expo\/static|assets)\/[^"'\s]+?[-.][0-9a-f]{32}\.\w+/g;
const isCode = (path) => /\.(js|wasm)$/.test(path);
/** The encoder for browsers that have none of their own. It is large, and stored when it is first loaded. */
const isForSome = (path) => path.includes('/mediabunny-aac-encoder-');

/** The app's own pictures as its code lists them, with their sizes in pixels. */
const pictures = /"(\/assets\/[^"]+)",width:(\d+),height:(\d+)/g;
/** Icons are stored in advance, so that pages have them without a network, too. */
const isIcon = ([, , width, height]) => width * height < 25_000;

/** In place of a file that it no longer has, a server may send the app's HTML page. */
const isFile = ({ status, headers }) => status === 200 && !headers.get('content-type')?.includes('html');

/** Whether a code file is complete: every script of a build ends with a call. */
const isWhole = async (path, file) =>
  path.endsWith('.js')
    ? (await file.text()).trimEnd().endsWith(');')
    : WebAssembly.validate(await file.arrayBuffer());

/**
 * Fetches a file of a build. Throws when only a part of it came, as happens while the file is being uploaded
 * to the server: browsers would cache the part for good.
 */
async function fetchWhole(request, path) {
  for (const again of [{}, { cache: 'reload' }]) {
    const file = await fetch(request, again);
    if (!isCode(path) || !isFile(file) || (await isWhole(path, file.clone()))) return file;
  }
  throw new Error(`Only a part of ${path} came`);
}

const sleep = (time) => new Promise((wake) => setTimeout(wake, time));

/** The stored response; `undefined` where the browser has dropped it or denies access to the cache. */
async function storedResponse(path) {
  try {
    return await (await caches.open('app')).match(path);
  } catch {}
}

/** How many milliseconds a start waits for the newest page when the stored one may be faulty. */
const pageTimeout = 4000;

/** The stored page, once it is known to work. Until then the newest one, if it arrives in time. */
async function page(request) {
  const stored = await storedResponse('/');
  if (!stored) return fetch(request);
  if (await hasWorked(stored.clone())) return stored;
  const newest = await Promise.race([startablePage(), sleep(pageTimeout)]).catch(() => {});
  return newest ?? stored;
}

/**
 * Whether the app has shown something when it last started from the stored page. Every start deletes the
 * cache entry "/worked" (public/index.html). Once the app has shown something, it lists the page's scripts
 * there (src/platform/codeUpdate/index.web.ts).
 */
async function hasWorked(stored) {
  const scripts = await (await storedResponse('/worked'))?.json();
  if (!scripts) return false;
  const text = await stored.text();
  return scripts.every((script) => text.includes(script));
}

/** The server's page. Throws when only a part of it came, or an error page such as "The server is busy". */
async function newestPage() {
  const response = await fetch('/', { cache: 'no-cache' });
  const text = await response.text();
  const isApp = /\/_expo\/static\/|\.bundle\?/.test(text) && text.trimEnd().endsWith('</html>');
  if (!response.ok || !isApp) throw new Error(`The server sends no page: ${response.status}`);
  // Browsers refuse to open a page with a response that was redirected: this copy doesn't count as one.
  return new Response(text, { headers: response.headers });
}

/**
 * The server's page, or `undefined` if one of its files is missing: while a version is being put on several
 * servers, one may send an old page whose files are gone.
 */
async function startablePage() {
  const newest = await newestPage();
  const names = (await newest.clone().text()).match(buildFiles) ?? [];
  const isThere = async (name) =>
    (await storedResponse(name)) || isFile(await fetch(name, { method: 'HEAD' }));
  const areThere = await Promise.all(names.map(isThere));
  return areThere.every(Boolean) ? newest : undefined;
}

/** When a page last requested code that wasn't stored. */
let lastCodeRequest = 0;

async function file(request, path) {
  const stored = await storedResponse(path);
  // To replace damaged stored files, public/index.html requests them with "reload".
  if (stored && request.cache !== 'reload') return stored;
  if (isCode(path)) lastCodeRequest = Date.now();
  const response = await fetchWhole(request, path);
  // Pictures are stored when they are first loaded, if there is room. The page and its code are only stored
  // as a whole, by `keepNewest`.
  if (isFile(response) && (stored || !isCode(path) || isForSome(path))) {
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

/**
 * Stores the newest version once no code has been requested for `calm` milliseconds: a start needs the
 * network for itself.
 */
function keepWhenCalm() {
  lastCodeRequest = Date.now();
  keeping ??= (async () => {
    for (let left = calm; left > 0; left = lastCodeRequest + calm - Date.now()) await sleep(left);
    await keepNewest();
  })().finally(() => {
    keeping = undefined;
  });
  return keeping;
}

/** Stores the newest version, whole or not at all. The next start shows it. */
async function keepNewest() {
  const newest = await newestPage();
  const app = await caches.open('app');
  const { names, icons } = await wholeVersion(app, newest.clone());
  if (!names.size) return void (await caches.delete('app')); // a developer's server: nothing to store
  // The page on the screen may belong to the previous version, and still request its code.
  const shown = await app.match('/');
  const before = shown ? (await wholeVersion(app, shown)).names : [];
  await keep(app, '/', newest);
  const needed = new Set(['/', '/worked', ...names, ...before]);
  for (const request of await app.keys())
    if (!needed.has(new URL(request.url).pathname)) await app.delete(request);
  await Promise.all([...icons].map((path) => file(path, path).catch(() => {})));
}

/**
 * Stores a response. When there is no room for it, this deletes "/worked", the sign that the stored version
 * works: each start then asks the server for the page.
 */
async function keep(app, path, response) {
  try {
    await app.put(path, response);
  } catch (failure) {
    await app.delete('/worked');
    throw failure;
  }
}

/** Fetches and stores all code of a version. Resolves to the paths of all its files, and of its icons. */
async function wholeVersion(app, version) {
  const names = new Set((await version.text()).match(buildFiles));
  const icons = new Set();
  for (const name of names) {
    if (!isCode(name) || isForSome(name)) continue;
    let code = await app.match(name);
    if (!code) {
      code = await fetchWhole(name, name);
      if (!isFile(code)) throw new Error(`${name}: ${code.status}`);
      await keep(app, name, code.clone());
    }
    if (!name.endsWith('.js')) continue;
    const text = await code.text();
    for (const other of text.match(buildFiles) ?? []) names.add(other);
    for (const picture of text.matchAll(pictures)) if (isIcon(picture)) icons.add(picture[1]);
  }
  return { names, icons };
}

// ── Stored files ────────────────────────────────────────────────────────────────────────────────────────────

/**
 * A response whose scripts don't run. A picture from another member may really be a web page: when it is
 * opened, it mustn't act in the member's name.
 */
const sandboxed = ({ body, headers }) =>
  new Response(body, {
    headers: { 'Content-Type': headers.get('content-type') ?? '', 'Content-Security-Policy': 'sandbox' },
  });

async function storedFile(pathname, range) {
  const stored = await (await caches.open('files')).match(pathname);
  if (!stored) return new Response(null, { status: 404 });
  // Players can seek in a film only when the server sends ranges of it.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  if (from === undefined) return sandboxed(stored);
  const whole = await stored.blob();
  const end = Math.min(to ? Number(to) + 1 : whole.size, whole.size);
  if (Number(from) >= end)
    return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${whole.size}` } });
  return new Response(whole.slice(Number(from), end, whole.type), {
    status: 206,
    headers: { 'Accept-Ranges': 'bytes', 'Content-Range': `bytes ${from}-${end - 1}/${whole.size}` },
  });
}
