/**
 * An MP4 film is made of boxes: a length, four letters, and what is inside, often more boxes. `mdat` holds the pictures
 * and sounds, all of them "samples"; the tables in `moov` say where each of them lies and how long it lasts.
 */
interface Box {
  kind: string;
  start: number;
  content: number;
  end: number;
}

type Bytes = Uint8Array<ArrayBuffer>;

function boxesIn(film: DataView, from: number, to: number): Box[] {
  const boxes: Box[] = [];
  for (let start = from; start + 8 <= to; start = boxes.at(-1)!.end) {
    const length = film.getUint32(start);
    const isLong = length === 1;
    const content = start + (isLong ? 16 : 8);
    const end = length ? start + (isLong ? Number(film.getBigUint64(start + 8)) : length) : to;
    if (end < content || end > to) throw new Error('No MP4');
    const letters = [4, 5, 6, 7].map((at) => film.getUint8(start + at));
    boxes.push({ kind: String.fromCharCode(...letters), start, content, end });
  }
  return boxes;
}

function joined(parts: Bytes[]): Bytes {
  const whole = new Uint8Array(parts.reduce((sum, { length }) => sum + length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}

function numbers(values: number[]): Bytes {
  const view = new DataView(new ArrayBuffer(4 * values.length));
  for (const [at, value] of values.entries()) view.setUint32(4 * at, value);
  return new Uint8Array(view.buffer);
}

function box(kind: string, inside: Bytes[]): Bytes {
  const content = joined(inside);
  const letters = Uint8Array.from(kind, (letter) => letter.charCodeAt(0));
  return joined([numbers([content.length + 8]), letters, content]);
}

/** Of rows such as "12 samples of this, 3 of that" those of the first samples. */
function firstOf(rows: number[], samples: number): number[] {
  const first: number[] = [];
  for (let at = 0, left = samples; left > 0 && at < rows.length; left -= rows[at], at += 2)
    first.push(Math.min(left, rows[at]), rows[at + 1]);
  return first;
}

/** How many samples begin before that time, by rows such as "12 samples of that length". */
function countBefore(time: number, rows: number[]): number {
  let samples = 0;
  for (let at = 0, now = 0; at < rows.length && now < time; now += rows[at] * rows[at + 1], at += 2)
    samples += Math.min(rows[at], Math.ceil((time - now) / (rows[at + 1] || 1)));
  return samples;
}

/** Where boxes tell a length: of the whole film, of one track, of the part of it that is played. */
const lengthAt: Record<string, number | undefined> = { mvhd: 16, mdhd: 16, tkhd: 20, elst: 8 };
const folders = new Set(['moov', 'trak', 'mdia', 'minf', 'edts']);

/** The first `ms` of a film, otherwise as it is. Throws where a film is of a kind that can't be cut. */
export function beginningOf(film: Bytes, ms: number): Bytes {
  const view = new DataView(film.buffer, film.byteOffset, film.length);
  const inside = ({ content, end }: Box) => boxesIn(view, content, end);
  const bytesOf = ({ start, end }: Box) => film.slice(start, end);
  const numbersIn = ({ content, end }: Box) =>
    Array.from({ length: (end - content) >> 2 }, (_, at) => view.getUint32(content + 4 * at));
  const only = (kind: string, boxes: Box[]) => {
    const [found, ...more] = boxes.filter((one) => one.kind === kind);
    if (!found || more.length) throw new Error(`Not one ${kind}`);
    return found;
  };
  /** Each track counts in units of its own. */
  const timeIn = (header: Box) => Math.round((numbersIn(header)[3] * ms) / 1000);

  const all = boxesIn(view, 0, film.length);
  const [head, moov, data] = ['ftyp', 'moov', 'mdat'].map((kind) => only(kind, all));
  /** Where the last sample ends that stays. */
  let end = 0;

  /** The tables of one track. After its version, each tells how many rows it has. */
  function tables(boxes: Box[], time: number, moved: number): Bytes[] {
    const rowsOf = (kind: string) => numbersIn(only(kind, boxes)).slice(2);
    const samples = countBefore(time, rowsOf('stts'));
    const [, size, , ...sizes] = numbersIn(only('stsz', boxes));
    const isLong = boxes.some(({ kind }) => kind === 'co64');
    const places = isLong ? rowsOf('co64').filter((_, at) => at % 2) : rowsOf('stco');

    // Samples lie in chunks: from the first one on so many in each, from another one on more or fewer.
    const layout = rowsOf('stsc');
    const chunks: number[] = [];
    const kept: number[] = [];
    for (let sample = 0, at = 0; sample < samples; ) {
      const chunk = kept.length + 1;
      if (layout[at + 3] === chunk) at += 3;
      const count = Math.min(layout[at + 1], samples - sample);
      chunks.push(chunk, count, layout[at + 2]);
      let place = places[chunk - 1];
      kept.push(place + moved);
      for (const next = sample + count; sample < next; sample++) place += size || sizes[sample];
      end = Math.max(end, place);
    }

    const shorter = (kind: string, columns: number, keep: (rows: number[]) => number[]) =>
      boxes
        .filter((one) => one.kind === kind)
        .map((one) => {
          const [version, , ...rows] = numbersIn(one);
          const left = keep(rows);
          return box(kind, [numbers([version, left.length / columns, ...left])]);
        });
    const first = (rows: number[]) => firstOf(rows, samples);
    return [
      bytesOf(only('stsd', boxes)),
      ...shorter('stts', 2, first),
      ...shorter('ctts', 2, first),
      ...shorter('stss', 1, (keys) => keys.filter((sample) => sample <= samples)),
      box('stsz', [numbers([0, size, samples, ...sizes.slice(0, samples)])]),
      box('stsc', [numbers([0, kept.length, ...chunks])]),
      box('stco', [numbers([0, kept.length, ...kept])]),
    ];
  }

  function rebuilt(one: Box, time: number, moved: number): Bytes {
    const { kind } = one;
    if (kind === 'stbl') return box(kind, tables(inside(one), time, moved));
    if (folders.has(kind)) {
      const parts = inside(one);
      const header = parts.find((part) => part.kind === 'mvhd' || part.kind === 'mdhd');
      const own = header ? timeIn(header) : time;
      const content = parts.map((part) => rebuilt(part, own, moved));
      return box(kind, content);
    }
    const copy = bytesOf(one);
    const at = lengthAt[kind];
    if (at === undefined) return copy;
    const values = new DataView(copy.buffer, 8);
    if (values.getUint8(0)) throw new Error('Made for lengths that no phone records');
    values.setUint32(at, Math.min(time, values.getUint32(at)));
    return copy;
  }

  const before = head.end - head.start + rebuilt(moov, 0, 0).length;
  if (!end) throw new Error('Its samples are told of elsewhere');
  return joined([
    bytesOf(head),
    rebuilt(moov, 0, before + 8 - data.content),
    box('mdat', [film.slice(data.content, end)]),
  ]);
}
