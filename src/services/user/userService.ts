import { FileDirectionType, FileTaskStatus, FileTaskType, FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { userDao } from '../../db/userDao';
import type { FileTask } from '../../models/file';
import { fileCache } from '../file/fileCache';
import { fileTaskService } from '../fileTask/fileTaskService';

/** A photo chosen for the member's own album: the album's name for it, and where its file lies. */
interface ChosenPhoto {
  id: string;
  url: string;
}

export const userService = {
  /** The stored data of a member. */
  getUser: (id: string) => userDao.queryById(id),

  /** Adds photos to the queue of uploads, which keeps their order, also after a restart. */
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
