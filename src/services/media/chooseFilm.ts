import { isDiskFull } from '../../core/diskSpace';
import { pageInFront, type Routes, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Film } from '../../platform/film/types';
import { handleVideoCallError } from '../call/handleVideoCallError';
import { fileCache } from '../file/fileCache';
import { underLoading } from '../overlay/underLoading';
import { Permission, PermissionUtil } from '../permission/PermissionUtil';
import { PhotoPluginBridge } from './PhotoPluginBridge';
import { shortened } from './shortened';

const discard = ([video, poster]: Film) => Promise.all([video, poster].map((path) => fileCache.rm(path)));

/** Cuts a film to the length that the member was told. If that fails, the film is deleted. */
async function cut(film: Film, seconds: number): Promise<Film | undefined> {
  try {
    const short = await underLoading(() => shortened(film, seconds));
    if (short !== film) fileCache.rm(film[0]);
    return short;
  } catch (failure) {
    if (!isDiskFull(failure)) ui.toast(translate('videoIsTooLong'));
    discard(film);
    return undefined;
  }
}

/**
 * Opens the album and then the preview of the chosen film, until the member confirms a film or goes back.
 * Returns the film, cut to at most `seconds`.
 */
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
    if (film && film !== 'another') return cut(film, seconds);
    discard(res);
    if (!film) return;
  }
}
