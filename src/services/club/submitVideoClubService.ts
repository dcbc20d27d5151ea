import { clubApi } from '../../api/clubApi';
import { FileType } from '../../core/enums';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { type UploadRequest, upload } from '../file/upload';

/** Applies to a super club with a film of oneself. */
export const submitVideoClubService = {
  /** Rejects with the first thing that went wrong; the club has then heard nothing. */
  async submitVideo([path, poster, duration]: Film, maxSeconds: number, clubId: string): Promise<void> {
    const source = await this.prepareVideoSource(path, poster, Math.min(duration, maxSeconds * 1000));
    const { fileId } = await upload.uploadUcloud(source);
    await clubApi.applyVideoJoinClub(clubId, fileId);
  },

  async prepareVideoSource(path: string, posterPath: string, duration: number): Promise<UploadRequest> {
    const { width, height } = await pictureSize(posterPath);
    return { path, posterPath, type: FileType.Video, duration, width, height };
  },
};
