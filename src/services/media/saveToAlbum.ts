import { FileCacheType, FileType } from '../../core/enums';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import { photoLibrary } from '../../platform/photoLibrary';
import { fileCache } from '../file/fileCache';
import { Permission, PermissionUtil } from '../permission/PermissionUtil';

const texts: Record<'picture' | 'video', [saved: TextKey, failed: TextKey]> = {
  picture: ['savePhotoSucceeded', 'savePhotoFailed'],
  video: ['hasCompleted', 'errorTitle500'],
};

/** The extension of a picture, by its first byte: albums need the right one, which cached files lack. */
async function endingOf(path: string): Promise<string> {
  const [first] = await files.part(path, 0, 1);
  return { 255: 'jpg', 71: 'gif' }[first] ?? 'png';
}

/** Saves a picture or video to the phone's album, and tells the member whether that worked. */
export async function saveToAlbum(url: string, fileType: FileType): Promise<void> {
  const isVideo = fileType === FileType.Video;
  const [saved, failed] = texts[isVideo ? 'video' : 'picture'];
  try {
    if (!(await PermissionUtil.deal([Permission.STORAGE]))) throw new Error('Not allowed');
    const path = (await fileCache.cache(url, FileCacheType.Cache, fileType))!;
    await photoLibrary.save(path, isVideo ? 'mp4' : await endingOf(path));
    ui.toast(translate(saved), 'success');
  } catch {
    ui.toast(translate(failed));
  }
}
