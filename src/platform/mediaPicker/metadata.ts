import { type Box, type Bytes, boxesOf, chunksOf, inside, isNeeded, openTrack, type Read } from '../film/mp4';

/** Bytes with which a film's file is overwritten from `at` on. */
type Patch = [at: number, bytes: Bytes];

const free = Uint8Array.from('free', (letter) => letter.charCodeAt(0));

const blank = ({ start, content, end }: Box): Patch[] => [
  [start + 4, free],
  [content, new Uint8Array(end - content)],
];

/**
 * Returns what to overwrite in a film before it is sent: everything but pictures and sounds. Otherwise, its
 * receivers could read where it was made, often at home, and on whose phone. Photos lose such data when they
 * are resized.
 */
export async function metadataPatches(read: Read, size: number): Promise<Patch[]> {
  async function inTrack(track: Box): Promise<Patch[]> {
    const boxes = await inside(read, track);
    const opened = await openTrack(read, boxes).catch(() => undefined);
    if (!opened || opened.isVideoOrAudio) return boxes.filter((one) => !isNeeded(one)).flatMap(blank);
    const placeChunks = await chunksOf(read, opened.tables).catch(() => []);
    return [...blank(track), ...placeChunks.map(({ at, length }): Patch => [at, new Uint8Array(length)])];
  }

  const patches: Patch[] = [];
  const all = await boxesOf(read, 0, size);
  // The film isn't an MP4. Other formats don't say where a film was made.
  if (!all.some(({ kind }) => kind === 'moov')) return [];
  for (const part of all) {
    const boxes = part.kind === 'moov' ? await inside(read, part) : [part];
    for (const one of boxes) {
      if (!isNeeded(one)) patches.push(...blank(one));
      else if (one.kind === 'trak') patches.push(...(await inTrack(one)));
    }
  }
  return patches.sort(([a], [b]) => a - b);
}
