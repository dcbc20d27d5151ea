import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { type Dialog, pageInFront, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { EmojItem } from '../../models/chat';
import { fileCache } from '../../services/file/fileCache';
import { upload } from '../../services/file/upload';
import { isGif, PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';

const [count, size, quality, gifMegabytes] = [9, 828, 100, 2];

export const deletionDialog = (content: TextKey): Dialog => ({
  look: 'dark',
  type: 13,
  content: translate(content),
  btnString: translate('del'),
  cancelString: translate('cancel'),
});

/** Uploads one picture. If the upload fails, tells the member and resolves with `undefined`. */
async function uploadSticker(path: string): Promise<EmojItem | undefined> {
  try {
    const content_type = isGif(path) ? FileType.Gif : FileType.Image;
    const { fileId, url } = await upload.uploadUcloud({ path, type: content_type });
    return { content_type, file_url: url, file_id: fileId };
  } catch {
    ui.toast(translate('uploadedFailed'));
    return undefined;
  } finally {
    fileCache.rm(path); // deletes the temporary copy of the picture
  }
}

/**
 * Lets the member pick pictures and adds them to the sticker collection. `tell` is called with the progress
 * text, and with `undefined` at the end. Resolves to "full" when the member wants to make room in the
 * collection first.
 */
export async function addStickers(tell: (progress: string | undefined) => void): Promise<'full' | undefined> {
  const { selfEmoIconStore } = createStores();
  const isHere = pageInFront();
  if (!(await PermissionUtil.deal([Permission.PHOTO]))) return;
  const paths = await PhotoPluginBridge.selectGifAndPic(count, size, quality, gifMegabytes);
  if (!paths.length) return;
  if (selfEmoIconStore.checkEmojCountOver(paths.length)) {
    for (const path of paths) fileCache.rm(path);
    if (!isHere()) return;
    return (await ui.ask(deletionDialog('emoIconOver200'))).type === 'confirm' ? 'full' : undefined;
  }
  let stored = 0;
  const tellStored = () => tell(format(translate('emojUploading'), { 0: stored, 1: paths.length }));
  tellStored();
  // The uploads run side by side, but the sticker collection keeps the order in which the pictures were
  // picked.
  for (const picture of paths.map(uploadSticker)) {
    const sticker = await picture;
    if (sticker && (await selfEmoIconStore.addEmoIcon(sticker, false))) stored += 1;
    tellStored();
  }
  tell(undefined);
}
