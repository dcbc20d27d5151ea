import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { journey, words } from './browser';
import { fillIn, press, write, writeCode } from './hand';

const j = journey();
const mobile = '13900000001';

async function signUp(): Promise<Page> {
  const page = await j.phone();
  await write(page.getByLabel('Phone number'), mobile);
  await press(page, 'Next');
  const field = page.getByLabel('Enter four-digit code you received');
  await field.waitFor();
  await expect.poll(() => j.service.control.sms(mobile).code).toBeTruthy();
  await writeCode(field, j.service.control.sms(mobile).code);
  await page.getByText('Select your gender').waitFor();
  return page;
}

async function introduce(page: Page, name: string): Promise<void> {
  await fillIn(page.getByLabel('Username'), `${name} `); // with the space that a keyboard's suggestion adds
  await fillIn(page.getByLabel('WeChat ID'), 'corvida_new ');
  await press(page, 'Enter Corvida');
}

async function upload(page: Page, buffer: Buffer, count = 1): Promise<void> {
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Upload');
  const files = Array.from({ length: count }, (_, index) => ({
    name: `${index}.png`,
    mimeType: 'image/png',
    buffer,
  }));
  await (await choosing).setFiles(files);
}

/** Adds `count` photos, and waits until the page shows `total` photos. */
async function pick(page: Page, count: number, total = count): Promise<void> {
  await upload(page, png(scene('street'), 300), count);
  await page.getByRole('button', { name: `Delete ${total}` }).waitFor();
}

async function openRecorder(page: Page, opened: Locator): Promise<void> {
  const tooEarly = page.getByText('Video audit not received, please try again');
  do {
    await tooEarly.waitFor({ state: 'hidden' });
    await press(page, 'Start Video Audition');
    await opened.or(tooEarly).first().waitFor();
  } while (await tooEarly.isVisible()); // the code to read aloud in the film arrives a moment later
}

async function film(page: Page): Promise<void> {
  await openRecorder(page, page.getByRole('button', { name: 'Record', exact: true }));
  await press(page, 'Record');
  await page.getByText('00:03 / 00:15').waitFor();
  await press(page, 'Stop');
  await press(page, 'Submit');
  await page.getByText('Video is under review.').waitFor();
}

test('a woman becomes a member after a restart and a refusal', async () => {
  const page = await signUp();
  // Some browsers can't make films that phones play: the app must say so before anything is filled in.
  await page.evaluate(() => {
    MediaRecorder.isTypeSupported = () => false;
    VideoEncoder.isConfigSupported = async () => ({ supported: false });
  });
  await press(page.getByRole('radio', { name: 'Female' }));
  await press(page, 'Confirm');
  await page.getByText(words.en.filmElsewhere).waitFor();
  await introduce(page, 'Vivienne');

  await upload(page, Buffer.from('of a kind that browsers do not know'));
  await page.getByText("This photo or video can't be opened. Please choose another one.").waitFor();
  await pick(page, 2);
  await press(page, 'Next');
  await page.getByText('Pick three pictures of yourself.').waitFor();
  await pick(page, 1, 3);
  await press(page, 'Next');
  await openRecorder(page, page.getByText(words.en.cannotMakeFilms));
  await page.reload();
  await film(page);

  const { id } = j.service.control.applicants().at(-1)!;
  j.service.control.change(id, { audit: 'rejected', reason: 'Please take off your sunglasses.' });
  await page.getByText('Please take off your sunglasses.').waitFor();
  await press(page, 'Redo');
  await pick(page, 3);
  await press(page, 'Next');
  await film(page);

  j.service.control.change(id, { audit: 'approved' });
  await page.getByText('Congrats! Application approved.').waitFor();
  await press(page, /^Pet/);
  await page.getByPlaceholder('Type of pet').waitFor();
  await page.goBack();
  await press(page, /^Date of Birth/);
  await press(page.getByRole('dialog'), 'Confirm');
  await page.getByText('1982-09-01').waitFor();
  await press(page, 'Confirm');
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
});

test('a man who buys a card is a member at once', async () => {
  const page = await signUp();
  await press(page, 'Confirm');
  await page.getByRole('radio', { name: 'Gold Card', checked: true }).waitFor();
  await press(page, 'Next');
  await press(page, 'Purchase');
  await page.locator('iframe').hover(); // waits until the page has stopped moving
  await press(page.frameLocator('iframe'), 'Pay');

  await page.getByText('Transaction successful').waitFor();
  await introduce(page, 'Sebastian');
  await page.getByText('Congrats! Application approved.').waitFor();
  await press(page, 'Skip');
  await press(page.getByRole('dialog'), 'Skip');
  await press(page.getByRole('dialog', { name: 'Welcome to Corvida' }).getByRole('button'));
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
});
