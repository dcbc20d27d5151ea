/** Differences of Safari, Firefox and the browsers of phones, simulated in Chromium. */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, openChat, words } from './browser';
import { hold, press, write, writeCode } from './hand';

const j = journey();
const [me, friend] = ['10001', '10002'];

/** Sets the visible part of the page, as the keyboard of a phone does. */
const see = (page: Page, height: number, offsetTop: number) =>
  page.evaluate(
    (seen) => {
      for (const [name, value] of Object.entries(seen))
        Object.defineProperty(visualViewport, name, { value, configurable: true });
      visualViewport!.dispatchEvent(new Event('resize'));
    },
    { height, offsetTop },
  );

async function answerFriend(page: Page): Promise<void> {
  j.service.control.message(friend, { to: me, text: 'Tell me!' });
  await openChat(page, /, Tell me!$/);
}

test('the chat works on after Safari has closed the files of the database in the background', async () => {
  const page = await j.signIn(me);
  await answerFriend(page);
  for (const worker of page.workers())
    await worker.evaluate(() => {
      const files = Reflect.get(globalThis, 'FileSystemSyncAccessHandle').prototype;
      for (const use of ['read', 'write', 'getSize', 'flush', 'truncate'])
        files[use] = () => {
          throw new DOMException('The object is in an invalid state.', 'InvalidStateError');
        };
    });
  j.service.control.message(friend, { to: me, text: 'Are you back?' });
  await page.getByRole('button', { name: 'Are you back?', exact: true }).waitFor();
  await write(page.getByRole('textbox'), 'Here I am');
  await press(page, 'Send');
  const texts = () => j.service.control.messages(me, friend).map(({ text }) => text);
  await expect.poll(() => texts().slice(-2)).toEqual(['Are you back?', 'Here I am']);

  await page.reload();
  await openChat(page, /, Here I am$/);
  for (const text of ['Tell me!', 'Are you back?', 'Here I am'])
    await page.getByRole('button', { name: text, exact: true }).waitFor();
});

test.each([
  ['fails to read the database', true],
  ['reads nothing of the database', false],
])('no chat is lost when the browser %s once', async (_, fails) => {
  const page = await j.signIn(me);
  await answerFriend(page);
  await page.reload(); // a new worker has to read the file: its cache is empty
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
  for (const worker of page.workers())
    await worker.evaluate((fails) => {
      const files = Reflect.get(globalThis, 'FileSystemSyncAccessHandle').prototype;
      const { read } = files;
      files.read = () => {
        files.read = read;
        if (fails) throw new DOMException('The file could not be read.', 'NotReadableError');
        return 0;
      };
    }, fails);
  await openChat(page, /, Tell me!$/);
  await page.getByRole('button', { name: 'Tell me!', exact: true }).waitFor();
});

test('the member reads that the chats are gone when the browser has deleted them', async () => {
  const page = await j.signIn(me);
  await answerFriend(page);
  await page.evaluate(() => {
    const { getDirectory } = StorageManager.prototype;
    StorageManager.prototype.getDirectory = async function () {
      const folder = await getDirectory.call(this);
      await folder.removeEntry('expo-sqlite', { recursive: true });
      return folder;
    };
  });
  for (const worker of page.workers())
    await worker.evaluate(() => {
      Reflect.get(globalThis, 'FileSystemSyncAccessHandle').prototype.write = () => 0;
      Reflect.get(globalThis, 'FileSystemSyncAccessHandle').prototype.read = () => 0;
    });
  j.service.control.message(friend, { to: me, text: 'Are you back?' });
  await page.getByText(words.en.chatsLost).waitFor();
});

test('Chrome 109, the last one for Windows 7, signs in by SMS code and shows a chat', async () => {
  const page = await j.phone();
  await page.addInitScript(() => {
    for (const later of ['toReversed', 'toSorted', 'toSpliced', 'with'])
      Reflect.deleteProperty(Array.prototype, later);
  });
  await page.reload();
  await write(page.getByLabel('Phone number'), '13800000001');
  await press(page, 'Next');
  await expect.poll(() => j.service.control.sms('13800000001').code).toBeTruthy();
  await writeCode(page.getByLabel(words.en.enterCode), j.service.control.sms('13800000001').code);
  await answerFriend(page);
  await page.getByRole('button', { name: 'Tell me!', exact: true }).waitFor();
});

test("another app's browser without service workers tells the member to use a real one", async () => {
  const page = await j.phone('zh');
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'serviceWorker'));
  await page.reload();
  await page.getByRole('alert').filter({ hasText: words.zh.otherBrowserContent }).waitFor();
});

test("the keyboard of a phone's browser covers neither the field of a chat nor its title", async () => {
  const page = await j.signIn(me);
  await answerFriend(page);
  const field = page.getByRole('textbox');
  await press(field);
  const place = async () => {
    const [title, chat] = [page.getByRole('heading', { name: '林悦然' }), field];
    const [above, below] = [await title.boundingBox(), await chat.boundingBox()];
    return [Math.round(above!.y), Math.round(below!.y + below!.height)];
  };
  const [top, bottom] = await place();
  await see(page, 440, 300);
  await expect.poll(place).toEqual([300 + top, 740 - (812 - bottom)]);
  await see(page, 812, 300); // Safari may keep the offset after the keyboard has closed
  await expect.poll(place).toEqual([top, bottom]);
});

test("the keyboard stays open while a post's page scrolls to its last comment", async () => {
  const page = await j.signIn(me);
  await press(page.getByRole('tab', { name: /^Profile/ }));
  await press(page.getByRole('button', { name: 'Photo 1' }).first());
  await press(page, 'Comment');
  const field = page.getByRole('textbox');
  await press(field);
  await see(page, 440, 372);
  await page.waitForTimeout(500); // until the page has scrolled
  await page.keyboard.type('Lovely');
  expect(await field.inputValue()).toBe('Lovely');
});

test("the world channel's ticker doesn't cover what is written above the keyboard", async () => {
  const page = await j.signIn(me);
  await answerFriend(page);
  await press(page, '林悦然');
  await press(page, words.en.reportTheUser); // opens a menu whose only entry has the same name
  await press(page, words.en.reportTheUser);
  const field = page.getByRole('textbox');
  const ticker = page.getByTestId('ticker').first();
  await ticker.waitFor();
  await press(field);
  await see(page, 440, 200);
  await ticker.waitFor({ state: 'detached' });
  await see(page, 812, 0);
  await ticker.waitFor();
});

test('a voice message is AAC in every browser, and sounds like the original', async () => {
  const page = await j.signIn(me);
  await answerFriend(page);
  await page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = async () => {
      const room = new AudioContext();
      const voice = new OscillatorNode(room, { frequency: 440 });
      const distance = new GainNode(room, { gain: 0.5 }); // the encoder dampens a tone of full loudness
      const microphone = room.createMediaStreamDestination();
      voice.connect(distance).connect(microphone);
      voice.start();
      return microphone.stream;
    };
  });
  await press(page, 'Voice');
  const upload = page.waitForRequest(/\.aac$/);
  await hold(page.getByRole('button', { name: 'Hold to Talk' }), () => page.waitForTimeout(3500));
  const address = (await upload).url().replace('/storage/', '/files/');
  await expect.poll(() => j.service.control.messages(me, friend).at(-1)?.text).toBe('[voice]');

  const heard = await page.evaluate(async (address) => {
    const bytes = await (await fetch(address)).arrayBuffer();
    const kind = [...new Uint8Array(bytes, 0, 2)];
    const sound = await new OfflineAudioContext(1, 1, 44_100).decodeAudioData(bytes);
    const second = sound.getChannelData(0).slice(44_100, 88_200);
    const power = (wave: Float32Array) => wave.reduce((sum, value) => sum + value ** 2, 0);
    /** Returns how much of the sound has this frequency. */
    const share = (frequency: number) => {
      const [cos, sin] = [Math.cos, Math.sin].map((swing) =>
        second.reduce((sum, value, at) => sum + value * swing((2 * Math.PI * frequency * at) / 44_100), 0),
      );
      return (2 * (cos ** 2 + sin ** 2)) / second.length / power(second);
    };
    return { kind, seconds: sound.duration, loudness: power(second) / second.length, tone: share(440) };
  }, address);
  expect(heard.kind).toEqual([0xff, 0xf1]);
  expect(heard.seconds).toBeGreaterThan(2);
  expect(heard.loudness).toBeCloseTo(0.125, 2);
  expect(heard.tone).toBeGreaterThan(0.98);
});
