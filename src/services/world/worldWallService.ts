import { ApiFailure } from '../../api/ApiFailure';
import { type PostBody, worldWallApi } from '../../api/worldWallApi';
import { FileDirectionType, FileTaskStatus, FileTaskType, FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { FileTask } from '../../models/file';
import { type WallFile, WorldWallStatusEnum } from '../../models/worldWall';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { fileCache } from '../file/fileCache';
import { fileTaskService } from '../fileTask/fileTaskService';

interface WallNotice {
  /** 1 for a comment, otherwise a like. */
  type: number;
  comment?: { user: { avatar: string } };
  like?: { user: { avatar: string }; like_num?: number };
}

/** Temporary files, in the order in which the post shows them. */
export type PostMedia = { photos: string[] } | { film: Film };

type Upload = Pick<FileTask, 'fileType' | 'fileInfo'>;

/** A picture that can't be measured is shown all the same. */
const sizeOf = (path: string) => pictureSize(path).catch(() => ({ width: 0, height: 0 }));

async function uploadsOf(media: PostMedia): Promise<Upload[]> {
  if ('photos' in media)
    return Promise.all(
      media.photos.map(async (filePath) => ({
        fileType: FileType.Image,
        fileInfo: { filePath, ...(await sizeOf(filePath)) },
      })),
    );
  const [filePath, posterPath, duration] = media.film;
  const fileInfo = { filePath, posterPath, duration, ...(await sizeOf(posterPath)) };
  return [{ fileType: FileType.Video, fileInfo }];
}

/** A file that is still on its way, as posts show it. */
function fileOf({ fileType, fileInfo, sort }: FileTask): WallFile {
  const { filePath, posterPath, width = 0, height = 0, duration = 0 } = fileInfo;
  return {
    type: fileType as WallFile['type'],
    file_url: fileCache.wrapPath(filePath),
    thumb_file_url: posterPath && fileCache.wrapPath(posterPath),
    ...{ width, height, duration, sort },
  };
}

/** Pays for a post and answers its id. */
async function publish(body: PostBody): Promise<string> {
  const { selfStore } = createStores();
  try {
    const { id, remain_diamond } = await worldWallApi.createWorldWall(body);
    selfStore.updateDiamonds(remain_diamond);
    return String(id);
  } catch (failure) {
    // When only the answer was lost, the post stands and is paid for: the newest of the member's own.
    const mayStand = failure instanceof ApiFailure && failure.unanswered;
    const id = mayStand && (await lostPost(body).catch(() => undefined));
    if (!id) throw failure;
    selfStore.updateUserInfoWithApi().catch(() => {}); // the balance follows later
    ui.toast(translate('wentThrough'), 'success');
    return id;
  }
}

/** The newest post, if it has these words and waits for files that nobody sends. */
async function lostPost({ context, user_id }: PostBody): Promise<string | undefined> {
  const [newest] = (await worldWallApi.getWorldWallListWithUserId(0, 1, user_id)).list;
  if (newest?.status !== WorldWallStatusEnum.Uploading || newest.context !== context) return undefined;
  const tasks = await fileTaskService.getTaskList(newest.id, FileTaskType.WorldWall);
  return tasks.length ? undefined : newest.id;
}

export const worldWallService = {
  /**
   * Pays for a post and publishes it. Its files follow by themselves, also after the next start; until then the
   * author's phone shows its own. Rejects when there is no post, and nothing was paid.
   */
  async startWorldWall(text: Omit<PostBody, 'user_id' | 'file_num'>, media: PostMedia): Promise<void> {
    const { selfStore, worldWallStore } = createStores();
    const user = selfStore.getUserBase();
    const uploads = await uploadsOf(media); // what can fail comes before the money
    const body = { ...text, user_id: user.id, file_num: uploads.length };
    const id = await publish(body);

    const tasks = await fileTaskService
      .addTask(
        uploads.map((upload, sort) => ({
          ...upload,
          sort,
          taskId: id,
          taskType: FileTaskType.WorldWall,
          owner: user.id,
          taskStatus: FileTaskStatus.Init,
          directionType: FileDirectionType.Upload,
        })),
      )
      .catch(() => undefined);
    // The post is paid for: to fail now would offer to pay for it again.
    if (!tasks) return ui.toast(translate('yourVideoOrPictureUploadedFailedText'));
    worldWallStore.unshiftWorldWallItem({
      ...body,
      id,
      status: WorldWallStatusEnum.Uploading,
      user,
      created_at: Math.floor(Date.now() / 1000),
      files: tasks.map(fileOf),
      diamond_reward: 0,
      like_num: 0,
      user_like_num: 0,
      like_people_num: 0,
      comments_num: 0,
      comments: [],
    });
    eventConfig.emitWorldWallUIEvent({ type: 'sendMsgSuccess' });
  },

  /** The files of one of the member's posts that this phone still sends, and which of them have arrived. */
  async filesOnTheirWay(postId: string): Promise<{ files: WallFile[]; arrived: number[] }> {
    const tasks = await fileTaskService.getTaskList(postId, FileTaskType.WorldWall);
    const done = tasks.filter(({ taskStatus }) => taskStatus === FileTaskStatus.Done);
    return { files: tasks.map(fileOf), arrived: done.map(({ sort }) => sort) };
  },

  /** Somebody commented on or liked a post of the member's. */
  addMyWorldWallMsgNum({ type, comment, like }: WallNotice): void {
    const avatar = (Number(type) === 1 ? comment : like)?.user.avatar ?? '';
    createStores().bubbleStore.addMyWorldWallMsgNum(avatar, Number(like?.like_num) || 1);
  },
};
