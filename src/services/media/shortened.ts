import { withFreeSpace } from '../../core/diskSpace';
import { FileType } from '../../core/enums';
import { cut } from '../../platform/film/cut';
import type { Film } from '../../platform/film/types';
import { fileCache } from '../file/fileCache';

/** Recorders are not exact: a film may be longer by so many milliseconds. */
const leeway = 500;

/**
 * Copies the first seconds of a longer film to a new file. The member was told that only these are sent, and
 * the rest may be private. Rejects when the film can't be cut.
 */
export async function shortened(film: Film, seconds: number): Promise<Film> {
  const [video, poster, duration] = film;
  const most = 1000 * seconds;
  if (duration <= most + leeway) return film;
  const place = fileCache.genTempPath(FileType.Video);
  await withFreeSpace(() => cut(video, most, place));
  return [place, poster, most];
}
