import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { beginningOf } from './beginningOf';

const numbers = (...values: number[]) => {
  const bytes = Buffer.alloc(4 * values.length);
  for (const [at, value] of values.entries()) bytes.writeUInt32BE(value, 4 * at);
  return bytes;
};
const box = (kind: string, ...inside: Buffer[]) => {
  const content = Buffer.concat(inside);
  return Buffer.concat([numbers(content.length + 8), Buffer.from(kind), content]);
};
const table = (kind: string, columns: number, ...rows: number[]) =>
  box(kind, numbers(0, rows.length / columns, ...rows));

/** The samples of a film: pictures (P1 …), sounds (s1 …), and the place where it was made ("home"). */
const data = box('mdat', Buffer.from('P1P2P3_s1s2s3_home_P4long_s4s5_home_P5P6_s6'));
const place = (samples: string, at: number) => at + data.indexOf(samples);

/**
 * A track of a test's film. `edits` lists the parts of the track that are played, each as three numbers:
 * length, start and speed.
 */
function track(kind: string, units: number, edits: number[], ...tables: Buffer[]): Buffer {
  const handler = box('hdlr', numbers(0, 0), Buffer.from(kind));
  return box(
    'trak',
    box('tkhd', numbers(0, 0, 0, 1, 0, 9000, 0)),
    ...(edits.length ? [box('edts', table('elst', 3, ...edits))] : []),
    box('udta', Buffer.from('home')),
    box(
      'mdia',
      box('mdhd', numbers(0, 0, 0, units, 9 * units)),
      handler,
      box('minf', box('stbl', ...tables)),
    ),
  );
}
const [nothing, normal, half] = [2 ** 32 - 1, 2 ** 16, 2 ** 15];
const withoutFirst = [9000, 300, normal];

/** A track of pictures, of which the third is shown before the second. */
const pictures = (at: number, edits: number[]) =>
  track(
    'vide',
    600,
    edits,
    box('stsd', Buffer.from('how they are written')),
    table('stts', 2, 4, 300, 2, 600),
    table('ctts', 2, 1, 0, 1, 300, 1, 0, 3, 0),
    table('stss', 1, 1, 4, 6),
    box('stsz', numbers(0, 0, 6, 2, 2, 2, 6, 2, 2)),
    table('stsc', 3, 1, 3, 1, 2, 1, 1, 3, 2, 1),
    table('stco', 1, place('P1', at), place('P4', at), place('P5', at)),
  );
const sounds = (at: number) =>
  track(
    'soun',
    1000,
    [],
    table('stts', 2, 6, 1000),
    box('stsd', Buffer.from('how they sound')),
    box('stsz', numbers(0, 2, 6)),
    table('stsc', 3, 1, 3, 1, 2, 2, 1, 3, 1, 1),
    table('co64', 2, 0, place('s1', at), 0, place('s4', at), 0, place('s6', at)),
  );

const places = (at: number) =>
  track(
    'meta',
    1000,
    [],
    box('stsd', Buffer.from('how it is told')),
    table('stts', 2, 2, 4000),
    box('stsz', numbers(0, 4, 2)),
    table('stsc', 3, 1, 1, 1),
    table('stco', 1, place('home', at), place('home_P5', at)),
  );

const head = box('ftyp', Buffer.from('isom'));
const moov = (at: number, edits = withoutFirst) =>
  box('moov', box('mvhd', numbers(0, 0, 0, 1000, 9000)), places(at), pictures(at, edits), sounds(at));
const films = {
  'that a phone has recorded': Buffer.concat([head, data, moov(head.length)]),
  'made for the web': Buffer.concat([head, moov(head.length + moov(0).length), data]),
};

/** What a player finds in each track: how long it is, and the samples with their times. */
function played(film: Buffer): string[] {
  const tracks = film.toString('latin1').split('trak').slice(1);
  return tracks.map((text) => {
    const bytes = Buffer.from(text, 'latin1');
    const rows = (kind: string, columns: number) => {
      const at = bytes.indexOf(kind) + 8;
      const count = at < 8 ? 0 : bytes.readUInt32BE(at);
      return Array.from({ length: count }, (_, row) =>
        Array.from({ length: columns }, (_, column) =>
          bytes.readUInt32BE(at + 4 + 4 * (row * columns + column)),
        ),
      );
    };
    const each = (kind: string) => rows(kind, 2).flatMap(([count, value]) => Array(count).fill(value));
    const size = bytes.readUInt32BE(bytes.indexOf('stsz') + 8);
    const sizes = Array.from(
      { length: bytes.readUInt32BE(bytes.indexOf('stsz') + 12) },
      (_, at) => size || bytes.readUInt32BE(bytes.indexOf('stsz') + 16 + 4 * at),
    );
    const layout = rows('stsc', 3);
    const samples = rows('stco', 1).flatMap(([from], chunk) => {
      let at = from;
      const [, count] = layout.findLast(([first]) => first <= chunk + 1)!;
      return Array.from({ length: count }, () => {
        const length = sizes.shift()!;
        at += length;
        return film.toString('latin1', at - length, at);
      });
    });
    const lengths = ['tkhd', 'elst', 'mdhd'].map((kind, at) =>
      bytes.readUInt32BE(bytes.indexOf(kind) + 4 + [20, 8, 16][at]),
    );
    return [lengths, samples, each('stts'), each('ctts'), rows('stss', 1).flat()].join(' | ');
  });
}

async function cutOf(film: Buffer, ms: number): Promise<Buffer> {
  const read = (at: number, length: number) => new Uint8Array(film.subarray(at, at + length));
  const pieces = await beginningOf(read, film.length, ms);
  return Buffer.concat(pieces.map((piece) => (Array.isArray(piece) ? film.subarray(...piece) : piece)));
}

test.each(Object.entries(films))(
  'the beginning of a film %s contains its first pictures and sounds, and nothing else',
  async (_, film) => {
    const cut = await cutOf(film, 1700);
    expect(played(cut)).toEqual([
      '1700,1700,1320 | P1,P2,P3,P4long,P5 | 300,300,300,300,600 | 0,300,0,0,0 | 1,4',
      '1700,0,1700 | s1,s2 | 1000,1000 |  | ',
    ]);
    for (const gone of ['s4', 'P6', 'home']) expect(cut.includes(gone)).toBe(false);
  },
);

test('a part in slow motion counts with the time for which it is played', async () => {
  const edits = [500, nothing, normal, 500, 0, normal, 9000, 300, half];
  const cut = await cutOf(Buffer.concat([head, data, moov(head.length, edits)]), 2100);
  expect(played(cut)[0]).toMatch(/^2100,500,630 \| P1,P2,P3 \|/);
});

test.each([
  ['of another kind', Buffer.from('1a45dfa3a3428681014286', 'hex')],
  ['that breaks off', films['made for the web'].subarray(0, -40)],
  ['in fragments', Buffer.concat([head, box('moov', box('mvhd', numbers(0, 0, 0, 1000, 0))), data])],
  ['that is empty', Buffer.alloc(0)],
])('beginningOf rejects a film %s', async (_, film) => {
  await expect(cutOf(film, 1700)).rejects.toThrow();
});

test('the first second of a film with 20 pictures a second has 20 pictures', async () => {
  const film = readFileSync('assets/register/boy.mp4');
  const cut = await cutOf(film, 1000);
  expect(cut.readUInt32BE(cut.indexOf('stsz') + 12)).toBe(20);
  expect(cut.length).toBeLessThan(film.length / 3);
});
