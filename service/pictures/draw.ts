import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import { Resvg } from '@resvg/resvg-js';
import { applyPalette, GIFEncoder, quantize } from 'gifenc';
import { scene } from './scene';

const errorEvents = ['uncaughtException', 'unhandledRejection'] as unknown as 'exit'[];

/** Loading the encoder adds listeners that end the process at any uncaught error. This removes them again. */
async function newEncoder() {
  const before = new Set(errorEvents.flatMap((event) => process.listeners(event)));
  const { createH264MP4Encoder } = await import('h264-mp4-encoder');
  for (const event of errorEvents)
    for (const listener of process.listeners(event)) if (!before.has(listener)) process.off(event, listener);
  return createH264MP4Encoder();
}

const folder = 'node_modules/.cache/corvida-pictures';
const ownCode = readFileSync('service/pictures/draw.ts');

/**
 * The file that is drawn from `source`. Drawing is slow, and every test asks for the same pictures: they are
 * kept on the disk, named after what they are drawn from and by.
 */
function drawing(...source: (string | number)[]) {
  const name = createHash('sha256').update(ownCode).update(JSON.stringify(source)).digest('hex');
  const file = `${folder}/${name}`;
  return {
    kept: () => (existsSync(file) ? readFileSync(file) : undefined),
    keep(bytes: Buffer): Buffer {
      mkdirSync(folder, { recursive: true });
      // Other processes may be reading the file: it appears there as a whole.
      const own = `${file}.${process.pid}`;
      writeFileSync(own, bytes);
      renameSync(own, file);
      return bytes;
    },
  };
}

const render = (svg: string, width: number) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: { loadSystemFonts: false } }).render();

export function png(svg: string, width: number): Buffer {
  const picture = drawing(svg, width);
  return picture.kept() ?? picture.keep(render(svg, width).asPng());
}

const framesOf = (seed: string, count: number): string[] =>
  Array.from({ length: count }, (_, frame) => scene(seed, frame / (count - 1)));

async function* rendered(frames: string[], width: number) {
  for (const svg of frames) {
    yield render(svg, width);
    // Lets the service handle other requests between two frames.
    await setImmediate();
  }
}

/** A film of three seconds, in which the sun goes down. */
export async function mp4(seed: string): Promise<Buffer> {
  const frames = framesOf(seed, 30);
  const film = drawing('mp4', ...frames);
  const kept = film.kept();
  if (kept) return kept;
  const encoder = await newEncoder();
  Object.assign(encoder, { width: 240, height: 320, frameRate: 10, quantizationParameter: 28 });
  encoder.initialize();
  for await (const { pixels } of rendered(frames, 240)) encoder.addFrameRgba(pixels);
  encoder.finalize();
  const bytes = Buffer.from(encoder.FS.readFile(encoder.outputFilename));
  encoder.delete();
  return film.keep(bytes);
}

export async function gif(seed: string): Promise<Buffer> {
  const frames = framesOf(seed, 16);
  const film = drawing('gif', ...frames);
  const kept = film.kept();
  if (kept) return kept;
  const encoder = GIFEncoder();
  for await (const { pixels, width, height } of rendered(frames, 180)) {
    const palette = quantize(pixels, 128);
    encoder.writeFrame(applyPalette(pixels, palette), width, height, { palette, delay: 90 });
  }
  encoder.finish();
  return film.keep(Buffer.from(encoder.bytes()));
}
