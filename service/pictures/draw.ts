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

const noFonts = { loadSystemFonts: false };

const drawn = new Map<string, Buffer>();

/** Draws a picture once in this process: all services that tests start show the same ones. */
export function png(svg: string, width: number): Buffer {
  const key = `${width} ${svg}`;
  const picture =
    drawn.get(key) ??
    new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: noFonts }).render().asPng();
  drawn.set(key, picture);
  return picture;
}

async function* film(seed: string, width: number, frames: number) {
  for (let frame = 0; frame < frames; frame++) {
    const svg = scene(seed, frame / (frames - 1));
    yield new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: noFonts }).render();
    // Lets the service handle other requests between two frames.
    await setImmediate();
  }
}

/** A film of three seconds, in which the sun goes down. */
export async function mp4(seed: string): Promise<Buffer> {
  const encoder = await newEncoder();
  Object.assign(encoder, { width: 240, height: 320, frameRate: 10, quantizationParameter: 28 });
  encoder.initialize();
  for await (const { pixels } of film(seed, 240, 30)) encoder.addFrameRgba(pixels);
  encoder.finalize();
  const bytes = Buffer.from(encoder.FS.readFile(encoder.outputFilename));
  encoder.delete();
  return bytes;
}

export async function gif(seed: string): Promise<Buffer> {
  const encoder = GIFEncoder();
  for await (const { pixels, width, height } of film(seed, 180, 16)) {
    const palette = quantize(pixels, 128);
    encoder.writeFrame(applyPalette(pixels, palette), width, height, { palette, delay: 90 });
  }
  encoder.finish();
  return Buffer.from(encoder.bytes());
}
