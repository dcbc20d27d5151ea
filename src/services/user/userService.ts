import { FileDirectionType, FileTaskStatus, FileTaskType, FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import type { FileTask } from '../../models/file';
import { fileCache } from '../file/fileCache';
import { fileTaskService } from '../fileTask/fileTaskService';

/** A photo chosen for the member's own album: the album's name for it, and its file below the documents folder. */
interface ChosenPhoto {
  id: string;
  url: string;
}

export const userService = {
  /** One after the other they go out, in the order in which they were chosen. */
  uploadUserPhotos(photos: ChosenPhoto[]): Promise<FileTask[]> {
    const owner = createStores().selfStore.userInfo!.id;
    return fileTaskService.addTask(
      photos.map(({ id, url }, sort) => ({
        taskId: id,
        taskType: FileTaskType.UserAlbumPhoto,
        sort,
        owner,
        taskStatus: FileTaskStatus.Init,
        directionType: FileDirectionType.Upload,
        fileType: FileType.Image,
        fileInfo: { filePath: fileCache.wrapPath(url) },
      })),
    );
  },
};
