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
  let failure: unknown;
  const noted = (reason: unknown) => {
    failure = reason;
  };
  for (const make of pictures) await make().then((path) => picked.pictures.push(path), noted);
  if (film) picked.video = await film().catch(noted as () => undefined);
  if (failure && !picked.pictures.length && !picked.video) throw failure;
  return { ...picked, lacksSome: failure !== undefined };
}
