import { FileType } from '../../core/enums';
import { withRoom } from '../../core/fullStore';
import { files } from '../../platform/files';
import { beginningOf } from '../../platform/film/beginningOf';
import type { Film } from '../../platform/film/types';
import { fileCache } from '../file/fileCache';

/** Recorders are not exact. */
const leeway = 500;

/**
 * The first seconds of a longer film, as a file of their own: whoever was told that only these go out may have things on
 * the rest that concern nobody. Rejects where a film can't be cut.
 */
export async function shortened(film: Film, seconds: number): Promise<Film> {
  const [video, poster, duration] = film;
  const most = 1000 * seconds;
  if (duration <= most + leeway) return film;
  const read = (at: number, length: number) => files.part(video, at, length);
  const pieces = await beginningOf(read, await files.size(video), most);
  const place = fileCache.genTempPath(FileType.Video);
  await withRoom(() => files.compose(place, pieces, video));
  return [place, poster, most];
}
