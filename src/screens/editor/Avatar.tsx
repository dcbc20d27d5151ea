import { observer } from 'mobx-react-lite';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { MediaPager } from '../../components/viewer/MediaPager';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { fileCache } from '../../services/file/fileCache';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { saveToAlbum } from '../../services/media/saveToAlbum';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';
import { changeAvatar } from './changeAvatar';

async function takePhoto(): Promise<string | undefined> {
  if (!(await PermissionUtil.checkPermissions([Permission.CAMERA]))) return;
  return PhotoPluginBridge.takePhoto(375, 70);
}

async function choosePhoto(): Promise<string | undefined> {
  if (!(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  return (await PhotoPluginBridge.selectImage(1, 828, 100))[0];
}

/** The member's avatar in full size, and the button to change it. */
export default observer(function Avatar() {
  const screen = useScreen();
  const { selfStore } = createStores();
  const url = selfStore.userInfo?.avatar ?? '';

  const ask = () => {
    if (handleVideoCallError()) return;
    const change = async (pick: () => Promise<string | undefined>) => {
      const photo = await pick();
      if (photo) await changeAvatar(photo).finally(() => fileCache.rm(photo));
    };
    return offer(['camera', () => change(takePhoto)], ['chooseFromAlbum', () => change(choosePhoto)]);
  };
  const offerToSave = () => offer(['savePhoto', () => saveToAlbum(url, FileType.Image)]);
  return (
    <Screen
      dark
      title={translate('selfAvatar')}
      right={{ icon: 'more', label: translate('editModify'), onPress: ask }}
    >
      <MediaPager
        items={[{ file_url: url + config.imgSize.userAvatarSize_414_414 }]}
        onPress={() => screen.close()}
        onLongPress={offerToSave}
        style={{ flex: 1 }}
      />
    </Screen>
  );
});
