import { FileType } from '../../core/enums';
import { files } from '../../platform/files';
import type { Film } from '../../platform/film/types';
import { fileCache } from '../file/fileCache';
import { beginningOf } from './beginningOf';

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
  const place = fileCache.genTempPath(FileType.Video);
  await files.write(place, beginningOf(await files.bytes(video), most));
  return [place, poster, most];
}
