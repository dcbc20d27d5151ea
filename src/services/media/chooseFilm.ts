import { pageInFront, type Routes, ui } from '../../core/ui';
import type { Film } from '../../platform/film/types';
import { Permission, PermissionUtil } from '../../utils/permission/PermissionUtil';
import { handleVideoCallError } from '../call/handleVideoCallError';
import { PhotoPluginBridge } from './PhotoPluginBridge';

/** A film from the album, picked from those of so many seconds, that the member has looked at and decided for. */
export async function chooseFilm(
  seconds: number,
  limits: Omit<Routes['VideoPreview'], 'res'>,
): Promise<Film | undefined> {
  if (handleVideoCallError()) return;
  for (;;) {
    const isHere = pageInFront();
    if (!(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
    const res = await PhotoPluginBridge.selectAlbumVideo(seconds);
    if (!res || !isHere()) return;
    const film = await ui.choose('VideoPreview', { ...limits, res });
    if (film !== 'another') return film;
  }
}
