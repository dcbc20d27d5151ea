import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { type Dialog, pageInFront, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { fileCache } from '../../services/file/fileCache';
import { upload } from '../../services/file/upload';
import { isGif, PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';

const [count, size, quality, gifMegabytes] = [9, 828, 100, 2];

/** The question before stickers are deleted, for good or to make room for new ones. */
export const deletion = (content: TextKey): Dialog => ({
  look: 'dark',
  type: 13,
  content: translate(content),
  btnString: translate('del'),
  cancelString: translate('cancel'),
});

/** Uploads one picture and adds it to the collection. Resolves to whether that worked. */
async function add(path: string): Promise<boolean> {
  try {
    const content_type = isGif(path) ? FileType.Gif : FileType.Image;
    const { fileId, url } = await upload.uploadUcloud({ path, type: content_type });
    const { selfEmoIconStore } = createStores();
    return await selfEmoIconStore.addEmoIcon({ content_type, file_url: url, file_id: fileId }, false);
  } catch {
    ui.toast(translate('uploadedFailed'));
    return false;
  } finally {
    fileCache.rm(path); // a temporary copy
  }
}

/**
 * Lets the member pick pictures and adds them to the collection. `tell` is called with the progress text, and
 * with `undefined` at the end. Resolves to "full" when the member wants to make room first.
 */
export async function addStickers(tell: (progress: string | undefined) => void): Promise<'full' | undefined> {
  const isHere = pageInFront();
  if (!(await PermissionUtil.deal([Permission.PHOTO]))) return;
  const paths = await PhotoPluginBridge.selectGifAndPic(count, size, quality, gifMegabytes);
  if (!paths.length) return;
  if (createStores().selfEmoIconStore.checkEmojCountOver(paths.length)) {
    for (const path of paths) fileCache.rm(path);
    if (!isHere()) return;
    return (await ui.ask(deletion('emoIconOver200'))).type === 'confirm' ? 'full' : undefined;
  }
  let stored = 0;
  const tellStored = () => tell(format(translate('emojUploading'), { 0: stored, 1: paths.length }));
  tellStored();
  await Promise.all(
    paths.map(async (path) => {
      if (await add(path)) stored += 1;
      tellStored();
    }),
  );
  tell(undefined);
}
