import { readFileSync } from 'node:fs';
import { decode } from 'jpeg-js';
import type { Locator, Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { journey, openChat, words } from './browser';
import { hold, openMenu, press } from './hand';

const j = journey();
const [me, friend] = ['10001', '10002'];
let mine: Page;
let theirs: Page;

/** The page's global scope, with the track of the microphone that was opened last. */
type WithMicrophone = typeof window & { microphone?: MediaStreamTrack };

beforeEach(async () => {
  [mine, theirs] = await Promise.all([j.signIn(me), j.signIn(friend)]);
  j.service.control.message(friend, { to: me, text: 'Show me!' });
  await openChat(mine, /, Show me!$/);
  await mine.bringToFront(); // Firefox loads no film in a window that is covered
  await mine.evaluate(() => {
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      (window as WithMicrophone).microphone = stream.getTracks()[0];
      return stream;
    };
  });
});

/** Records for two seconds from the moment the microphone is open, which takes long on a busy computer. */
async function speak(meanwhile?: () => unknown): Promise<void> {
  await hold(mine.getByRole('button', { name: 'Hold to Talk' }), async () => {
    await mine.waitForFunction(() => (window as WithMicrophone).microphone?.readyState === 'live');
    await mine.getByText('Slide up to cancel').waitFor();
    await mine.evaluate(() => new Promise((spoken) => setTimeout(spoken, 2000)));
    await meanwhile?.();
  });
}

test('a picture and a voice message reach the other member', async () => {
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  const buffer = png(scene('street'), 600);
  // The name has no extension, so the browser doesn't know that the file is a picture.
  await (await choosing).setFiles({ name: 'street', mimeType: '', buffer });

  await press(mine, 'Voice');
  await speak();

  await openChat(theirs, /^Leo Marchetti, /);
  const picture = theirs.getByRole('button', { name: '[Photo]' }).locator('img').last();
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(100);

  await theirs.evaluate(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      this.loop = 'heard' in window; // played again, it goes on until it is stopped
      Object.assign(window, { voice: this });
      // Firefox guesses the length of a voice, which its file doesn't contain: only the time is right.
      this.addEventListener('playing', ({ timeStamp }) =>
        this.addEventListener('ended', (end) => Object.assign(window, { heard: end.timeStamp - timeStamp })),
      );
      return play.call(this);
    };
  });
  await press(theirs, /^Voice \d/);
  const heard = () => theirs.evaluate(() => (window as { heard?: number }).heard);
  await expect.poll(heard).toBeGreaterThan(1000);

  const isPlaying = () => theirs.evaluate(() => !(window as { voice?: HTMLMediaElement }).voice!.paused);
  await press(theirs, /^Voice \d/);
  await expect.poll(isPlaying).toBe(true);
  await press(theirs, /^Voice \d/);
  await expect.poll(isPlaying).toBe(false);
});

test('a black drawing with a transparent background can be seen after it was sent', async () => {
  const drawing = '<svg viewBox="0 0 9 9" xmlns="http://www.w3.org/2000/svg"><path d="M0 0h9v2H0z"/></svg>';
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  const buffer = png(drawing, 300);
  await (await choosing).setFiles({ name: 'drawing.png', mimeType: 'image/png', buffer });
  const sent = mine.getByRole('button', { name: '[Photo]' });
  await sent.waitFor();
  /** The brightness of the drawing's upper edge, and of its middle. */
  const edgeAndMiddle = async () => {
    const { data, width, height } = decode(await sent.screenshot({ type: 'jpeg' }));
    return [1 / 9, 1 / 2].map((at) =>
      Math.round(data[4 * (width * Math.round(height * at) + (width >> 1))] / 255),
    );
  };
  await expect.poll(edgeAndMiddle).toEqual([0, 1]);
});

test("recalling a message closes its viewer and menu on the other member's phone", async () => {
  const pictures = (page: Page) => page.getByRole('button', { name: '[Photo]' });
  const takeBack = async (message: Locator) => {
    await openMenu(message);
    await press(mine.getByRole('menuitem', { name: 'Recall' }));
    await press(mine, 'Recall');
  };
  j.service.control.message(me, { to: friend, text: 'Here they are' });
  await openChat(theirs, /, Here they are$/);
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  const picture = { name: 'street.png', mimeType: 'image/png', buffer: png(scene('street'), 300) };
  await (await choosing).setFiles([picture, picture, picture]);
  await expect.poll(() => pictures(theirs).count(), { timeout: 30_000 }).toBe(3);

  await press(pictures(theirs).nth(1));
  await theirs.getByRole('group', { name: '2 of 3' }).waitFor();
  await takeBack(pictures(mine).first());
  await theirs.getByRole('group', { name: '1 of 2' }).waitFor();
  await takeBack(pictures(mine).first());
  await theirs.getByRole('group', { name: / of / }).waitFor({ state: 'detached' });

  await openMenu(pictures(theirs));
  await theirs.getByRole('menu').waitFor();
  await takeBack(pictures(mine));
  await theirs.getByRole('menu').waitFor({ state: 'detached' });
});

/** Gives the page what Chrome and Safari have: an encoder for AAC. This one encodes silence. */
function installAacEncoder(): void {
  const silence = new Uint8Array([0, 0xc8, 0, 0x80, 0x23, 0x80]);
  const decoderConfig = {
    codec: 'mp4a.40.2',
    sampleRate: 44_100,
    numberOfChannels: 1,
    description: new Uint8Array([0x12, 0x08]),
  };
  const duration = (1024 * 1e6) / decoderConfig.sampleRate;
  class SilentEncoder extends EventTarget {
    static isConfigSupported = async (config: AudioEncoderConfig) => ({
      supported: config.codec === decoderConfig.codec,
      config,
    });
    encodeQueueSize = 0;
    private samples = 0;
    private blocks = 0;
    constructor(private readonly callbacks: AudioEncoderInit) {
      super();
    }
    configure() {}
    encode({ numberOfFrames }: AudioData) {
      this.samples += numberOfFrames;
      for (; this.samples >= 1024; this.samples -= 1024) {
        const timestamp = this.blocks++ * duration;
        const chunk = new EncodedAudioChunk({ type: 'key', timestamp, duration, data: silence });
        this.callbacks.output(chunk, { decoderConfig });
      }
    }
    async flush() {}
    close() {}
  }
  Object.assign(window, { AudioEncoder: SilentEncoder });
}

test('a recording ends and is sent when the microphone is unplugged, and the next one works', async () => {
  await mine.evaluate(installAacEncoder);
  await press(mine, 'Voice');
  await speak(() => mine.evaluate(() => (window as WithMicrophone).microphone?.stop()));
  await speak();
  const sent = () => j.service.control.messages(me, friend).filter(({ from }) => String(from) === me);
  await expect.poll(() => sent().length).toBe(2);
  // A browser with an encoder of its own doesn't load another one.
  const loaded = await mine.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(loaded.filter((name) => /converter-|aac-encoder-/.test(name))).toEqual([
    expect.stringContaining('converter-'),
  ]);
});

/** A film of which browsers only hear the sound. */
function filmWithUnknownPictures(): Buffer {
  const film = readFileSync('tests/long.mp4');
  film.write('none', film.lastIndexOf('avc1')); // the name of its pictures' format
  return film;
}

test("whoever receives a film that her browser can't show reads so", async () => {
  const body = filmWithUnknownPictures();
  await theirs
    .context()
    .route(/\/files\/.*mp4/, (route) => route.fulfill({ body, contentType: 'video/mp4' }));
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  await (await choosing).setFiles('assets/register/boy.mp4');
  await openChat(theirs, /^Leo Marchetti, /);
  await press(theirs, /^\[Video\]/);
  await theirs.getByText(words.en.reloadVideo).waitFor();
});

test('a film of which the browser only hears the sound is refused', async () => {
  const film = filmWithUnknownPictures();
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  await (await choosing).setFiles({ name: 'film.mp4', mimeType: 'video/mp4', buffer: film });
  await mine.getByText(words.en.unreadableMedia).waitFor();
});

/** Records a film as browsers record a part of the screen: of any size, and as WebM. */
async function filmOfScreen(width: number, height: number): Promise<Buffer> {
  const film = await mine.evaluate(
    async ([width, height]) => {
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      const pen = canvas.getContext('2d')!;
      const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: 'video/webm' });
      const recorded = new Promise<Blob>((resolve) => {
        recorder.ondataavailable = ({ data }) => resolve(data);
      });
      recorder.start();
      for (let picture = 0; picture < 20; picture++) {
        pen.fillStyle = `hsl(${18 * picture} 90% 50%)`;
        pen.fillRect(0, 0, width, height);
        await new Promise((drawn) => setTimeout(drawn, 50));
      }
      recorder.stop();
      return [...new Uint8Array(await (await recorded).arrayBuffer())];
    },
    [width, height],
  );
  return Buffer.from(film);
}

test('a film of uneven width and height is sent in the format that every phone plays', async () => {
  const buffer = await filmOfScreen(333, 251);
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  const upload = mine.waitForRequest(/\.mp4$/, { timeout: 120_000 });
  await (await choosing).setFiles({ name: 'screen.webm', mimeType: 'video/webm', buffer });

  const address = (await upload).url().replace('/storage/', '/files/');
  const sent = () => j.service.control.messages(me, friend).at(-1)?.text;
  await expect.poll(sent, { timeout: 30_000 }).toBe('[video]');
  expect(Buffer.from(await (await fetch(address)).arrayBuffer()).includes('avc1')).toBe(true);
});

test('a film is sent without the location where it was made', async () => {
  const { url, control } = j.service;
  const film = Buffer.from(await (await fetch(`${url}/media/film/1.mp4`)).arrayBuffer());
  const home = '+31.2304+121.4737/';
  const said = Buffer.concat([Buffer.from([0, 0, 0, 8 + home.length]), Buffer.from(`uuid${home}`)]);
  await press(mine, 'More');
  const choosing = mine.waitForEvent('filechooser');
  await press(mine, 'Album');
  const buffer = Buffer.concat([film, said]);
  const upload = mine.waitForRequest(/\.mp4$/, { timeout: 120_000 }); // the browser looks through the film first
  await (await choosing).setFiles({ name: 'home.mp4', mimeType: 'video/mp4', buffer });

  const address = (await upload).url().replace('/storage/', '/files/');
  await expect.poll(() => control.messages(me, friend).at(-1)?.text, { timeout: 30_000 }).toBe('[video]');
  const arrived = Buffer.from(await (await fetch(address)).arrayBuffer());
  expect([buffer, arrived].map((one) => [one.includes('moov'), one.includes(home)])).toEqual([
    [true, true],
    [true, false],
  ]);
});
