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

/** Draws each picture and film once in this process: all services that tests start show the same ones. */
function once<Drawing>(draw: (name: string, width: number) => Drawing) {
  const drawn = new Map<string, Drawing>();
  return (name: string, width = 0): Drawing => {
    const key = `${width} ${name}`;
    const drawing = drawn.get(key) ?? draw(name, width);
    drawn.set(key, drawing);
    return drawing;
  };
}

export const png = once(
  (svg, width): Buffer =>
    new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: noFonts }).render().asPng(),
);

async function* film(seed: string, width: number, frames: number) {
  for (let frame = 0; frame < frames; frame++) {
    const svg = scene(seed, frame / (frames - 1));
    yield new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: noFonts }).render();
    // Lets the service handle other requests between two frames.
    await setImmediate();
  }
}

/** A film of three seconds, in which the sun goes down. */
export const mp4 = once(async (seed): Promise<Buffer> => {
  const encoder = await newEncoder();
  Object.assign(encoder, { width: 240, height: 320, frameRate: 10, quantizationParameter: 28 });
  encoder.initialize();
  for await (const { pixels } of film(seed, 240, 30)) encoder.addFrameRgba(pixels);
  encoder.finalize();
  const bytes = Buffer.from(encoder.FS.readFile(encoder.outputFilename));
  encoder.delete();
  return bytes;
});

export const gif = once(async (seed): Promise<Buffer> => {
  const encoder = GIFEncoder();
  for await (const { pixels, width, height } of film(seed, 180, 16)) {
    const palette = quantize(pixels, 128);
    encoder.writeFrame(applyPalette(pixels, palette), width, height, { palette, delay: 90 });
  }
  encoder.finish();
  return Buffer.from(encoder.bytes());
});
