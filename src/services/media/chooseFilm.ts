import { pageInFront, type Routes, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Film } from '../../platform/film/types';
import { handleVideoCallError } from '../call/handleVideoCallError';
import { fileCache } from '../file/fileCache';
import { underLoading } from '../overlay/underLoading';
import { Permission, PermissionUtil } from '../permission/PermissionUtil';
import { PhotoPluginBridge } from './PhotoPluginBridge';
import { shortened } from './shortened';

/** As long as the member was told, or nothing. */
const cut = (film: Film, seconds: number) =>
  underLoading(() => shortened(film, seconds)).catch(() => void ui.toast(translate('videoIsTooLong')));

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
    const short = film && film !== 'another' ? await cut(film, seconds) : undefined;
    if (short?.[0] !== res[0]) fileCache.rm(res[0]); // a film is large
    if (short) return short;
    fileCache.rm(res[1]);
    if (!film) return;
  }
}
