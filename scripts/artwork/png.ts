/** Encodes pixels as a PNG file, and tries several filters for the smallest one. */
import { crc32, deflateSync } from 'node:zlib';

function chunk(type: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(body.length + 8);
  frame.writeUInt32BE(data.length, 0);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), body.length + 4);
  return frame;
}

const paeth = (a: number, b: number, c: number) => {
  const p = a + b - c;
  const [pa, pb, pc] = [Math.abs(p - a), Math.abs(p - b), Math.abs(p - c)];
  return pa <= pb && pa <= pc ? a : pb <= pc ? b : c;
};
/** How each of the format's five filters predicts a byte from its left, upper and upper left neighbour. */
const predictors = [
  () => 0,
  (a: number) => a,
  (_: number, b: number) => b,
  (a: number, b: number) => (a + b) >> 1,
  paeth,
];

/**
 * Returns the rows of pixels as differences, as PNG stores them: with the given filter or, without one, with
 * the filter that seems best for each row.
 */
function filtered(rows: Uint8Array, stride: number, step: number, only?: number): Buffer {
  const height = rows.length / stride;
  const out = Buffer.alloc(rows.length + height);
  const trial = Buffer.alloc(stride);
  for (let y = 0; y < height; y++) {
    let least = Number.POSITIVE_INFINITY;
    for (let f = only ?? 0; f <= (only ?? 4); f++) {
      const guess = predictors[f] ?? paeth;
      let sum = 0;
      for (let x = 0; x < stride; x++) {
        const i = y * stride + x;
        const a = x >= step ? (rows[i - step] ?? 0) : 0;
        const b = y ? (rows[i - stride] ?? 0) : 0;
        const c = x >= step && y ? (rows[i - stride - step] ?? 0) : 0;
        const d = ((rows[i] ?? 0) - guess(a, b, c)) & 255;
        trial[x] = d;
        sum += d < 128 ? d : 256 - d;
      }
      if (sum < least) {
        least = sum;
        out[y * (stride + 1)] = f;
        trial.copy(out, y * (stride + 1) + 1);
      }
    }
  }
  return out;
}

const smallest = (candidates: Buffer[]) =>
  candidates
    .map((data) => deflateSync(data, { level: 9, memLevel: 9 }))
    .reduce((best, data) => (data.length < best.length ? data : best));

export function encodePng(pixels: Uint8Array, width: number, height: number): Uint8Array {
  const words = new Uint32Array(pixels.slice().buffer);
  const colours = new Map<number, number>();
  let opaque = true;
  for (const word of words) {
    if (colours.size <= 256 && !colours.has(word)) colours.set(word, colours.size);
    if (word >>> 24 !== 255) opaque = false;
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  const file = (type: number, between: Buffer[], data: Buffer) => {
    header.set([8, type], 8);
    return Buffer.concat([
      Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
      chunk('IHDR', header),
      ...between,
      chunk('IDAT', data),
      chunk('IEND', Buffer.alloc(0)),
    ]);
  };

  if (colours.size <= 256) {
    // Transparent colours come first: PNG stores opacities only up to the last transparent one.
    const list = [...colours.keys()].sort((a, b) => (a >>> 24) - (b >>> 24) || a - b);
    const place = new Map(list.map((word, i) => [word, i]));
    const rows = Uint8Array.from(words, (word) => place.get(word) ?? 0);
    const palette = Buffer.from(
      list.flatMap((word) => [word & 255, (word >>> 8) & 255, (word >>> 16) & 255]),
    );
    const opacities = Buffer.from(list.map((word) => word >>> 24).filter((alpha) => alpha < 255));
    return file(
      3,
      [chunk('PLTE', palette), ...(opacities.length ? [chunk('tRNS', opacities)] : [])],
      smallest([filtered(rows, width, 1, 0), filtered(rows, width, 1)]),
    );
  }
  const step = opaque ? 3 : 4;
  const rows = opaque ? pixels.filter((_, i) => i % 4 !== 3) : pixels;
  return file(
    opaque ? 2 : 6,
    [],
    smallest([
      filtered(rows, width * step, step),
      filtered(rows, width * step, step, 4),
      filtered(rows, width * step, step, 0),
    ]),
  );
}
