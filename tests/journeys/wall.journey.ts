import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { meanwhile } from '../meanwhile';
import { journey } from './browser';
import { placeOf, press, pressAt, write } from './hand';

const j = journey();

async function openWall(page: Page): Promise<void> {
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await press(page, 'World Wall');
}
const post = (page: Page) => press(page, 'Post');

test('going back while a post is being sent keeps its photo, and closes no other page', async () => {
  const mine = await j.signIn('10030'); // this member has not posted in the last day, so the post is free
  await openWall(mine);
  await post(mine);
  const choosing = mine.waitForEvent('filechooser');
  await press(mine.getByText('Select Photos'));
  const buffer = png(scene('street'), 600);
  await (await choosing).setFiles({ name: 'street.png', mimeType: 'image/png', buffer });
  await write(mine.getByRole('textbox'), 'Our street');
  await mine.goBack(); // opens the question about the unfinished post
  await press(mine, 'Cancel');

  await meanwhile(
    j.service,
    'POST /world_moment',
    () => post(mine),
    () => mine.goBack(),
  );
  await mine.getByText('Our street').waitFor();

  // Other members see a post only when its photo has been uploaded.
  const theirs = await j.signIn('10003');
  await openWall(theirs);
  const comment = () => press(theirs.getByRole('button', { name: 'Comment' }).first());
  await comment();
  const field = theirs.getByRole('textbox');
  await write(field, 'Is it the one with the blue door?');
  await theirs.goBack(); // closes the field; the comment must stay as a draft
  await field.waitFor({ state: 'detached' });
  await theirs.goBack();
  await openWall(theirs);
  await comment();
  await theirs.locator('textarea:focus').waitFor();
  await expect.poll(() => field.inputValue()).toBe('Is it the one with the blue door?');
});

test('a double tap on "Send" below a comment presses nothing in the list beneath', async () => {
  const page = await j.signIn('10003');
  await openWall(page);
  await press(page.getByRole('button', { name: 'Comment' }).first());
  await write(page.getByRole('textbox'), 'Lovely');
  const send = await placeOf(page.getByRole('button', { name: 'Send' }));
  await pressAt(page, send);
  await pressAt(page, send); // the second tap, before the list has moved
  await page.getByText('Lovely').waitFor();
  await page.waitForTimeout(500);
  // The list has a "Comment" button where "Send" was: a tap on that would have opened a text field.
  expect(await page.getByRole('textbox').count()).toBe(0);
});

/** Records a film of one second. Browsers write no duration into films that they record. */
const record = (page: Page) =>
  page.evaluate(async () => {
    const canvas = document.createElement('canvas');
    const pen = canvas.getContext('2d')!;
    const recorder = new MediaRecorder(canvas.captureStream(20), { mimeType: 'video/webm' });
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => parts.push(data);
    const ended = new Promise((done) => {
      recorder.onstop = done;
    });
    recorder.start();
    // The film ends after a second, not after a number of frames: a busy computer draws fewer frames.
    for (const end = performance.now() + 1000; performance.now() < end; ) {
      pen.fillStyle = `hsl(${performance.now() % 360} 80% 50%)`;
      pen.fillRect(0, 0, canvas.width, canvas.height);
      await new Promise((next) => setTimeout(next, 50));
    }
    recorder.stop();
    await ended;
    return [...new Uint8Array(await new Blob(parts).arrayBuffer())];
  });

test('a film without a stored duration is measured before its length is checked', async () => {
  const page = await j.signIn('10030');
  const buffer = Buffer.from(await record(page));
  await openWall(page);
  await post(page);
  const choosing = page.waitForEvent('filechooser');
  await press(page.getByText('Select Video'));
  await (await choosing).setFiles({ name: 'short.webm', mimeType: 'video/webm', buffer });
  await press(page.getByText('Send', { exact: true }).last());
  await page.getByText(/upload a video longer than 5 seconds/).waitFor();
});

test('only the first 15 seconds of a longer film are posted, without its location', async () => {
  const page = await j.signIn('10030');
  await openWall(page);
  await post(page);
  const choosing = page.waitForEvent('filechooser');
  await press(page.getByText('Select Video'));
  await (await choosing).setFiles('tests/long.mp4');
  await press(page.getByText('Send', { exact: true }).last());
  await page.getByText(/Only the first 15 seconds/).waitFor();
  await press(page, 'Accept');
  const upload = page.waitForRequest(/\/storage\/.+\.mp4$/);
  await page.getByRole('textbox').waitFor();
  await post(page);

  const address = (await upload).url().replace('/storage/', '/files/');
  const arrived = async () => Buffer.from(await (await fetch(address)).arrayBuffer());
  await expect.poll(async () => (await arrived()).toString('latin1')).toContain('moov');
  const home = '+31.2304+121.4737/';
  expect([readFileSync('tests/long.mp4').includes(home), (await arrived()).includes(home)]).toEqual([
    true,
    false,
  ]);
  const length = await page.evaluate(async (source) => {
    const film = Object.assign(document.createElement('video'), { src: source });
    await new Promise((known) => film.addEventListener('loadedmetadata', known));
    return film.duration;
  }, address);
  expect(length).toBeCloseTo(15, 1);
});

test('screen readers and the Tab key find the posts in the order in which they are seen', async () => {
  const page = await j.signIn('10003');
  await openWall(page);
  const buttons = page.getByRole('button', { name: 'Comment' });
  await buttons.first().waitFor();
  const places = () => buttons.evaluateAll((all) => all.map((button) => button.getBoundingClientRect().top));
  await page.mouse.move(180, 400);
  for (const way of [1, 1, 1, 1, -1, -1]) {
    await page.mouse.wheel(0, way * 900);
    await page.waitForTimeout(300); // until the list has rendered other posts
    const seen = await places();
    expect(seen).toEqual(seen.toSorted((a, b) => a - b));
  }
});
