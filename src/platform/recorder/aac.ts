/**
 * Writes sound as phones record it: AAC of one channel in a plain stream ("ADTS"). Firefox can't, and a
 * library for it weighs half a megabyte. Of all that the format offers, this uses what voices need: long
 * blocks, one code for all levels, and each band as coarse as its loudest tone allows.
 */
import { sleep } from '../../core/sleep';

export const sampleRate = 44_100;
const rateIndex = 4;

/** New samples in each block. Blocks overlap by half. */
const step = 1024;

/** Where the bands of a block begin, up to 11 kHz. */
const bands = [
  0, 4, 8, 12, 16, 20, 24, 28, 32, 36, 40, 48, 56, 64, 72, 80, 88, 96, 108, 120, 132, 144, 160, 176, 196, 216,
  240, 264, 292, 320, 352, 384, 416, 448, 480, 512,
];
const bandCount = bands.length - 1;

// ── Codes of the standard (ISO 14496-3, 4.A) ────────────────────────────────────────────────────────────────

/** Stores a code as a number: its bits after a leading 1, which keeps the zeros at its beginning. */
const code = (bits: string): number[] => bits.split(' ').map((one) => Number.parseInt(`1${one}`, 2));
const coded = (codes: number[], lengths: number[]) => codes.map((one, at) => one | (1 << lengths[at]));

/** "Codebook 7": pairs of levels from 0 to 7. */
const levelsCodebook = 7;
const highestLevel = 7;
const levelCodes = coded(
  [
    0x0, 0x5, 0x37, 0x74, 0xf2, 0x1eb, 0x3ed, 0x7f7, 0x4, 0xc, 0x35, 0x71, 0xec, 0xee, 0x1ee, 0x1f5, 0x36,
    0x34, 0x72, 0xea, 0xf1, 0x1e9, 0x1f3, 0x3f5, 0x73, 0x70, 0xeb, 0xf0, 0x1f1, 0x1f0, 0x3ec, 0x3fa, 0xf3,
    0xed, 0x1e8, 0x1ef, 0x3ef, 0x3f1, 0x3f9, 0x7fb, 0x1ed, 0xef, 0x1ea, 0x1f2, 0x3f3, 0x3f8, 0x7f9, 0x7fc,
    0x3ee, 0x1ec, 0x1f4, 0x3f4, 0x3f7, 0x7f8, 0xffd, 0xffe, 0x7f6, 0x3f0, 0x3f2, 0x3f6, 0x7fa, 0x7fd, 0xffc,
    0xfff,
  ],
  [
    1, 3, 6, 7, 8, 9, 10, 11, 3, 4, 6, 7, 8, 8, 9, 9, 6, 6, 7, 8, 8, 9, 9, 10, 7, 7, 8, 8, 9, 9, 10, 10, 8, 8,
    9, 9, 10, 10, 10, 11, 9, 8, 9, 9, 10, 10, 11, 11, 10, 9, 9, 10, 10, 11, 12, 12, 11, 10, 10, 10, 11, 11,
    12, 12,
  ],
);

/** How much coarser a band is than the one before, from -8 to 8. */
const steepest = 8;
const changeCodes = code(
  '11111000 11110110 1111001 111010 111000 11010 1011 100 0 1010 1100 11011 111001 111011 1111000 1111010 11110111',
);

class Bits {
  private readonly bytes: number[] = [];
  private free = 0;

  get length(): number {
    return this.bytes.length;
  }

  put(value: number, count: number): void {
    for (let bit = count - 1; bit >= 0; bit--) {
      if (!this.free) {
        this.bytes.push(0);
        this.free = 8;
      }
      this.free--;
      this.bytes[this.bytes.length - 1] |= ((value >> bit) & 1) << this.free;
    }
  }

  putCode(behindOne: number): void {
    this.put(behindOne, 31 - Math.clz32(behindOne));
  }

  take(): number[] {
    return this.bytes;
  }
}

// ── From samples to tones ───────────────────────────────────────────────────────────────────────────────────

const half = step / 2;
const turns = Array.from({ length: half }, (_, at) => {
  const angle = (-Math.PI * (4 * at + 1)) / (4 * step);
  return [Math.cos(angle), Math.sin(angle)];
});
const curve = Float32Array.from({ length: 2 * step }, (_, at) =>
  Math.sin((Math.PI * (at + 0.5)) / (2 * step)),
);

/** The Fourier transform, in place. */
function transform(re: Float64Array, im: Float64Array): void {
  const { length } = re;
  for (let at = 1, other = 0; at < length; at++) {
    let bit = length >> 1;
    for (; other & bit; bit >>= 1) other ^= bit;
    other ^= bit;
    if (at < other) {
      [re[at], re[other]] = [re[other], re[at]];
      [im[at], im[other]] = [im[other], im[at]];
    }
  }
  for (let size = 2; size <= length; size *= 2)
    for (let at = 0; at < size / 2; at++) {
      const [cos, sin] = [Math.cos((-2 * Math.PI * at) / size), Math.sin((-2 * Math.PI * at) / size)];
      for (let low = at; low < length; low += size) {
        const high = low + size / 2;
        const real = re[high] * cos - im[high] * sin;
        const imaginary = re[high] * sin + im[high] * cos;
        re[high] = re[low] - real;
        im[high] = im[low] - imaginary;
        re[low] += real;
        im[low] += imaginary;
      }
    }
}

/** The tones of a block (MDCT). */
function tonesOf(samples: Float32Array, from: number): Float64Array {
  const sample = (at: number) => (samples[from + at] ?? 0) * curve[at] * 2 ** 16;
  const folded = (at: number) =>
    at < half
      ? -sample(3 * half - 1 - at) - sample(3 * half + at)
      : sample(at - half) - sample(3 * half - 1 - at);
  const re = new Float64Array(half);
  const im = new Float64Array(half);
  for (const [at, [cos, sin]] of turns.entries()) {
    const [a, b] = [folded(2 * at), folded(step - 1 - 2 * at)];
    re[at] = a * cos - b * sin;
    im[at] = a * sin + b * cos;
  }
  transform(re, im);
  const tones = new Float64Array(step);
  for (const [at, [cos, sin]] of turns.entries()) {
    tones[2 * at] = re[at] * cos - im[at] * sin;
    tones[step - 1 - 2 * at] = -re[at] * sin - im[at] * cos;
  }
  return tones;
}

// ── From tones to bits ──────────────────────────────────────────────────────────────────────────────────────

/** What the standard adds to each band's coarseness, which counts in quarters of a doubling. */
const zero = 100;
/** Below it, a band is silence. */
const finest = zero + 24;
/**
 * Levels are powers of tones; they are rounded down a little, which costs fewer bits than it can be heard.
 */
const power = 3 / 4;
const rounding = 0.4054;

/** Voices are clear when their lower tones are. */
const levelsOf = (band: number) => (bands[band] < 96 ? highestLevel : bands[band] < 240 ? 4 : 2);

function coarsenessOf(tones: Float64Array): number[] {
  const coarseness = Array.from({ length: bandCount }, (_, band) => {
    let loudest = 0;
    for (let at = bands[band]; at < bands[band + 1]; at++) loudest = Math.max(loudest, Math.abs(tones[at]));
    const fitting = 4 * Math.log2(loudest / (levelsOf(band) + 1 - rounding) ** (1 / power));
    return Math.max(finest, zero + Math.ceil(fitting + 1e-6));
  });
  // Beside a loud band nobody hears whether a quiet one is exact.
  for (let band = 1; band < bandCount; band++)
    coarseness[band] = Math.max(coarseness[band], coarseness[band - 1] - steepest);
  for (let band = bandCount - 2; band >= 0; band--)
    coarseness[band] = Math.max(coarseness[band], coarseness[band + 1] - steepest);
  return coarseness;
}

function blockOf(tones: Float64Array): number[] {
  const coarseness = coarsenessOf(tones);
  const bits = new Bits();
  bits.put(0, 3 + 4); // one channel
  bits.put(coarseness[0], 8);
  bits.put(0, 1 + 2 + 1); // a long block
  bits.put(bandCount, 6);
  bits.put(0, 1);
  bits.put(levelsCodebook, 4);
  bits.put(31, 5);
  bits.put(bandCount - 31, 5);
  for (const [band, its] of coarseness.entries())
    bits.putCode(changeCodes[its - (coarseness[band - 1] ?? its) + steepest]);
  bits.put(0, 3);
  for (let band = 0; band < bandCount; band++) {
    const scale = 2 ** ((zero - coarseness[band]) / 4);
    const level = (tone: number) => Math.floor((Math.abs(tone) * scale) ** power + rounding);
    for (let at = bands[band]; at < bands[band + 1]; at += 2) {
      const pair = [tones[at], tones[at + 1]];
      const levels = pair.map(level);
      bits.putCode(levelCodes[levels[0] * (highestLevel + 1) + levels[1]]);
      for (const [which, tone] of pair.entries()) if (levels[which]) bits.put(tone < 0 ? 1 : 0, 1);
    }
  }
  bits.put(7, 3); // the end
  return bits.take();
}

function headOf(length: number): number[] {
  const bits = new Bits();
  bits.put(0xfff1, 16);
  bits.put(1, 2); // "low complexity"
  bits.put(rateIndex, 4);
  bits.put(0, 1);
  bits.put(1, 3); // channels
  bits.put(0, 4);
  bits.put(7 + length, 13);
  bits.put(0x7ff, 11);
  bits.put(0, 2);
  return bits.take();
}

/** The number of blocks that are written at once: in between, a slow phone can render. */
const atOnce = 50;

export async function aacOf(samples: Float32Array): Promise<Uint8Array<ArrayBuffer>> {
  const stream: number[] = [];
  for (let from = -step; from < samples.length; from += step) {
    const block = blockOf(tonesOf(samples, from));
    stream.push(...headOf(block.length), ...block);
    if ((from / step) % atOnce === 0) await sleep(0);
  }
  return Uint8Array.from(stream);
}
