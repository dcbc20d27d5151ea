import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { metadataPatches } from './metadata';

const home = '+31.2304+121.4737/';

/** A part of a film: its length, its kind, its content. */
function part(kind: string, ...content: (string | Buffer)[]): Buffer {
  const inside = Buffer.concat(content.map((one) => Buffer.from(one)));
  const head = Buffer.alloc(8);
  head.writeUInt32BE(inside.length + 8);
  head.write(kind, 4, 'latin1');
  return Buffer.concat([head, inside]);
}

function longPart(kind: string, content: string): Buffer {
  const head = Buffer.alloc(16);
  head.writeUInt32BE(1);
  head.write(kind, 4);
  head.writeBigUInt64BE(BigInt(16 + content.length), 8);
  return Buffer.concat([head, Buffer.from(content)]);
}

const lastPart = (kind: string, content: string) =>
  Buffer.concat([Buffer.alloc(4), Buffer.from(kind + content)]);

async function cleaned(film: Buffer): Promise<Buffer> {
  const whole = Buffer.from(film);
  const read = (at: number, length: number) => new Uint8Array(film.subarray(at, at + length));
  for (const [at, bytes] of await metadataPatches(read, film.length)) whole.set(bytes, at);
  return whole;
}

const place = part('\u00a9xyz', home);
const track = part('tkhd', 'how it is turned');
const pictures = part('mdat', 'the pictures udta meta');

test.each([
  ['Android', [pictures, part('moov', part('mvhd', '-'), part('trak', track), part('udta', place))]],
  [
    'an iPhone',
    [part('moov', part('trak', track, part('meta', home)), part('meta', 'keys', home)), pictures],
  ],
  [
    'a camera',
    [part('moov', part('trak', part('udta', part('loci', home)), track)), part('uuid', home), pictures],
  ],
  ['a long film', [part('moov', track, longPart('udta', home)), pictures, lastPart('uuid', home)]],
])('a film from %s doesn’t say where it was made, and is otherwise the same', async (_, parts) => {
  const film = Buffer.concat(parts);
  const sent = await cleaned(film);
  expect(sent.includes('31.2')).toBe(false);
  expect(sent.length).toBe(film.length);
  for (const kept of [track, pictures]) expect(sent.indexOf(kept)).toBe(film.indexOf(kept));
});

test('a film doesn’t say where it was made, even if a track of its own contained that', async () => {
  const film = readFileSync('tests/long.mp4');
  const sent = await cleaned(film);
  expect([film, sent].map((one) => one.includes(home))).toEqual([true, false]);
});

test.each([
  ['of another kind', Buffer.from('1a45dfa3a3428681014286', 'hex')],
  ['that breaks off', Buffer.concat([pictures, part('moov', track).subarray(0, 14)])],
  ['that isn’t one', Buffer.alloc(40, 3)],
  ['that is empty', Buffer.alloc(0)],
])('a film %s stays as it is', async (_, film) => expect(await cleaned(film)).toEqual(film));
