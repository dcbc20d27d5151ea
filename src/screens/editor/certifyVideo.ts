import { FileType } from '../../core/enums';
import { ui } from '../../core/ui';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { fileCache } from '../../services/file/fileCache';
import { upload } from '../../services/file/upload';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { shortened } from '../../services/media/shortened';
import { dialogOf } from '../../services/overlay/dialogOf';
import { progressInLoading } from '../../services/overlay/underLoading';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';

/** The limits of the verification video's length, in seconds. */
const shortest = 5;
const longest = 15;

export async function pickFilm(): Promise<Film | undefined> {
  if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  return PhotoPluginBridge.selectAlbumVideo(longest);
}

export const isShort = ([, , length]: Film): boolean => length / 1000 < shortest;

export async function warnOfLength([, , length]: Film): Promise<void> {
  if (length / 1000 <= longest) return;
  await ui.ask(dialogOf('videoIsTooLong', 'onlyTheFirst15s', 'gotIt'));
}

/** Uploads the verification video for review. */
export async function submitFilm(film: Film): Promise<void> {
  const [path, posterPath, duration] = await shortened(film, longest).catch(() => film);
  try {
    const size = await pictureSize(posterPath);
    const file = { path, posterPath, duration, ...size, type: FileType.Video };
    const notifyParams = { authentication: 1 };
    await upload.uploadUcloud({ ...file, notifyParams, watched: progressInLoading() });
  } finally {
    if (path !== film[0]) fileCache.rm(path);
  }
}
