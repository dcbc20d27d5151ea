import { setImmediate } from 'node:timers/promises';
import { Resvg } from '@resvg/resvg-js';
import { applyPalette, GIFEncoder, quantize } from 'gifenc';
import { createH264MP4Encoder } from 'h264-mp4-encoder';
import { scene } from './scene';

/** When it begins, the encoder takes over whatever goes wrong in the whole process, and ends it. */
async function quietEncoder() {
  const kinds = ['uncaughtException', 'unhandledRejection'];
  const before = new Set(kinds.flatMap((kind) => process.listeners(kind as 'exit')));
  const encoder = await createH264MP4Encoder();
  for (const kind of kinds)
    for (const listener of process.listeners(kind as 'exit'))
      if (!before.has(listener)) process.off(kind, listener);
  return encoder;
}

const noFonts = { loadSystemFonts: false };

export const png = (svg: string, width: number): Buffer =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: noFonts }).render().asPng();

async function* film(seed: string, width: number, frames: number) {
  for (let frame = 0; frame < frames; frame++) {
    const svg = scene(seed, frame / (frames - 1));
    yield new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: noFonts }).render();
    // Other requests needn't wait for the whole film.
    await setImmediate();
  }
}

/** A few seconds in which the sun goes down. */
export async function mp4(seed: string): Promise<Buffer> {
  const encoder = await quietEncoder();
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
