import { ApiFailure } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import { fileCache } from '../file/fileCache';
import { upload } from '../file/upload';
import { confirm } from '../overlay/dialogOf';

/** Offers to upload a copy of the chats before an update of the app. Resolves with whether that was done. */
export async function backUpChats(): Promise<boolean> {
  const how = { modal: true, ofPage: false };
  if (!(await confirm('backChat', 'backChatContent', 'startBack', 'cancel', how))) return false;

  const copy = `${files.cache}/backup.db`;
  const progress = ui.show('backupProgress', {});
  let copied = false;
  try {
    await DbManager.saveOwnCopy(createStores().selfStore.userInfo!.id, copy);
    copied = true;
    const { url } = await upload.uploadUcloud({ path: copy, type: FileType.Db });
    await userApi.updateUserInfo({ db_sync: url });
    await sleep(500); // the member sees that the upload is complete
    return true;
  } catch (failure) {
    if (!copied) ui.toast(translate('chatsUnreadable'));
    else if (!(failure instanceof ApiFailure && failure.shown)) ui.toast(translate('yourNetworkIsNotStable'));
    return false;
  } finally {
    progress.close();
    fileCache.rm(copy);
  }
}
