import type { Page } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { journey, words } from './browser';
import { press, write } from './hand';

const j = journey();

/** Resolves when the browser has cached the version that is on the server. */
async function untilCached(page: Page): Promise<void> {
  const isCached = () =>
    page.evaluate(async () => {
      const kept = await (await caches.open('app')).match('/');
      return (await kept?.text()) === (await (await fetch('/')).text());
    });
  await expect.poll(isCached, { timeout: 40_000, interval: 1000 }).toBe(true);
}

test('the app starts offline once it is cached', async () => {
  j.storeApp();
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await untilCached(page);

  await page.context().setOffline(true);
  await page.reload();
  await page.getByRole('dialog').waitFor();

  await page.context().setOffline(false);
  await page.reload();
  await page.getByLabel(words.en.phoneNumber).waitFor();
});

const signIn = (page: Page) => j.enter(page, '10001');
const entered = (page: Page) => page.getByRole('tab', { name: words.en.myMessage }).waitFor();

test.each([
  ['the code for members', /memberViews/, 'error'],
  ['the shared code of pages', /__common/, 'error'],
  ['the shared code of pages, in whose place the server sends HTML,', /__common/, 'page'],
] as const)(
  'a sign-in before %s is loaded says why it fails, and works when the code is there',
  async (_, file, how) => {
    const page = await j.phone();
    await page.getByLabel(words.en.phoneNumber).waitFor();
    await j.loseFiles(page, file, how);
    await page.reload().catch(() => {}); // a page that misses a file reloads by itself, perhaps just now

    const toast = page.getByText(words.en.notLoaded);
    await signIn(page);
    await toast.waitFor();

    await j.loseFiles(page);
    await toast.waitFor({ state: 'hidden' });
    await press(page, words.en.login); // the sign-in form is still filled in
    await entered(page);
  },
);

test.each([
  ['the loader of modules', /__expo-metro-runtime/, 'error'],
  ['the loader of pages', /__start/, 'error'],
  ['the loader of pages, in whose place the server sends HTML,', /__start/, 'page'],
  ['the app with its texts', /\/index-/, 'error'],
  ['the code of the database', /\/worker-/, 'error'],
] as const)('%s is requested again by itself when it could not be loaded', async (_, file, how) => {
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await j.loseFiles(page, file, how);
  const lost = page.waitForResponse((answer) => file.test(answer.url()));
  await page.reload();
  const isLate = file.test('/worker-');
  if (isLate) await signIn(page);
  await lost;

  await j.loseFiles(page);
  if (!isLate) await signIn(page);
  await entered(page);
});

test('whoever comes while the texts are still being uploaded enters soon', async () => {
  let isWhole = false;
  const isText = (file: string) => file.startsWith('index-');
  j.replaceVersion((code, file) => (isWhole || !isText(file) || isApp(code) ? code : ''));
  const page = await j.phone();
  await page.waitForTimeout(1000);
  isWhole = true;
  await page.getByLabel(words.en.phoneNumber).waitFor();
});

test.each([
  ['the end of the app', -100],
  ['the whole app', 0],
])('whoever comes while %s is still being uploaded reads so, and enters soon', async (_, end) => {
  let isWhole = false;
  j.replaceVersion((code) => (isWhole || !isApp(code) ? code : code.slice(0, end)));
  const page = await j.phone();
  await page.getByText('Not all of Corvida has arrived yet').waitFor();
  isWhole = true;
  await page.getByLabel(words.en.phoneNumber).waitFor();
});

test('whoever comes while the page itself is being uploaded enters soon', async () => {
  let isWhole = false;
  j.replaceVersion((code, file) => (isWhole || file !== 'index.html' ? code : code.slice(0, 5000)));
  const page = await j.phone();
  isWhole = true;
  await page.getByLabel(words.en.phoneNumber).waitFor();
});

const runsNewest = (page: Page) =>
  page.evaluate(async () => {
    const newest = await (await fetch('/')).text();
    const running = [...document.querySelectorAll('script[defer]')];
    return running.every((script) => newest.includes(script.getAttribute('src')!));
  });

const faulty = "throw new Error('faulty');";
const isApp = (code: string) => code.length > 1e6;

test.each<[string, (code: string, file: string) => string, (page: Page) => Promise<unknown>]>([
  [
    'before its first render',
    (code) => (isApp(code) ? faulty + code : code),
    (page) => page.getByText('Corvida could not start').waitFor(),
  ],
  [
    'a moment after its first page',
    (code) => (isApp(code) ? `setTimeout(() => { ${faulty} }, 3000); ${code}` : code),
    (page) => page.waitForEvent('pageerror'),
  ],
  [
    "with a member's first page",
    (code, file) =>
      file.startsWith('HomeScreen') ? code.replace(/__d\(function\([^)]*\)\{/g, `$&${faulty}`) : code,
    (page) => page.getByText(words.en.notLoaded).waitFor(),
  ],
])('a version that crashes %s is replaced as soon as there is a next one', async (when, crash, seen) => {
  j.storeApp();
  const page = await j.phone();
  if (when.includes('member')) {
    await signIn(page);
    await entered(page);
  }
  j.replaceVersion(crash);
  await untilCached(page);
  await page.reload();
  await seen(page);

  j.replaceVersion();
  await page.reload();
  expect(await runsNewest(page)).toBe(true);
  if (!when.includes('member')) await signIn(page);
  await entered(page);
});

test('an error of a browser extension does not restart the app', async () => {
  const page = await j.phone();
  const field = page.getByLabel(words.en.phoneNumber);
  await write(field, '13800000000');
  const restart = page.waitForEvent('load', { timeout: 2000 });
  await page.evaluate(() => {
    setTimeout(() => {
      throw new ReferenceError("Can't find variable: _AutofillCallbackHandler");
    });
  });
  await expect(restart).rejects.toThrow('Timeout');
  expect(await field.inputValue()).toBe('13800000000');
});

test('"Update" loads the newest version, and appears again if that one is too old as well', async () => {
  j.storeApp();
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await untilCached(page);
  const body = { android: { '2.9.2': { available: false }, '2.9.3': { available: true } } };
  j.service.control.faults({ path: '/quillfen_force_update/settings.json', status: 200, body, times: 99 });
  await page.reload();

  const begun = page.waitForEvent('load');
  await press(page, words.en.updateNow);
  await begun;
  await page.getByRole('dialog').waitFor();

  j.replaceVersion((code) => code.replaceAll('2.9.2', '2.9.3'));
  await press(page, words.en.updateNow);
  await signIn(page);
  await entered(page);
});

/**
 * Leaves the app, runs `work` in another page of the same origin, and goes back to the app. Returns the other
 * page, which stays open.
 */
async function betweenStarts(page: Page, work: () => Promise<void>): Promise<Page> {
  const other = await page.context().newPage();
  await other.goto(`${new URL(page.url()).origin}/launch.png`);
  await page.goto('about:blank');
  await vi.waitFor(() => other.evaluate(work), 20_000);
  await page.goBack();
  return other;
}

test('the app starts though an earlier start has created only some files of the database', async () => {
  const page = await j.signIn('10001');
  await betweenStarts(page, async () => {
    const folder = await navigator.storage.getDirectory();
    await folder.removeEntry('expo-sqlite', { recursive: true });
    const pool = await folder.getDirectoryHandle('expo-sqlite', { create: true });
    await pool.getFileHandle('the only one', { create: true });
  });
  await entered(page);
});

test('the member can try again while another page still locks the files of the database', async () => {
  const page = await j.signIn('10001');
  const other = await betweenStarts(page, async () => {
    const hold = `(async () => {
      const folder = await navigator.storage.getDirectory();
      const pool = await folder.getDirectoryHandle('expo-sqlite');
      for await (const file of pool.values()) await file.createSyncAccessHandle();
    })().then(() => postMessage(true), () => postMessage(false))`;
    const worker = new Worker(URL.createObjectURL(new Blob([hold])));
    const isHeld = await new Promise((answer) => {
      worker.onmessage = ({ data }) => answer(data);
    });
    if (isHeld) return;
    worker.terminate();
    throw new Error('The app has not let go of them yet');
  });
  const again = page.getByRole('button', { name: words.en.tryAgain });
  await again.waitFor();
  await other.close();
  await press(again);
  await entered(page);
});

test.each<[string, () => void, (page: Page) => Promise<void>]>([
  [
    'has no room for any setting',
    () => {
      localStorage.clear();
      Storage.prototype.setItem = () => {
        throw new DOMException('The quota has been exceeded.', 'QuotaExceededError');
      };
    },
    entered,
  ],
  [
    'gives the database no files',
    () => {
      StorageManager.prototype.getDirectory = () => Promise.reject(new DOMException('', 'SecurityError'));
    },
    (page) => page.getByText(words.en.chatsNotKept).waitFor(),
  ],
  ['has no locks', () => Reflect.deleteProperty(Navigator.prototype, 'locks'), entered],
  [
    'always says that it is offline',
    () => void Object.defineProperty(Navigator.prototype, 'onLine', { get: () => false }),
    entered,
  ],
])('in a browser that %s, the sign-in works or says why not', async (_, deny, happens) => {
  const page = await j.phone();
  await page.addInitScript(deny);
  await page.reload();
  await signIn(page);
  await happens(page);
});

test("a sign-in that fails in a private window does not end the member's other login", async () => {
  const phone = await j.signIn('10001');
  const page = await j.phone();
  await page.addInitScript(() => {
    StorageManager.prototype.getDirectory = () => Promise.reject(new DOMException('', 'SecurityError'));
  });
  await page.reload();
  await signIn(page);
  await press(page, words.en.onlyConfirm);
  j.service.control.message('10002', { to: '10001', text: 'Still there?' });
  await press(phone.getByRole('tab', { name: /^Messages/ }));
  await phone.getByText('Still there?').waitFor();
});

test('the app says so when the browser allows no storage', async () => {
  const page = await j.phone();
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('', 'SecurityError');
      },
    }),
  );
  await page.reload();
  await page.getByText('Please allow your browser to keep data').waitFor();
});

test('a request for code that never settles fails after a while, and can be repeated', async () => {
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await j.loseFiles(page, /memberViews.*js$/, 'silence');
  await page.clock.install();
  await page.reload();
  await signIn(page);
  await page.clock.runFor(31_000);
  await page.getByText(words.en.notLoaded).waitFor();
  await press(page, words.en.login);
  await entered(page);
});

test('the sign-in page reloads when its files are gone and the server has a new version', async () => {
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await j.loseFiles(page, /memberViews/);
  await page.reload();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  const reloaded = page.waitForEvent('load');
  j.replaceVersion();
  await reloaded;
  await signIn(page);
  await entered(page);
});

test('a crash in a browser is reported to the service', async () => {
  const page = await j.phone();
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await page.evaluate(() => {
    // Dispatches the event that browsers send for an uncaught error in one of the app's files.
    const { src } = document.querySelector<HTMLScriptElement>('script[src*="/_expo/"]')!;
    dispatchEvent(new ErrorEvent('error', { error: new Error('out of gold'), filename: src }));
  });
  await expect.poll(() => j.service.control.reports().length).toBe(1);
});

test('a toast in a background tab waits until the tab is visible', async () => {
  const page = await j.signIn('10001');
  const address = page.url();
  await page.goto('about:blank');
  j.service.control.signOut('10001');
  await page.addInitScript(() =>
    Object.defineProperty(document, 'hidden', { value: true, configurable: true }),
  );
  await page.goto(address);
  await page.getByLabel(words.en.phoneNumber).waitFor();
  await page.waitForTimeout(6000); // longer than a toast is shown
  await page.evaluate(() => {
    Reflect.deleteProperty(document, 'hidden');
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await page.getByText(words.en.loginOnOtherDevices).waitFor({ timeout: 3000 });
});
