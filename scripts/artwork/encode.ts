/** Turns drawings into the bytes of picture and video files. */
import { Resvg } from '@resvg/resvg-js';
import { applyPalette, GIFEncoder, quantize } from 'gifenc';
import { createH264MP4Encoder } from 'h264-mp4-encoder';
import jpeg from 'jpeg-js';
import { type Drawing, toSvg } from './draw';
import { encodePng } from './png';

const noFonts = { loadSystemFonts: false };

interface Job {
  drawing: Drawing;
  width: number;
  height: number;
  scale: number;
  seconds: number;
}

/** Converts premultiplied alpha, which the renderer returns, to the straight alpha of picture files. */
function unpremultiplied(pixels: Uint8Array): Uint8Array {
  const out = new Uint8Array(pixels);
  for (let i = 0; i < out.length; i += 4) {
    const alpha = out[i + 3] ?? 0;
    if (alpha === 255 || alpha === 0) continue;
    for (let c = i; c < i + 3; c++) out[c] = Math.min(255, Math.round(((out[c] ?? 0) * 255) / alpha));
  }
  return out;
}

const render = ({ drawing, width, height, scale }: Job, time = 0) =>
  new Resvg(toSvg(drawing, width, height, time), {
    font: noFonts,
    fitTo: { mode: 'zoom', value: scale },
  }).render();

function* frames(job: Job, perSecond: number) {
  const count = Math.round(job.seconds * perSecond);
  for (let i = 0; i < count; i++) yield render(job, i / count);
}

function gif(job: Job): Uint8Array {
  const perSecond = 12;
  const images = [...frames(job, perSecond)].map((image) => ({
    pixels: unpremultiplied(image.pixels),
    width: image.width,
    height: image.height,
  }));
  // All frames share one palette, whose last entry is the transparent one.
  const solid = images
    .filter((_, i) => i % 3 === 0)
    .flatMap(({ pixels }) => {
      const kept: number[] = [];
      for (let i = 0; i < pixels.length; i += 8) {
        if ((pixels[i + 3] ?? 0) > 127)
          kept.push(pixels[i] ?? 0, pixels[i + 1] ?? 0, pixels[i + 2] ?? 0, 255);
      }
      return kept;
    });
  const colours = quantize(new Uint8Array(solid), 127);
  const palette = [...colours, [0, 0, 0]];
  const nothing = colours.length;
  const file = GIFEncoder();
  for (const { pixels, width, height } of images) {
    const index = applyPalette(pixels, colours);
    for (let i = 0; i < index.length; i++) if ((pixels[i * 4 + 3] ?? 0) <= 127) index[i] = nothing;
    file.writeFrame(index, width, height, {
      palette,
      delay: 1000 / perSecond,
      transparent: true,
      transparentIndex: nothing,
      dispose: 2,
    });
  }
  file.finish();
  return file.bytes();
}

/** Clears the times of creation, so that a rebuilt clip is the same file. */
function withoutTimes(film: Uint8Array): Uint8Array {
  const bytes = Buffer.from(film);
  for (const box of ['mvhd', 'tkhd', 'mdhd']) {
    for (let at = bytes.indexOf(box); at >= 0; at = bytes.indexOf(box, at + 4))
      bytes.fill(0, at + 8, at + 16);
  }
  return bytes;
}

async function mp4(job: Job): Promise<Uint8Array> {
  const encoder = await createH264MP4Encoder();
  encoder.width = job.width * job.scale;
  encoder.height = job.height * job.scale;
  encoder.frameRate = 20;
  encoder.quantizationParameter = 30;
  encoder.speed = 2;
  encoder.initialize();
  for (const image of frames(job, encoder.frameRate)) encoder.addFrameRgba(image.pixels);
  encoder.finalize();
  const file = encoder.FS.readFile(encoder.outputFilename);
  encoder.delete();
  return withoutTimes(file);
}

const encoders: Record<string, (job: Job) => Uint8Array | Promise<Uint8Array>> = {
  png: (job) => {
    const { pixels, width, height } = render(job);
    return encodePng(unpremultiplied(pixels), width, height);
  },
  jpg: (job) => {
    const { pixels, width, height } = render(job);
    return jpeg.encode({ data: pixels, width, height }, 86).data;
  },
  gif,
  mp4,
};

export function encode(extension: string, job: Job): Uint8Array | Promise<Uint8Array> {
  const encoder = encoders[extension];
  if (!encoder) throw new Error(`No encoder for .${extension}`);
  return encoder(job);
}
