import { userApi } from '../../api/userApi';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import { upload } from '../file/upload';

/** Saves the chats before the app is replaced. True when they are safe; otherwise the member chooses again. */
export async function backUpChats(): Promise<boolean> {
  const { type } = await ui.ask({
    type: 2,
    modal: true,
    title: translate('backChat'),
    content: translate('backChatContent'),
    btnString: translate('startBack'),
    cancelString: translate('cancel'),
  });
  if (type !== 'confirm') return false;

  const { renderStore } = createStores();
  const copy = `${files.cache}/backup.db`;
  renderStore.showLoading(translate('backing'));
  try {
    await (await DbManager.getConn()).saveCopy(copy);
    const { url } = await upload.uploadUcloud({ path: copy, type: FileType.Db });
    await userApi.updateUserInfo({ db_sync: url });
    return true;
  } catch {
    ui.toast(translate('yourNetworkIsNotStable'));
    return false;
  } finally {
    renderStore.hideLoading();
    files.remove(copy).catch(() => {});
  }
}
