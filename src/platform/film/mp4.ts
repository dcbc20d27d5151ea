/**
 * Phones record MP4 films. They are made of boxes: a length, four letters, and what is inside, often more
 * boxes. `mdat` holds pictures and sounds, all of them "samples" that lie in chunks; the tables in `moov` say
 * where, and for how long each of them is played. A film may be larger than the memory, so it is read in
 * parts.
 */
export interface Box {
  kind: string;
  start: number;
  content: number;
  end: number;
}

export type Bytes = Uint8Array<ArrayBuffer>;
export type Read = (at: number, length: number) => Bytes | Promise<Bytes>;

/** The boxes between two positions. Stops at the first bytes that aren't a box. */
export async function boxesOf(read: Read, from: number, to: number): Promise<Box[]> {
  const boxes: Box[] = [];
  for (let start = from; start + 8 <= to; start = boxes.at(-1)!.end) {
    const head = await read(start, 16);
    const numbers = new DataView(head.buffer, head.byteOffset, head.length);
    const length = numbers.getUint32(0);
    const isLong = length === 1 && head.length === 16;
    const content = start + (isLong ? 16 : 8);
    const end = length ? start + (isLong ? Number(numbers.getBigUint64(8)) : length) : to;
    if (end < content) break;
    const kind = String.fromCharCode(...head.subarray(4, 8));
    boxes.push({ kind, start, content, end: Math.min(end, to) });
  }
  return boxes;
}

export const inside = (read: Read, { content, end }: Box): Promise<Box[]> => boxesOf(read, content, end);

export function only(kind: string, boxes: Box[]): Box {
  const [found, ...more] = boxes.filter((one) => one.kind === kind);
  if (!found || more.length) throw new Error(`Not one ${kind}`);
  return found;
}

export async function numbersOf(read: Read, { content, end }: Box): Promise<number[]> {
  const bytes = await read(content, end - content);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  return Array.from({ length: bytes.length >> 2 }, (_, at) => view.getUint32(4 * at));
}

/**
 * The boxes of an MP4 film that players need. Other boxes can say who made the film, when and where; some
 * cameras write that into a track of its own.
 */
const needed = 'ftyp wide mdat moov moof mfra sidx styp mvhd mvex trak tkhd tapt edts mdia'.split(' ');
export const isNeeded = ({ kind }: Box): boolean => needed.includes(kind);

/** The boxes inside a track, and whether it holds pictures or sounds. */
export async function openTrack(read: Read, track: Box[]) {
  const media = await inside(read, only('mdia', track));
  const information = await inside(read, only('minf', media));
  const tables = await inside(read, only('stbl', information));
  const [, , handler] = await numbersOf(read, only('hdlr', media));
  return { media, information, tables, isVideoOrAudio: handler === video || handler === audio };
}

/** How MP4 marks tracks of pictures and sounds: the letters "vide" and "soun" as numbers. */
const [video, audio] = [0x76696465, 0x736f756e];

export interface Chunk {
  at: number;
  length: number;
  samples: number;
  /** The number of the track's description that says how to read the samples. */
  description: number;
}

/** The chunks that contain the first `most` samples of a track. */
export async function chunksOf(read: Read, tables: Box[], most = Number.POSITIVE_INFINITY): Promise<Chunk[]> {
  const rowsOf = async (kind: string) => (await numbersOf(read, only(kind, tables))).slice(2);
  const [, size, count, ...sizes] = await numbersOf(read, only('stsz', tables));
  const isLong = tables.some(({ kind }) => kind === 'co64');
  const places = await rowsOf(isLong ? 'co64' : 'stco');
  // Three numbers a row: the first chunk that it describes, the samples in each chunk, their description.
  const layout = await rowsOf('stsc');
  const chunks: Chunk[] = [];
  for (let sample = 0, row = 0; sample < Math.min(count, most); ) {
    const index = chunks.length;
    if (layout[row + 3] === index + 1) row += 3;
    const samples = Math.min(layout[row + 1], Math.min(count, most) - sample);
    const at = isLong ? places[2 * index] * 2 ** 32 + places[2 * index + 1] : places[index];
    if (!(samples > 0 && at >= 0)) throw new Error('Its tables break off');
    const length = size
      ? size * samples
      : sizes.slice(sample, sample + samples).reduce((sum, one) => sum + one, 0);
    chunks.push({ at, length, samples, description: layout[row + 2] });
    sample += samples;
  }
  return chunks;
}
