import { ApiFailure, isUnanswered, LoginChanged } from '../../api/ApiFailure';
import { backgroundUploadApi } from '../../api/uploadApi';
import { userApi } from '../../api/userApi';
import { FileCacheType, FileTaskStatus, FileTaskType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { FileTask } from '../../models/file';
import { files } from '../../platform/files';
import { fileCache } from '../file/fileCache';
import { upload } from '../file/upload';

/** Makes the uploaded file a cached copy of `url`. The cache may delete it, as it can be loaded again. */
const bind = (url: string | undefined, path: string | undefined) => {
  if (url && path) fileCache.pureBind(url, path, FileCacheType.Cache);
};

/**
 * The newest photo of the member's album. Photos are uploaded one at a time: if an upload got no response,
 * but the newest photo is another one now, the upload arrived.
 */
const newestPhoto = async () => (await userApi.getUserPhotoList(0, 1)).list.at(0);

const uploads: Record<FileTaskType, (task: FileTask) => Promise<void>> = {
  async [FileTaskType.WorldWall]({ taskId, sort, fileType, fileInfo }) {
    const { filePath, posterPath, width, height, duration } = fileInfo;
    const { url, posterUrl } = await upload.uploadUcloud(
      {
        type: fileType,
        path: fileCache.wrapPath(filePath),
        posterPath: posterPath && fileCache.wrapPath(posterPath),
        width,
        height,
        duration,
        notifyParams: { world_moment: { id: taskId, sort } },
      },
      backgroundUploadApi,
    );
    eventConfig.emitWorldWallUIEvent({ type: 'fileArrived', msgId: taskId, sort });
    bind(url, filePath);
    bind(posterUrl, posterPath);
  },

  async [FileTaskType.UserAlbumPhoto]({ taskId, owner, fileType, fileInfo: { filePath } }) {
    const path = fileCache.wrapPath(filePath);
    const before = await newestPhoto();
    // If the response was lost, another upload would add the photo twice.
    const sent = await backgroundUploadApi.uploadUserFile(path, 'photo', fileType).catch(async (failure) => {
      if (failure instanceof LoginChanged) return undefined;
      const newest = isUnanswered(failure) ? await newestPhoto() : before;
      if (newest?.file_id === before?.file_id) throw failure;
      return newest;
    });
    if (!sent?.url || !sent.file_id) return;
    const { url, file_id } = sent;
    eventConfig.emitUserAlbumPhotoUIEvent({
      type: 'uploaded',
      data: { id: taskId, file_id, url, userId: owner },
    });
    bind(url, filePath);
  },
};

/** The response's status when the file's post on the wall was deleted: the upload is given up silently. */
const notWanted = 455;
/** The status of a final refusal: the file is given up, and the member is told. */
const refused = 404;

/** Uploads the file of a task. Resolves with its status: done, given up, or waiting for another try. */
export async function uploadTask(task: FileTask): Promise<FileTaskStatus> {
  const run = uploads[task.taskType];
  try {
    // A file that is missing on the phone would be tried for ever.
    if (!run || !(await files.exists(fileCache.wrapPath(task.fileInfo.filePath))))
      return FileTaskStatus.Abandon;
    await run(task);
    return FileTaskStatus.Done;
  } catch (error) {
    const status = error instanceof ApiFailure ? error.status : undefined;
    if (status !== notWanted && status !== refused) return FileTaskStatus.Init;
    if (status === refused) {
      ui.toast(translate('uploadedFailed'));
      if (task.taskType === FileTaskType.WorldWall)
        eventConfig.emitWorldWallUIEvent({ type: 'fileRefused', msgId: task.taskId });
      else eventConfig.emitUserAlbumPhotoUIEvent({ type: 'refused', data: { id: task.taskId } });
    }
    return FileTaskStatus.Abandon;
  }
}
