import type { Balance, Id } from '../../api/types';
import { type PostBody, worldWallApi } from '../../api/worldWallApi';
import { FileDirectionType, FileTaskStatus, FileTaskType, FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { FileTask } from '../../models/file';
import { type WallFile, WorldWallStatusEnum, withNews } from '../../models/worldWall';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { sharedRun } from '../../utils/sharedRun';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { fileCache } from '../file/fileCache';
import { fileTaskService } from '../fileTask/fileTaskService';
import { payable } from '../spending/payable';
import { isSince } from '../spending/proof';
import { type SpendOptions, spend } from '../spending/spend';
import { priceToday } from '../wallet/amounts';
import { changePost } from './wallPosts';

interface WallNotice {
  /** 1 for a notice about a comment; other notices are about likes. */
  type: number;
  comment?: { user: { avatar: string } };
  like?: { user: { avatar: string }; like_num?: number };
}

/** The photos or the film of a new post: temporary files, in the order in which the post shows them. */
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

/** A file that is still being uploaded, in the form that posts show. */
function fileOf({ fileType, fileInfo, sort }: FileTask): WallFile {
  const { filePath, posterPath, width = 0, height = 0, duration = 0 } = fileInfo;
  return {
    type: fileType as WallFile['type'],
    file_url: fileCache.wrapPath(filePath),
    thumb_file_url: posterPath && fileCache.wrapPath(posterPath),
    width,
    height,
    duration,
    sort,
  };
}

/** The price of a post in diamonds. The first one of a day may be free. */
export async function priceOfPost(): Promise<number | undefined> {
  const { flag_moment_diamond: costs } = await worldWallApi.makeSureWorldWall();
  return costs ? priceToday('world_moment_prices') : 0;
}

interface PostWish {
  body: PostBody;
  uploads: Upload[];
}

/**
 * Publishes a post, which is paid for. Its files are uploaded afterwards, also after a restart; until then,
 * the author's phone shows its own.
 */
export const post = payable<PostWish, Partial<Balance> & { id: Id }>({
  kind: 'post',
  subject: ({ body }) => JSON.stringify(body),
  name: () => translate('thePost'),
  send: ({ body }) => worldWallApi.createWorldWall(body),
  requiredFields: ['id', 'remain_diamond'],
  priceNow: priceOfPost,
  async find({ body }, payment) {
    const { list } = await worldWallApi.getWorldWallListWithUserId(0, 5, body.user_id);
    const found = list.find(
      ({ context, created_at }) => context === body.context && isSince(payment, created_at),
    );
    return found ? { found: { id: found.id } } : 'no';
  },
  paid: ({ body, uploads }, answer) => answer && sendFiles(String(answer.id), body, uploads),
});

async function sendFiles(id: string, body: PostBody, uploads: Upload[]): Promise<void> {
  if ((await fileTaskService.getTaskList(id, FileTaskType.WorldWall)).length) return; // already queued
  const { selfStore, worldWallStore } = createStores();
  const user = selfStore.getUserBase();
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
  // The post is paid for: if this threw, the member would be asked to pay again.
  if (!tasks) return ui.toast(translate('yourVideoOrPictureUploadedFailedText'));
  worldWallStore.unshiftWorldWallItem({
    ...body,
    id,
    status: WorldWallStatusEnum.Uploading,
    user,
    created_at: Math.floor(TimeUtils.now() / 1000),
    files: tasks.map(fileOf),
    diamond_reward: 0,
    like_num: 0,
    user_like_num: 0,
    like_people_num: 0,
    comments_num: 0,
    comments: [],
  });
  eventConfig.emitWorldWallUIEvent({ type: 'sendMsgSuccess' });
}

/** How many notices are loaded at most: those of a burst are about the same few posts. */
const maxNotices = 20;
/** Notices that have arrived since posts were last updated. */
const newNotices = resetAtSignOut({ count: 0 });

/**
 * Updates the posts that have new comments or likes, wherever they are shown. The socket event doesn't name
 * the post: only the notice does, which is loaded for that.
 */
const updatePosts = sharedRun(async () => {
  const count = Math.min(newNotices.count, maxNotices);
  newNotices.count = 0;
  const { list } = await worldWallApi.getWorldWallMessageCenterList(0, count);
  for (const id of new Set(list.map(({ moment_id }) => String(moment_id)))) {
    const fresh = await worldWallApi.getWorldWallMsgDetail(id).catch(() => undefined); // may be deleted
    if (fresh) changePost(fresh, withNews(fresh));
  }
});

export const worldWallService = {
  /** Resolves with true when the post is paid for and published. */
  async startWorldWall(
    text: Omit<PostBody, 'user_id' | 'file_num'>,
    media: PostMedia,
    price: number,
    options?: SpendOptions,
  ): Promise<boolean> {
    const user_id = createStores().selfStore.userInfo!.id;
    const uploads = await uploadsOf(media);
    const body = { ...text, user_id, file_num: uploads.length };
    return (await spend(post, { body, uploads }, price, options)).paid;
  },

  /** The files of a post that this phone is uploading: which have arrived, and whether one never will. */
  async filesOnTheirWay(postId: string) {
    const tasks = await fileTaskService.getTaskList(postId, FileTaskType.WorldWall);
    const done = tasks.filter(({ taskStatus }) => taskStatus === FileTaskStatus.Done);
    const isLost = tasks.some(({ taskStatus }) => taskStatus === FileTaskStatus.Abandon);
    return { files: tasks.map(fileOf), arrived: done.map(({ sort }) => sort), isLost };
  },

  /** Called when somebody has commented on or liked a post of the member. */
  addMyWorldWallMsgNum({ type, comment, like }: WallNotice): void {
    const avatar = (type === 1 ? comment : like)?.user.avatar ?? '';
    createStores().bubbleStore.addMyWorldWallMsgNum(avatar, like?.like_num || 1);
    newNotices.count += 1;
    updatePosts().catch(() => {}); // the next load of the posts brings the changes
  },
};
