import { expect, test } from 'vitest';
import { journey } from './browser';
import { press } from './hand';

const j = journey();

test('faces that were seen once are there without a network, also after a restart', async () => {
  const page = await j.signIn('10001');
  const friends = async () => {
    await press(page.getByRole('tab', { name: /^Messages/ }));
    await press(page.getByText('Friends', { exact: true }));
  };
  // Where a picture comes fast, React and the browser both tell that it is there.
  await page.addInitScript(() =>
    addEventListener(
      'load',
      ({ target, isTrusted }) => {
        if (isTrusted && target instanceof HTMLImageElement) target.dispatchEvent(new Event('load'));
      },
      true,
    ),
  );
  /** Pictures that the browser has really drawn, of the phone's own files. */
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
  /** Whether the phone has kept files, and no more are coming. */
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

test('a face that a bad line has lost comes by itself', async () => {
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

test('a film that couldn’t be loaded comes with the next connection', async () => {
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

test('what a member has sent as a picture runs nothing in the app’s name, opened by itself', async () => {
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
