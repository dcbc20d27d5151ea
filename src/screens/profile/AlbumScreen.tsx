import { observer } from 'mobx-react-lite';
import { createContext, useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedListView } from '../../components/list/PagedListView';
import { RemotePicture } from '../../components/RemotePicture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { Style } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';
import { Album, type Tile } from './Album';

const thumbSize = config.imgSize.userAlbumThumbScaleSize_138_138;
const mostAtOnce = 9;

const AlbumContext = createContext<Album | undefined>(undefined);

async function addPhotos(album: Album): Promise<void> {
  if (!(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  const paths = await PhotoPluginBridge.selectImage(mostAtOnce, 828, 70);
  if (!paths.length) return;
  try {
    await album.add(paths);
    ui.toast(translate('uploadImageSuccessfully'), 'success');
  } catch {
    ui.toast(translate('errorTitle500'));
  }
}

/** A member's photos. New ones can be added to the member's own album. */
export default observer(function AlbumScreen({ route }: PageProps<'AlbumScreen'>) {
  const { type, userID, title } = route.params ?? {};
  const isOwn = type === 'edit';
  const [album] = useState(
    () => new Album(isOwn ? createStores().selfStore.userInfo!.id : String(userID), isOwn),
  );

  useEffect(() => album.follow(), [album]);

  const add = () => {
    if (handleVideoCallError()) return;
    return offer(['chooseFromAlbum', () => addPhotos(album)]);
  };

  return (
    <Screen
      dark
      title={isOwn ? translate('myAlbum') : title}
      right={isOwn ? { icon: 'icon_yellow_add', label: translate('chooseFromAlbum'), onPress: add } : null}
    >
      <AlbumContext value={album}>
        <PagedListView
          loads
          paged={album}
          Row={PhotoTile}
          keyOf={({ id }) => id}
          numColumns={3}
          footerTexts={{ noMoreData: '' }}
        />
      </AlbumContext>
    </Screen>
  );
});

const PhotoTile = observer(({ item, index }: { item: Tile; index: number }) => {
  const album = useContext(AlbumContext)!;
  const open = () => {
    const page = createStores().selfStore.isApproved() ? 'AlbumPreview' : 'RegisterAlbumPreview';
    const params = {
      imageArr: album.list,
      index,
      from: album.isOwn ? 'myAlbum' : 'otherAlbum',
      thumbSize,
      cacheType: album.cacheType,
    };
    ui.openAbove(page, params);
  };
  return (
    <View style={styles.cell}>
      <Tap label={`${translate('photo1')} ${index + 1}`} onPress={open}>
        <RemotePicture uri={item.url} thumb={thumbSize} cacheType={album.cacheType} style={styles.photo} />
      </Tap>
    </View>
  );
});

const side = (Style.Constants.scrolledWidth - 4) / 3;

const styles = StyleSheet.create({
  cell: { paddingLeft: 1, paddingBottom: 1 },
  photo: { width: side, height: side },
});
