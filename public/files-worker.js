/**
 * Gives the app's stored files an address that pictures, players and fetch can use at once: see
 * src/platform/files/index.web.ts, which keeps them in the cache "files".
 */
self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
// A page that was loaded past the cache (Shift and reload) has no worker until one claims it.
self.addEventListener('message', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin === location.origin && pathname.startsWith('/files/'))
    event.respondWith(answer(pathname, event.request.headers.get('range')));
});

async function answer(pathname, range) {
  const stored = await (await caches.open('files')).match(pathname);
  if (!stored) return new Response(null, { status: 404 });
  // Players jump within a film only when parts of it can be had.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  if (from === undefined) return stored;
  const whole = await stored.blob();
  const end = Math.min(to ? Number(to) + 1 : whole.size, whole.size);
  if (Number(from) >= end)
    return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${whole.size}` } });
  return new Response(whole.slice(Number(from), end, whole.type), {
    status: 206,
    headers: { 'Accept-Ranges': 'bytes', 'Content-Range': `bytes ${from}-${end - 1}/${whole.size}` },
  });
}
