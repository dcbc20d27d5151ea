import { FileType } from '../../core/enums';
import { ui } from '../../core/ui';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { upload } from '../../services/file/upload';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { dialogOf } from '../../services/overlay/dialogOf';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';

/** Seconds. */
const shortest = 5;
const longest = 15;

export async function pickFilm(): Promise<Film | undefined> {
  if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  return PhotoPluginBridge.selectAlbumVideo(longest);
}

export const isShort = ([, , length]: Film): boolean => Number(length) / 1000 < shortest;

export async function warnOfLength([, , length]: Film): Promise<void> {
  if (Number(length) / 1000 <= longest) return;
  await ui.ask(dialogOf('videoIsTooLong', 'onlyTheFirst15s', 'gotIt'));
}

/** Sends the film to be looked at by the service's people. */
export async function submitFilm([path, posterPath, duration]: Film): Promise<void> {
  const { width, height } = await pictureSize(posterPath);
  const notifyParams = { authentication: 1 };
  await upload.uploadUcloud({
    path,
    posterPath,
    duration,
    width,
    height,
    type: FileType.Video,
    notifyParams,
  });
}
