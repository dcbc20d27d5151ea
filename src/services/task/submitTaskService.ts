import { personalTaskApi } from '../../api/personalTaskApi';
import { FileType } from '../../core/enums';
import type { PersonalTaskRecord } from '../../models/personalTask';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { upload } from '../file/upload';

/** Milliseconds of a video that count. */
const longest = 300_000;

/** Sends a proof: first the file, then the word that it belongs to the task. */
export const submitTaskService = {
  async submitImageTask(path: string, { id }: PersonalTaskRecord): Promise<void> {
    const { width, height } = await pictureSize(path);
    const { fileId } = await upload.uploadUcloud({ path, type: FileType.Image, width, height });
    await personalTaskApi.submitTask(id, fileId);
  },

  async submitVideoTask([path, posterPath, length]: Film, { id }: PersonalTaskRecord): Promise<void> {
    const { width, height } = await pictureSize(posterPath);
    const duration = Math.min(Number(length), longest);
    const file = { path, posterPath, duration, width, height, type: FileType.Video };
    const { fileId } = await upload.uploadUcloud(file);
    await personalTaskApi.submitTask(id, fileId);
  },
};
