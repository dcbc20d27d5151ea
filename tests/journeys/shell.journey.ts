import { decode } from 'jpeg-js';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { worldWallApi } from '../../src/api/worldWallApi';
import { journey, type Language, push, words } from './browser';
import { doubleTap, placeOf, press, pressAt, write } from './hand';

const j = journey();
const leo = '10001';
const yueran = '10002';
const both: Language[] = ['en', 'zh'];
const settingsFile = '/quillfen_force_update/settings.json';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const dialogs = (page: Page) => page.getByRole('dialog').count();

test.each(both)('%s: the first start shows the sign-in page without a dialog', async (language) => {
  const text = words[language];
  const page = await j.phone(language);
  await page.getByLabel(text.phoneNumber).waitFor();
  expect(await dialogs(page)).toBe(0);
});

test.each(both)(
  '%s: a missing connection and an error of the service have different messages',
  async (language) => {
    const text = words[language];
    const page = await j.phone(language);
    await press(page, text.pwdLogin);
    await write(page.getByLabel(text.phoneNumber), '13800000001');
    await write(page.getByLabel(text.passWord, { exact: true }), 'corvida');
    const sent: string[] = [];
    page.on('request', (request) => sent.push(`${request.method()} ${request.url()}`));
    await page.context().setOffline(true);
    await press(page, text.login);
    await page.getByText(text.networkUnconnected).waitFor();
    expect(sent.filter((line) => line.startsWith('POST'))).toEqual([]);

    await page.context().setOffline(false);
    j.service.control.faults({ path: '/users/login', status: 500 });
    await press(page, text.login);
    await page.getByText(text.yourNetworkIsNotStable).waitFor();
  },
);

test('a page that is opened offline can be left, and loads by itself after the reconnection', async () => {
  const text = words.en;
  const page = await j.signIn(leo, 'en');
  await press(tab(page, text.filingProfile));
  const settings = page.getByRole('button', { name: text.settings, exact: true });
  await settings.waitFor();
  await j.loseFiles(page); // empties the caches: the app may have cached the settings page by now
  await page.context().setOffline(true);
  const notice = page.getByText(text.notLoaded);
  await press(settings);
  await notice.waitFor();
  await press(page, text.backApp);
  await notice.waitFor({ state: 'detached' });
  await press(settings);
  await notice.waitFor();
  await page.context().setOffline(false);
  await page.getByRole('button', { name: text.logout, exact: true }).waitFor();
});

async function openSettings(page: Page, text: (typeof words)[Language]): Promise<void> {
  await press(tab(page, text.filingProfile));
  await press(page, text.settings);
  await page.getByRole('heading', { name: text.settings }).waitFor();
}

test('a lost network closes the dialogs of the settings, but no others', async () => {
  const text = words.en;
  const page = await j.signIn(leo, 'en');
  await openSettings(page, text);
  await press(page, text.accountSettings);
  await press(page, text.lockAccount);
  const question = page.getByRole('dialog');
  await question.waitFor();
  await page.context().setOffline(true);
  await page.waitForTimeout(500);
  expect(await question.count()).toBe(1);
  await press(page, text.cancel);
  await page.context().setOffline(false);
  await press(page, text.backApp);
  await press(page, text.contactUs);
  const writing = question.getByRole('textbox');
  await write(writing, 'I can’t');
  await page.context().setOffline(true);
  await page.waitForTimeout(500);
  expect(await writing.inputValue()).toBe('I can’t');
  await page.context().setOffline(false);
  await press(question, text.backApp);
  await press(page.getByRole('switch', { name: text.setInvisable }));
  await question.waitFor();
  await page.context().setOffline(true);
  await question.waitFor({ state: 'detached' });
});

/** All texts and labels of the page, also those of hidden tabs. */
const allWords = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    [...document.querySelectorAll('#root *')].flatMap((element) => [
      ...[...element.childNodes]
        .filter(({ nodeType }) => nodeType === 3)
        .map((node) => node.textContent ?? ''),
      element.getAttribute('aria-label') ?? '',
    ]),
  );

test('a new language replaces the texts of all open pages', async () => {
  const page = await j.signIn(leo, 'zh');
  await press(tab(page, words.zh.myMessage));
  await press(page.getByText(words.zh.myFriends, { exact: true }));
  for (const name of [words.zh.club, words.zh.discover]) await press(tab(page, name));
  await openSettings(page, words.zh);
  await press(page, words.zh.changeLanguage);
  await press(page.getByRole('radio', { name: 'English' }));
  await press(page, words.zh.finished);
  await page.getByText(words.en.completed).waitFor();

  const chinese = new Set(Object.values(words.zh));
  for (const both of Object.values(words.en)) chinese.delete(both);
  expect((await allWords(page)).filter((text) => chinese.has(text))).toEqual([]);
});

test.each(both)('%s: the tabs for members show the membership cards to a guest', async (language) => {
  const text = words[language];
  const page = await j.signIn('10043', language);
  for (const name of [text.myMessage, text.filingProfile]) {
    await press(tab(page, name));
    await page.getByRole('heading', { name: text.buyCardTitle }).waitFor();
    await page.getByRole('button', { name: text.usePromoCode }).waitFor();
  }
});

test.each(both)(
  '%s: a start that fails several times says so, and a tap tries again each time',
  async (language) => {
    const text = words[language];
    const page = await j.signIn(leo, language);
    j.service.control.faults({ path: settingsFile, status: 200, body: 'Welcome to this hotel' });
    j.service.control.faults({ path: '/users/info', status: 500, times: 99 });
    await page.reload();
    await page.getByText(text.enterAppErrorContent).waitFor();
    await press(page, text.tryAgain);
    await page.getByRole('dialog').waitFor({ state: 'hidden' });
    // This time the settings file arrives, but the request for the member's record fails.
    await page.getByText(text.enterAppErrorContent).waitFor();
    await press(page, text.tryAgain);
    await page.getByText(text.enterAppErrorContent2).waitFor();
    j.service.control.noFaults();
    await press(page, text.enterAppErrorBtn);
    await tab(page, text.myMessage).waitFor();
  },
);

test.each(both)('%s: a second device ends the session of the first', async (language) => {
  const first = await j.signIn(leo, language);
  // Begins to wait before the second device signs in: the toast disappears soon.
  const told = first.getByText(words[language].loginOnOtherDevices).waitFor();
  await j.signIn(leo, language);
  await told;
  await first.getByLabel(words[language].phoneNumber).waitFor();
});

test.each(both)(
  '%s: a lost connection is shown only on the lists of chats, until it is back',
  async (language) => {
    const text = words[language];
    const page = await j.signIn(leo, language);
    await press(tab(page, text.myMessage));
    j.service.control.sockets(leo, 'refuse');
    j.service.control.sockets(leo, 'cut');
    const pill = page.getByRole('status').filter({ hasText: text.connecting });
    await pill.waitFor();
    await press(tab(page, text.discover));
    await pill.waitFor({ state: 'hidden' });
    await press(tab(page, text.club));
    await pill.waitFor();
    j.service.control.sockets(leo, 'accept');
    await pill.waitFor({ state: 'hidden' });
  },
);

test.each(both)(
  "%s: another member's post shows a dot on Discover, and Back leads from the wall to that tab",
  async (language) => {
    const text = words[language];
    const page = await j.signIn(leo, language);
    const selected = (name: string) => tab(page, name).getAttribute('aria-selected');
    const dot = tab(page, text.discover).getByTestId('news');
    await page.waitForTimeout(1000);
    expect(await dot.count()).toBe(0);
    await createPost(yueran);
    await dot.waitFor();

    await press(tab(page, text.discover));
    await press(page.getByRole('button', { name: text.worldWall }).first());
    await page.getByText('Who is awake?').waitFor();
    await page.goBack();
    await expect.poll(() => selected(text.discover)).toBe('true');
    await press(tab(page, text.homeTab));
    await page.goBack();
    await expect.poll(() => page.url()).toBe('about:blank');
  },
);

test("a dialog whose code can't be loaded says so, and opens at the next try", async () => {
  const page = await j.signIn(leo);
  await press(tab(page, 'Profile'));
  await press(page.getByText(words.en.inviteFriends));
  await press(page.getByRole('dialog'), words.en.cancel); // closes the rules, which appear at the first visit
  await j.loseFiles(page, /\.js$/);
  await press(page, words.en.inviteFriend);
  const told = page.getByText(words.en.notLoaded);
  await told.waitFor();
  await j.loseFiles(page);
  await press(page, words.en.tryAgain);
  await told.waitFor({ state: 'hidden' });
  await page.getByRole('dialog').waitFor();
});

test('a double tap on the back button closes one page', async () => {
  const page = await j.signIn(leo);
  await press(tab(page, 'Profile'));
  for (const name of ['Settings', 'Account Settings']) await press(page, name);
  const back = await placeOf(page.getByRole('button', { name: words.en.backApp }).last());
  await doubleTap(page, () => pressAt(page, back));
  await press(page.getByText('Account Settings'));
});

test('Back pressed twice at once closes two pages, not the app', async () => {
  const page = await j.signIn(leo);
  await press(tab(page, 'Profile'));
  await press(page, 'Settings');
  await press(page.getByText('Account Settings'));
  await page.evaluate(() => {
    history.back();
    history.back();
  });
  await tab(page, 'Profile').waitFor();
});

test('a tapped push opens its page, and Back leads to the tab and then out of the app', async () => {
  const page = await j.signIn(leo);
  await push(page, { quillfen_type: 6 });
  await expect.poll(() => tab(page, 'Messages').getAttribute('aria-selected')).toBe('true');
  await push(page, { quillfen_type: 10, quillfen_content: { id: yueran } });
  await tab(page, 'Home').waitFor({ state: 'hidden' });
  await page.goBack();
  await expect.poll(() => tab(page, 'Home').getAttribute('aria-selected')).toBe('true');
  await page.goBack();
  await expect.poll(() => page.url()).toBe('about:blank');
});

test('a forced update saves the chats first', async () => {
  const page = await j.signIn(leo);
  j.service.control.faults({
    path: settingsFile,
    status: 200,
    body: { android: { '2.9.2': { available: false } } },
  });
  await page.reload();
  await press(page, 'Back Up');
  await press(page, 'Start backup');
  await page.getByText('Back up complete').waitFor();
  expect(j.service.control.change(leo, {})).toHaveProperty('db_sync');
});

test('a computer shows the app in the frame of a phone', async () => {
  const app = await j.computer();
  await press(app, 'Use Password');
  await app.getByLabel('Password', { exact: true }).waitFor();
  expect(await app.evaluate(() => innerWidth)).toBe(385);
  // Developers reach the app in the frame from the console of the window.
  await expect.poll(() => app.page().evaluate('typeof corvida')).toBe('object');
});

test('on a computer, a list keeps the room of its scroll bar free, and nothing lies over it', async () => {
  const app = await j.computer('en', leo);
  await press(app.getByRole('tab', { name: 'Messages' }));
  await press(app.getByRole('tab', { name: 'Friends' }));
  const letter = app.getByRole('button', { name: 'A', exact: true });
  await letter.waitFor();
  const [bar, barOfShortList, isFree] = await app
    .getByText('Amelia Frost')
    .last()
    .evaluate((row) => {
      let list = row as HTMLElement;
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
      const { right, top, height } = list.getBoundingClientRect();
      const room = () => list.offsetWidth - list.clientWidth;
      // The letters from A to Z stand beside the bar, and the tabs below it.
      const places = Array.from({ length: 20 }, (_, at) => top + ((at + 0.5) / 20) * height);
      const isFree = places.every((y) => document.elementFromPoint(right - room() / 2, y) === list);
      const bar = room();
      (list.firstElementChild as HTMLElement).style.display = 'none';
      return [bar, room(), isFree];
    });
  expect(bar).toBeGreaterThan(0);
  expect(barOfShortList).toBe(bar);
  expect(isFree).toBe(true);
});

test('on a computer, a photo at the top of a page also lies behind the scroll bar, and scrolls there', async () => {
  const app = await j.computer('en', leo);
  const { mouse } = app.page();
  await press(app.getByRole('tab', { name: 'Discover' }));
  await app.getByText('World Rankings').waitFor();
  const frame = app.page().locator('iframe');
  /** In how many of the upper rows the page has another colour behind the bar than beside it. */
  const cuts = async () => {
    const phone = (await frame.boundingBox())!;
    await mouse.move(5, 5); // the bar is only coloured under the pointer
    const clip = { x: phone.x + phone.width - 20, y: phone.y + 30, width: 20, height: 250 };
    const { data, width, height } = decode(await app.page().screenshot({ type: 'jpeg', quality: 100, clip }));
    const light = (x: number, y: number) => data[4 * (y * width + x)];
    return Array.from({ length: height }, (_, y) => Math.abs(light(3, y) - light(16, y))).filter(
      (d) => d > 40,
    ).length;
  };
  await expect.poll(cuts).toBe(0);
  await frame.hover();
  await mouse.wheel(0, 60);
  await app.waitForTimeout(500); // until the page rests
  expect(await cuts()).toBe(0);

  // A smaller zoom of the browser leaves the bar as wide as it was, and makes all else smaller.
  await frame.evaluate((element) => Object.assign(element.style, { zoom: '0.5' }));
  await app.waitForTimeout(500);
  expect(await cuts()).toBe(0);
});

test('a view as high as the window can still be closed after the window was made lower', async () => {
  const app = await j.computer('en', leo);
  await press(app.getByRole('tab', { name: 'Profile' }));
  await press(app.getByText(words.en.inviteFriends));
  const rules = app.getByRole('dialog');
  await rules.waitFor();
  await app.page().setViewportSize({ width: 1280, height: 600 });
  await press(rules, words.en.cancel);
  await rules.waitFor({ state: 'detached' });
});

/** Creates a post on the world wall as the member `id`, through the API. */
async function createPost(id: string): Promise<void> {
  const { mobile, area_code, password } = j.service.control.members().find((one) => one.id === id)!;
  const call = async (path: string, body: object, token = '') => {
    const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` };
    const answer = await fetch(`${j.service.url}/api${path}`, {
      method: 'POST',
      headers,
      body: JSON.stringify(body),
    });
    return answer.json();
  };
  const { token } = await call('/users/login', { mobile, area_code, password });
  const post: Parameters<typeof worldWallApi.createWorldWall>[0] = {
    user_id: id,
    context: 'Who is awake?',
    file_num: 0,
  };
  await call('/world_moment', post, token);
}
