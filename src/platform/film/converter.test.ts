import { readFileSync } from 'node:fs';
import { ALL_FORMATS, BlobSource, EncodedPacketSink, Input } from 'mediabunny';
import { expect, test } from 'vitest';
import { beginningOf } from './converter.web';

const film = (path: string) => new Blob([readFileSync(path)], { type: 'video/mp4' });

/** How many pictures a film has, and its length in seconds. */
async function contentOf(blob: Blob) {
  const input = new Input({ source: new BlobSource(blob), formats: ALL_FORMATS });
  const track = (await input.getPrimaryVideoTrack())!;
  let pictures = 0;
  for await (const _ of new EncodedPacketSink(track).packets()) pictures++;
  return [pictures, await input.computeDuration()];
}

test('in a browser, the beginning of a film is cut without a new encoding', async () => {
  const cut = await beginningOf(film('assets/register/boy.mp4'), 1000);
  expect(await contentOf(cut)).toEqual([20, 1]);
});

test('in a browser, a film that was cut doesn’t say where it was made', async () => {
  const home = '+31.2304+121.4737/';
  const whole = film('tests/long.mp4');
  const cut = await beginningOf(whole, 15_000);
  const places = await Promise.all([whole, cut].map(async (one) => (await one.text()).includes(home)));
  expect(places).toEqual([true, false]);
});
