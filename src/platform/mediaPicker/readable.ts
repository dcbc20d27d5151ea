import { withRoom } from '../../core/fullStore';
import type { Film } from '../film/types';
import type { Picked } from './types';

/**
 * Makes ready what was chosen, one after the other: a large photo fills the memory meanwhile. What can't be read is left
 * out; rejects when nothing can.
 */
export async function readable(
  pictures: (() => Promise<string>)[],
  film?: () => Promise<Film>,
): Promise<Picked> {
  const picked: Picked = { pictures: [] };
  const noted = (failure: unknown) => {
    picked.failure = failure;
  };
  for (const make of pictures) await withRoom(make).then((path) => picked.pictures.push(path), noted);
  if (film) picked.video = await withRoom(film).catch(noted as () => undefined);
  if (picked.failure && !picked.pictures.length && !picked.video) throw picked.failure;
  return picked;
}
