import { TouristAuthType } from '../../core/enums';
import { pageInFront, ui } from '../../core/ui';
import type { Film } from '../../platform/film/types';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { chooseFilm } from '../../services/media/chooseFilm';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';

export const mostPhotos = 9;

/** The media of a new post. They are temporary files, which the composer deletes. */
export type Sources = { type: 'photos'; sources: string[] } | { type: 'video'; sources: [Film] };

export async function pickPhotos(count: number): Promise<string[]> {
  if (!(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return [];
  return PhotoPluginBridge.selectImage(count, 828, 70);
}

const compose = (sources: Sources) => ui.open('SendWorldWallScreen2', sources);

async function choosePhotos(): Promise<void> {
  const isHere = pageInFront();
  const sources = await pickPhotos(mostPhotos);
  if (sources.length && isHere()) compose({ type: 'photos', sources });
}

async function composeFilm(): Promise<void> {
  const isHere = pageInFront();
  const film = await chooseFilm(15, { limitDuration: 14_500, minDuration: 5000 });
  if (film && isHere()) compose({ type: 'video', sources: [film] });
}

/** Starts a new post by letting the member pick photos or a video. */
export async function offerNewPost(): Promise<void> {
  if (handleVideoCallError() || ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common, true)) return;
  await offer(['choosePhoto', choosePhotos], ['chooseVideo', composeFilm]);
}
