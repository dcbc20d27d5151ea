import { pageInFront, type Routes, ui } from '../../core/ui';
import type { Film } from '../../platform/film/types';
import { handleVideoCallError } from '../call/handleVideoCallError';
import { fileCache } from '../file/fileCache';
import { Permission, PermissionUtil } from '../permission/PermissionUtil';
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
    if (!res) return;
    const film = isHere() ? await ui.choose('VideoPreview', { ...limits, res }) : undefined;
    if (film && film !== 'another') return film;
    for (const path of [res[0], res[1]]) fileCache.rm(path); // a film is large
    if (!film) return;
  }
}
