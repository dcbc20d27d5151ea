/**
 * Encodes sound as phones record it: AAC with one channel, in a plain stream ("ADTS"). Firefox can't do that,
 * and a library would add half a megabyte. To stay small, this uses only the parts of the format that voices
 * need: long blocks, one codebook, and for each band the precision that its loudest frequency allows.
 */
import { sleep } from '../../core/sleep';

export const sampleRate = 44_100;
const rateIndex = 4;

/** New samples in each block of sound. Blocks overlap by half. */
const blockLength = 1024;

/** The frequency bands of a block, up to 11 kHz: the index of the first coefficient of each. */
const bands = [
  0, 4, 8, 12, 16, 20, 24, 28, 32, 36, 40, 48, 56, 64, 72, 80, 88, 96, 108, 120, 132, 144, 160, 176, 196, 216,
  240, 264, 292, 320, 352, 384, 416, 448, 480, 512,
];
const bandCount = bands.length - 1;

// ── Huffman codes of the standard (ISO 14496-3, 4.A) ───────────────────────────────────────────────────────

/**
 * Huffman codes as numbers: each has a leading 1, which keeps the zeros after it, and then the bits of the
 * code.
 */
const code = (bits: string): number[] => bits.split(' ').map((one) => Number.parseInt(`1${one}`, 2));
const coded = (codes: number[], lengths: number[]) => codes.map((one, at) => one | (1 << lengths[at]));

/** "Codebook 7" has a code for each pair of levels from 0 to 7. A level is a quantised coefficient. */
const codebook = 7;
const maxLevel = 7;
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

/** The greatest difference between the scale factors of neighbouring bands. Each difference has a code. */
const maxChange = 8;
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

  putCode(code: number): void {
    this.put(code, 31 - Math.clz32(code));
  }

  take(): number[] {
    return this.bytes;
  }
}

// ── From samples to frequencies ────────────────────────────────────────────────────────────────────────────

const half = blockLength / 2;
const twiddles = Array.from({ length: half }, (_, at) => {
  const angle = (-Math.PI * (4 * at + 1)) / (4 * blockLength);
  return [Math.cos(angle), Math.sin(angle)];
});
const sineWindow = Float32Array.from({ length: 2 * blockLength }, (_, at) =>
  Math.sin((Math.PI * (at + 0.5)) / (2 * blockLength)),
);

/** The fast Fourier transform, in place. */
function fft(re: Float64Array, im: Float64Array): void {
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

/** The coefficients of a block's frequencies (MDCT). */
function spectrumOf(samples: Float32Array, from: number): Float64Array {
  const sample = (at: number) => (samples[from + at] ?? 0) * sineWindow[at] * 2 ** 16;
  const folded = (at: number) =>
    at < half
      ? -sample(3 * half - 1 - at) - sample(3 * half + at)
      : sample(at - half) - sample(3 * half - 1 - at);
  const re = new Float64Array(half);
  const im = new Float64Array(half);
  for (const [at, [cos, sin]] of twiddles.entries()) {
    const [a, b] = [folded(2 * at), folded(blockLength - 1 - 2 * at)];
    re[at] = a * cos - b * sin;
    im[at] = a * sin + b * cos;
  }
  fft(re, im);
  const spectrum = new Float64Array(blockLength);
  for (const [at, [cos, sin]] of twiddles.entries()) {
    spectrum[2 * at] = re[at] * cos - im[at] * sin;
    spectrum[blockLength - 1 - 2 * at] = -re[at] * sin - im[at] * cos;
  }
  return spectrum;
}

// ── From frequencies to bits ───────────────────────────────────────────────────────────────────────────────

/** The scale factor that leaves a band unchanged. One that is higher by 4 halves its coefficients. */
const neutral = 100;
/** The lowest scale factor. A band that is too quiet for it becomes silent. */
const minScaleFactor = neutral + 24;
/** Levels are powers of coefficients. They are rounded down a little, which saves bits and can't be heard. */
const power = 3 / 4;
const rounding = 0.4054;

/** The highest level in a band. Low frequencies get more levels, because they make voices clear. */
const maxLevelOf = (band: number) => (bands[band] < 96 ? maxLevel : bands[band] < 240 ? 4 : 2);

function scaleFactorsOf(spectrum: Float64Array): number[] {
  const scaleFactors = Array.from({ length: bandCount }, (_, band) => {
    let loudest = 0;
    for (let at = bands[band]; at < bands[band + 1]; at++)
      loudest = Math.max(loudest, Math.abs(spectrum[at]));
    const fitting = 4 * Math.log2(loudest / (maxLevelOf(band) + 1 - rounding) ** (1 / power));
    return Math.max(minScaleFactor, neutral + Math.ceil(fitting + 1e-6));
  });
  // Neighbouring bands can differ by `maxChange` only. The quieter one loses precision, which nobody hears
  // beside the louder one.
  for (let band = 1; band < bandCount; band++)
    scaleFactors[band] = Math.max(scaleFactors[band], scaleFactors[band - 1] - maxChange);
  for (let band = bandCount - 2; band >= 0; band--)
    scaleFactors[band] = Math.max(scaleFactors[band], scaleFactors[band + 1] - maxChange);
  return scaleFactors;
}

function encodeBlock(spectrum: Float64Array): number[] {
  const scaleFactors = scaleFactorsOf(spectrum);
  const bits = new Bits();
  bits.put(0, 3 + 4); // one channel
  bits.put(scaleFactors[0], 8);
  bits.put(0, 1 + 2 + 1); // a long block
  bits.put(bandCount, 6);
  bits.put(0, 1);
  bits.put(codebook, 4);
  bits.put(31, 5);
  bits.put(bandCount - 31, 5);
  for (const [band, its] of scaleFactors.entries())
    bits.putCode(changeCodes[its - (scaleFactors[band - 1] ?? its) + maxChange]);
  bits.put(0, 3);
  for (let band = 0; band < bandCount; band++) {
    const scale = 2 ** ((neutral - scaleFactors[band]) / 4);
    const level = (value: number) => Math.floor((Math.abs(value) * scale) ** power + rounding);
    for (let at = bands[band]; at < bands[band + 1]; at += 2) {
      const pair = [spectrum[at], spectrum[at + 1]];
      const levels = pair.map(level);
      bits.putCode(levelCodes[levels[0] * (maxLevel + 1) + levels[1]]);
      for (const [which, value] of pair.entries()) if (levels[which]) bits.put(value < 0 ? 1 : 0, 1);
    }
  }
  bits.put(7, 3); // marks the end of the block
  return bits.take();
}

function headerOf(length: number): number[] {
  const bits = new Bits();
  bits.put(0xfff1, 16);
  bits.put(1, 2); // the profile "low complexity"
  bits.put(rateIndex, 4);
  bits.put(0, 1);
  bits.put(1, 3); // channels
  bits.put(0, 4);
  bits.put(7 + length, 13);
  bits.put(0x7ff, 11);
  bits.put(0, 2);
  return bits.take();
}

/** The number of blocks of sound that are encoded without a pause. In the pauses, a slow phone can render. */
const atOnce = 50;

export async function aacOf(samples: Float32Array): Promise<Uint8Array<ArrayBuffer>> {
  const stream: number[] = [];
  for (let from = -blockLength; from < samples.length; from += blockLength) {
    const block = encodeBlock(spectrumOf(samples, from));
    stream.push(...headerOf(block.length), ...block);
    if ((from / blockLength) % atOnce === 0) await sleep(0);
  }
  return Uint8Array.from(stream);
}
