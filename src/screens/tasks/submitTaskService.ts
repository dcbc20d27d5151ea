import { personalTaskApi } from '../../api/personalTaskApi';
import { FileType } from '../../core/enums';
import type { PersonalTaskRecord } from '../../models/personalTask';
import type { Film } from '../../platform/film/types';
import { submitFile } from '../../services/file/submitFile';

/** Submits an answer to a task: uploads the file, and then assigns it to the task. */
export const submitTaskService = {
  submitImageTask: (picked: string[], { id }: PersonalTaskRecord) =>
    submitFile(picked, { path: picked[0], type: FileType.Image }, (file) =>
      personalTaskApi.submitTask(id, file),
    ),

  /** `limit` is the length in seconds to which longer videos are cut. */
  submitVideoTask(film: Film, limit: number, { id }: PersonalTaskRecord) {
    const [path, posterPath, length] = film;
    const duration = Math.min(length, limit * 1000);
    const file = { path, posterPath, duration, type: FileType.Video };
    return submitFile(film, file, (fileId) => personalTaskApi.submitTask(id, fileId));
  },
};
