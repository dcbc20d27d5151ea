import { withFreeSpace } from '../../core/diskSpace';
import { FileType } from '../../core/enums';
import { files } from '../../platform/files';
import { beginningOf } from '../../platform/film/beginningOf';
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
  const read = (at: number, length: number) => files.part(video, at, length);
  const pieces = await beginningOf(read, await files.size(video), most);
  const place = fileCache.genTempPath(FileType.Video);
  await withFreeSpace(() => files.compose(place, pieces, video));
  return [place, poster, most];
}
