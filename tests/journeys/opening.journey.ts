import { decode } from 'jpeg-js';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { stacks as Stacks } from '../../src/app/navigation/stacks';
import type { createStores as CreateStores } from '../../src/core/registry';
import type { pages as Pages } from '../../src/screens/routes';
import { journey, words } from './browser';

const j = journey();
const leo = '10001';
const yueran = '10002';

type Exported = <Thing>(name: string) => Thing;
declare const exported: Exported;
/** The app's `ui`, for pages of which only the name is known. */
type Opener = { reset(to: string): void; open(name: string, params: object): void };

/** Collects the exports of the app's modules, so that the test can open pages by the app's own functions. */
function collectExports() {
  const modules: { exports?: object }[] = [];
  type Define = (run: (...given: { exports?: object }[]) => void, ...rest: unknown[]) => void;
  let define: Define;
  Object.defineProperty(globalThis, '__d', {
    get: () => define,
    set(real: Define) {
      define = (run, ...rest) =>
        real(
          (...given) => {
            modules.push(given[4]);
            run(...given);
          },
          ...rest,
        );
    },
  });
  const exported = (name: string) =>
    modules.map(({ exports }) => (exports as Record<string, unknown>)?.[name]).find(Boolean);
  // Without idle callbacks, the app doesn't load the code of pages in advance.
  Object.assign(globalThis, { exported, requestIdleCallback: () => 0 });
}

/** Parameters from the seeded data that fit every page. */
async function sampleParams(token: string): Promise<object> {
  const device = Device.with(j.service, token);
  const ask = async (path: string) => (await device.call('GET', path)).body as Record<string, never>;
  const first = async (path: string) => (await ask(path)).list[0] as Record<string, unknown>;
  const { id: packetId } = await first('/clubs/sendpacketlist?pos=0&limit=1');
  const { id: clubId } = await first('/users/clubs');
  const party = await first('/party/chat_list');
  const merchant = await ask('/lifestyle/merchant_info?id=1');
  return {
    ...{ id: 1, type: 'update', sports: [], merchantId: 1 },
    ...{ userId: yueran, userID: yueran, user_id: yueran, receiver_id: yueran, nickname: 'Y' },
    ...{ clubId, clubID: clubId, club: { clubId } },
    ...{ partyId: party.id, partyChatInfo: party },
    ...{ packetId, packetDetail: await ask(`/clubs/packet/${packetId}?pos=0&limit=20`) },
    dataSource: { ...merchant, info: merchant },
    giftItem: await first('/gifts'),
    userInfo: { id: yueran },
    info: { id: yueran, nickname: 'Y', avatar: '', vip: 14, introduceId: 1 },
  };
}

/** Records the window's median brightness, from 0 to 255, in each frame from now on. */
async function watch(page: Page): Promise<number[]> {
  const frames: number[] = [];
  const devtools = await page.context().newCDPSession(page);
  devtools.on('Page.screencastFrame', ({ data, sessionId }) => {
    devtools.send('Page.screencastFrameAck', { sessionId }).catch(() => {});
    const picture = decode(Buffer.from(data, 'base64')).data;
    const greens = picture.filter((_, at) => at % 4 === 1).sort();
    frames.push(greens[greens.length >> 1]);
  });
  await devtools.send('Page.startScreencast', { format: 'jpeg', maxWidth: 40, maxHeight: 90 });
  return frames;
}

/** Every light page has a higher median brightness than this, even with much text or a picture. */
const bright = 128;
/** Every light page has a higher median brightness than this, even below a dialog. */
const black = 32;

test('no frame is black while a light page opens', async () => {
  const page = await j.signIn(leo);
  await page.addInitScript(collectExports);
  await page.reload();
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
  const token = await page.evaluate(() => exported<typeof CreateStores>('createStores')().selfStore.token);
  const params = await sampleParams(String(token));
  const light = await page.evaluate(() => {
    const { App, Auth } = exported<typeof Stacks>('stacks');
    const pages = exported<typeof Pages>('pages');
    const isDevelopers = (name: string) => Auth.includes(name) || name.includes('Demo');
    return App.filter(
      (name) => !/^(Root|BlankScreen)$/.test(name) && !pages[name].dark && !isDevelopers(name),
    );
  });

  const frames = await watch(page);
  const troubles: string[] = [];
  for (const name of light) {
    await page.evaluate(() => exported<Opener>('ui').reset('Message'));
    // Waits until the window is bright again: the dialogs of some pages fade out after the page has closed.
    await expect.poll(() => frames.at(-1), { interval: 20 }).toBeGreaterThan(bright);
    const before = frames.length;
    const about = name === 'SendPacket' ? { ...params, type: 3 } : params;
    await page.evaluate(([name, about]) => exported<Opener>('ui').open(name, about), [name, about] as const);
    await page.waitForTimeout(200);
    const darkest = Math.min(...frames.slice(before));
    if (darkest < black) troubles.push(`${name}: ${frames.slice(before)}`);
    if (await page.getByText(words.en.pageNotShown).count()) troubles.push(`${name} was not shown`);
  }
  expect(troubles).toEqual([]);
});
