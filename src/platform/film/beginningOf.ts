import type { Piece } from '../files/types';
import {
  type Box,
  type Bytes,
  boxesOf,
  type Chunk,
  chunksOf,
  inside,
  isNeeded,
  numbersOf,
  only,
  openTrack,
  type Read,
} from './mp4';

function box(kind: string, ...parts: (Bytes | number[])[]): Bytes {
  const size = (part: Bytes | number[]) => (part instanceof Uint8Array ? part.length : 4 * part.length);
  const whole = new Uint8Array(parts.reduce((sum, part) => sum + size(part), 8));
  const view = new DataView(whole.buffer);
  view.setUint32(0, whole.length);
  for (let at = 4; at < 8; at++) view.setUint8(at, kind.charCodeAt(at - 4));
  let at = 8;
  for (const part of parts) {
    if (part instanceof Uint8Array) whole.set(part, at);
    else for (const [index, value] of part.entries()) view.setUint32(at + 4 * index, value);
    at += size(part);
  }
  return whole;
}

/** Creates an MP4 box with a table: its version, the number of its rows, and the rows. */
const table = (kind: string, columns: number, rows: number[], version = 0) =>
  box(kind, [version, rows.length / columns, ...rows]);

/** Shortens a table to its first samples. Each row has a number of samples, and the value that they share. */
function firstOf(rows: number[], samples: number): number[] {
  const first: number[] = [];
  for (let at = 0, left = samples; left > 0 && at < rows.length; left -= rows[at], at += 2)
    first.push(Math.min(left, rows[at]), rows[at + 1]);
  return first;
}

function* eachOf(rows: number[]): Generator<number> {
  for (let at = 0; at < rows.length; at += 2) for (let left = rows[at]; left > 0; left--) yield rows[at + 1];
}

/**
 * How many samples are needed to show everything that begins before `end`. Samples aren't stored in the order
 * in which they are shown.
 */
function samplesBefore(end: number, lengths: number[], delays: number[], second: number): number {
  const delay = eachOf(delays);
  let samples = 0;
  let passed = 0;
  let now = 0;
  for (const length of eachOf(lengths)) {
    passed++;
    if (now + (delay.next().value | 0) < end) samples = passed;
    now += length;
    if (now > end + second) break; // samples are less than a second out of order
  }
  return samples;
}

/**
 * The columns of an "edit", which plays a part of a track: its duration in the film's time units, its start
 * in those of the track, and its speed.
 */
const columns = 3;
const emptyEdit = 2 ** 32 - 1;
const normalSpeed = 2 ** 16;

function firstEdits(edits: number[], most: number): number[] {
  const first: number[] = [];
  for (let at = 0, left = most; left > 0 && at < edits.length; left -= edits[at], at += columns)
    first.push(Math.min(edits[at], left), edits[at + 1], edits[at + 2]);
  return first;
}

async function valuesOf(read: Read, kind: string, boxes: Box[]): Promise<number[]> {
  const found = boxes.find((one) => one.kind === kind);
  return found ? numbersOf(read, found) : [];
}

async function headerOf(read: Read, kind: string, boxes: Box[]): Promise<number[]> {
  const values = await valuesOf(read, kind, boxes);
  if (values[0] >>> 24) throw new Error('Made for lengths that no phone records');
  return values;
}

/** The beginning of a track. */
interface ShortTrack {
  chunks: Chunk[];
  /** The track's length in the film's time units. */
  length: number;
  /** Creates the track's box, which lists where its chunks lie in the new file. */
  boxFor(places: number[]): Promise<Bytes>;
}

/** The first `most` time units of a track. A second has `units` of them. */
async function shortTrack(read: Read, boxes: Box[], most: number, units: number): Promise<ShortTrack> {
  /** The bytes of the boxes `old`. A box whose kind is in `replaced` gets the bytes from there. */
  const bytesOf = (old: Box[], replaced: Record<string, Bytes> = {}) =>
    Promise.all(old.map(({ kind, start, end }) => replaced[kind] ?? read(start, end - start)));

  const { media, information, tables } = await openTrack(read, boxes);
  const trackHeader = await headerOf(read, 'tkhd', boxes);
  const mediaHeader = await headerOf(read, 'mdhd', media);
  const second = mediaHeader[3];
  const folder = boxes.find(({ kind }) => kind === 'edts');
  const [, , ...list] = folder ? await headerOf(read, 'elst', await inside(read, folder)) : [];
  const edits = firstEdits(list.length ? list : [trackHeader[5], 0, normalSpeed], most);
  let length = 0;
  let end = 0;
  for (let at = 0; at < edits.length; at += columns) {
    const [lasts, from, speed] = edits.slice(at);
    length += lasts;
    if (from !== emptyEdit)
      end = Math.max(end, from + Math.ceil((lasts * second * speed) / normalSpeed / units));
  }

  const [, , ...lengths] = await valuesOf(read, 'stts', tables);
  const [version, , ...delays] = await valuesOf(read, 'ctts', tables);
  const [, everySize, , ...sizes] = await valuesOf(read, 'stsz', tables);
  const samples = samplesBefore(end, lengths, delays, second);
  const keys = (await valuesOf(read, 'stss', tables)).slice(2).filter((key) => key <= samples);
  const chunks = await chunksOf(read, tables, samples);
  const layout = chunks.flatMap((chunk, at) => [at + 1, chunk.samples, chunk.description]);

  return {
    chunks,
    length,
    async boxFor(places) {
      const stbl = box(
        'stbl',
        ...(await bytesOf([only('stsd', tables)])),
        table('stts', 2, firstOf(lengths, samples)),
        ...(delays.length ? [table('ctts', 2, firstOf(delays, samples), version)] : []),
        ...(keys.length ? [table('stss', 1, keys)] : []),
        box('stsz', [0, everySize, samples, ...sizes.slice(0, samples)]),
        table('stsc', 3, layout),
        table('stco', 1, places),
      );
      const minf = box('minf', ...(await bytesOf(information, { stbl })));
      const mdhd = box('mdhd', mediaHeader.with(4, Math.min(mediaHeader[4], end)));
      const mdia = box('mdia', ...(await bytesOf(media, { mdhd, minf })));
      const tkhd = box('tkhd', trackHeader.with(5, length));
      const edts = box('edts', table('elst', columns, edits));
      return box('trak', ...(await bytesOf(boxes, { tkhd, edts, mdia })));
    },
  };
}

/**
 * Puts the chunks of all tracks one after the other. Returns where each begins, and the ranges of the film
 * that they are copied from.
 */
function joined(tracks: ShortTrack[], size: number) {
  const places = new Map<Chunk, number>();
  const pieces: [from: number, to: number][] = [];
  let length = 0;
  for (const chunk of tracks.flatMap(({ chunks }) => chunks).sort((a, b) => a.at - b.at)) {
    const end = chunk.at + chunk.length;
    if (end > size) throw new Error('It breaks off');
    places.set(chunk, length);
    length += chunk.length;
    const last = pieces.at(-1);
    if (last && last[1] === chunk.at) last[1] = end;
    else pieces.push([chunk.at, end]);
  }
  if (!length) throw new Error('Its samples are told of elsewhere');
  return { places, pieces, length };
}

/**
 * Returns the pieces of a new film: the first `ms` of the old one, without anything but its pictures and
 * sounds. Rejects when the film is of a kind that can't be cut.
 */
export async function beginningOf(film: Read, size: number, ms: number): Promise<Piece[]> {
  const all = await boxesOf(film, 0, size);
  const moov = only('moov', all);
  const moovBytes = await film(moov.start, moov.end - moov.start);
  const read: Read = (at, length) => moovBytes.subarray(at - moov.start, at - moov.start + length);
  const parts = await inside(read, moov);
  const header = await headerOf(read, 'mvhd', parts);
  const units = header[3];
  const most = Math.round((units * ms) / 1000);

  const tracks: ShortTrack[] = [];
  for (const part of parts.filter(({ kind }) => kind === 'trak')) {
    const boxes = await inside(read, part);
    if ((await openTrack(read, boxes)).isVideoOrAudio)
      tracks.push(await shortTrack(read, boxes.filter(isNeeded), most, units));
  }
  const { places, pieces, length } = joined(tracks, size);

  const mvhd = box('mvhd', header.with(4, Math.max(...tracks.map((track) => track.length))));
  /** The new `moov` box, for samples that begin at `start`. */
  const contents = async (start: number) => {
    const placed = tracks.map(({ chunks, boxFor }) => boxFor(chunks.map((one) => start + places.get(one)!)));
    return box('moov', mvhd, ...(await Promise.all(placed)));
  };
  const ftyp = only('ftyp', all);
  const head = await film(ftyp.start, ftyp.end - ftyp.start);
  const mdat = box('mdat');
  new DataView(mdat.buffer).setUint32(0, mdat.length + length);
  const start = head.length + (await contents(0)).length + mdat.length;
  return [head, await contents(start), mdat, ...pieces];
}
