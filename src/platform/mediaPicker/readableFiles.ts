import { withFreeSpace } from '../../core/diskSpace';
import type { Film } from '../film/types';
import type { Picked } from './types';

/**
 * Prepares the chosen files one at a time, because a large photo fills the memory. Files that can't be read
 * are left out; rejects when none can.
 */
export async function readableFiles(
  pictures: (() => Promise<string>)[],
  film?: () => Promise<Film>,
): Promise<Picked> {
  const picked: Picked = { pictures: [] };
  const noteFailure = (failure: unknown) => {
    picked.failure = failure;
  };
  for (const make of pictures)
    await withFreeSpace(make).then((path) => picked.pictures.push(path), noteFailure);
  if (film) picked.video = await withFreeSpace(film).catch(noteFailure as () => undefined);
  if (picked.failure && !picked.pictures.length && !picked.video) throw picked.failure;
  return picked;
}
