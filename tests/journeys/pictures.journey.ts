import { expect, test } from 'vitest';
import { journey } from './browser';
import { press } from './hand';

const j = journey();

test('avatars that were shown once are available offline, also after a restart', async () => {
  const page = await j.signIn('10001');
  const friends = async () => {
    await press(page.getByRole('tab', { name: /^Messages/ }));
    await press(page.getByText('Friends', { exact: true }));
  };
  // Fires every `load` event of a picture twice, as React and the browser do when a picture loads fast.
  await page.addInitScript(() =>
    addEventListener(
      'load',
      ({ target, isTrusted }) => {
        if (isTrusted && target instanceof HTMLImageElement) target.dispatchEvent(new Event('load'));
      },
      true,
    ),
  );
  /** The number of visible pictures that come from the app's own cache. */
  const faces = () =>
    page
      .locator('img[src*="/files/"]')
      .evaluateAll(
        (all) =>
          all.filter(
            (one) => (one as HTMLImageElement).naturalWidth > 0 && getComputedStyle(one).opacity === '1',
          ).length,
      );

  await friends();
  let before = 0;
  /** Whether the cache has files, and has not grown since the last call. */
  const hasKeptAll = async () => {
    const now = await page.evaluate(async () => (await (await caches.open('files')).keys()).length);
    const settled = now > 5 && now === before;
    before = now;
    return settled;
  };
  await expect.poll(hasKeptAll, { timeout: 60_000, interval: 3000 }).toBe(true);

  await page.reload();
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
  await page.route('**/media/**', (request) => request.abort());
  await friends();
  await expect.poll(faces, { timeout: 30_000 }).toBeGreaterThan(5);
});

test('an avatar that could not be loaded is requested again by itself', async () => {
  const page = await j.signIn('10003');
  const face = '**/media/avatar/10003.png*';
  let lost = 0;
  await page.route(face, (request) => {
    lost += 1;
    return request.abort();
  });
  await press(page.getByRole('tab', { name: /^Profile/ }));
  await expect.poll(() => lost, { timeout: 10_000 }).toBeGreaterThan(0);
  await page.unroute(face);
  const isThere = () =>
    [...document.images].some((one) => one.src.includes('/avatar/10003.png') && one.naturalWidth > 0);
  expect(await page.evaluate(isThere)).toBe(false);
  await page.waitForFunction(isThere, undefined, { timeout: 15_000 });
});

test('a film that could not be loaded is requested again after the next connection', async () => {
  const member = '10004';
  const page = await j.signIn(member);
  j.service.control.faults({ path: '/media/film*', status: 404, times: 99 });
  await press(page.getByRole('tab', { name: /^Clubs/ }));
  await press(page, /^Old House Society/);
  await press(page, 'OK');
  await press(page.getByText('Icebreaker', { exact: true }));
  const failure = page.getByText('Cannot load video');
  await failure.waitFor();

  j.service.control.noFaults();
  j.service.control.sockets(member, 'cut');
  await failure.waitFor({ state: 'detached' });
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some((film) => film.currentTime > 0),
  );
});

test("scripts in a received picture don't run, even if its address is opened directly", async () => {
  const page = await j.signIn('10001');
  const address = await page.evaluate(async () => {
    const sent =
      '<svg xmlns="http://www.w3.org/2000/svg"><script>document.title = localStorage.length</script></svg>';
    const store = await caches.open('files');
    await store.put('/files/cache/sent.png', new Response(new Blob([sent], { type: 'image/svg+xml' })));
    return `${origin}/files/cache/sent.png`;
  });
  await page.goto(address);
  expect(await page.locator('svg').count()).toBe(1);
  expect(await page.title()).toBe('');
});
