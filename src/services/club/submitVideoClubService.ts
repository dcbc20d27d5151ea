import { clubApi } from '../../api/clubApi';
import { FileType } from '../../core/enums';
import type { Film } from '../../platform/film/types';
import { submitFile } from '../file/submitFile';

export const submitVideoClubService = {
  /**
   * Applies to a super club with a video of the member. Recorders may stop a little late: if the video
   * is longer than `maxSeconds`, the service is told `maxSeconds` as its length.
   */
  submitVideo(film: Film, maxSeconds: number, clubId: string): Promise<unknown> {
    const [path, posterPath, length] = film;
    const file = { path, posterPath, duration: Math.min(length, maxSeconds * 1000), type: FileType.Video };
    return submitFile(film, file, (fileId) => clubApi.applyVideoJoinClub(clubId, fileId));
  },
};
