import { readFileSync } from 'node:fs';
import {
  ALL_FORMATS,
  BlobSource,
  BufferTarget,
  EncodedAudioPacketSource,
  EncodedPacket,
  EncodedPacketSink,
  EncodedVideoPacketSource,
  Input,
  Mp4OutputFormat,
  Output,
} from 'mediabunny';
import { expect, test } from 'vitest';
import { beginningOf, playableCopy, voiceOf } from './converter.web';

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

test('in a browser, a film that was cut or made playable doesn’t say where it was made', async () => {
  const home = '+31.2304+121.4737/';
  const whole = film('tests/long.mp4');
  const films = [whole, await beginningOf(whole, 15_000), await playableCopy(whole)];
  const places = await Promise.all(films.map(async (one) => (await one.text()).includes(home)));
  expect(places).toEqual([true, false, false]);
});

test('pictures that were cut off the beginning of a film are never copied', async () => {
  const input = new Input({ source: new BlobSource(film('assets/register/boy.mp4')), formats: ALL_FORMATS });
  const track = (await input.getPrimaryVideoTrack())!;
  const decoderConfig = (await track.getDecoderConfig())!;
  const output = new Output({ format: new Mp4OutputFormat(), target: new BufferTarget() });
  const pictures = new EncodedVideoPacketSource('avc');
  output.addVideoTrack(pictures);
  await output.start();
  for await (const packet of new EncodedPacketSink(track).packets())
    await pictures.add(packet.clone({ timestamp: packet.timestamp - 2 }), { decoderConfig });
  await output.finalize();

  const trimmed = new Blob([output.target.buffer!]);
  // Node.js has no encoder, so it can't make such a film at all.
  await expect(playableCopy(trimmed)).rejects.toThrow();
  await expect(beginningOf(trimmed, 1000)).rejects.toThrow();
});

test('a film whose sound this browser can’t read is made playable, and keeps that sound', async () => {
  const input = new Input({ source: new BlobSource(film('assets/register/boy.mp4')), formats: ALL_FORMATS });
  const track = (await input.getPrimaryVideoTrack())!;
  const decoderConfig = (await track.getDecoderConfig())!;
  const output = new Output({ format: new Mp4OutputFormat(), target: new BufferTarget() });
  const [pictures, sounds] = [new EncodedVideoPacketSource('avc'), new EncodedAudioPacketSource('ac3')];
  output.addVideoTrack(pictures);
  output.addAudioTrack(sounds);
  await output.start();
  for await (const packet of new EncodedPacketSink(track).packets())
    await pictures.add(packet, { decoderConfig });
  const frame = Buffer.from('0b77000054404301', 'hex');
  const voice = { codec: 'ac-3', sampleRate: 48_000, numberOfChannels: 2 };
  await sounds.add(new EncodedPacket(frame, 'key', 0, 0.032), { decoderConfig: voice });
  await output.finalize();

  const copy = await playableCopy(new Blob([output.target.buffer!]));
  const made = new Input({ source: new BlobSource(copy), formats: ALL_FORMATS });
  const codecs = (await made.getTracks()).map((one) => one.getCodec());
  expect(await Promise.all(codecs)).toEqual(['avc', 'ac3']);
});

test('a voice that the browser has recorded as AAC isn’t encoded again', async () => {
  const soundOf = async (blob: Blob, header = 0) => {
    const input = new Input({ source: new BlobSource(blob), formats: ALL_FORMATS });
    const blocks: Uint8Array[] = [];
    for await (const { data } of new EncodedPacketSink((await input.getPrimaryAudioTrack())!).packets())
      blocks.push(data.subarray(header));
    return Buffer.concat(blocks);
  };
  const sound = await soundOf(film('tests/long.mp4'));
  expect(sound.length).toBeGreaterThan(0);

  const input = new Input({ source: new BlobSource(film('tests/long.mp4')), formats: ALL_FORMATS });
  const track = (await input.getPrimaryAudioTrack())!;
  const decoderConfig = (await track.getDecoderConfig())!;
  const format = new Mp4OutputFormat({ fastStart: 'fragmented', minimumFragmentDuration: 1 });
  const output = new Output({ format, target: new BufferTarget() });
  const source = new EncodedAudioPacketSource('aac');
  output.addAudioTrack(source);
  await output.start();
  for await (const packet of new EncodedPacketSink(track).packets())
    await source.add(packet, { decoderConfig });
  await output.finalize();
  const recording = Buffer.from(output.target.buffer!);
  const start = recording.lastIndexOf('tfdt') + 8; // when the last part begins
  const isLong = recording[start - 4] === 1;
  const at = start + (isLong ? 4 : 0);
  recording.writeUInt32BE(recording.readUInt32BE(at) - 9000, at); // before the end of the one before it

  const voice = await voiceOf(new Blob([recording]));
  expect(await soundOf(voice, 7)).toEqual(sound); // in a plain stream, each block has a header
});
