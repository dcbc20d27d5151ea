import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { userApi } from '../../api/userApi';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { centred, touch, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { MediaPager } from '../../components/viewer/MediaPager';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { sameId } from '../../core/sameId';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { saveToAlbum } from '../../services/media/saveToAlbum';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { underLateLoading } from '../../services/overlay/underLoading';
import { isMe } from '../../services/user/isMe';
import { MediaListButton } from './MediaListButton';
import { useUnrecalled } from './useUnrecalled';

export interface AlbumPhoto {
  /** A web address, or the path of a local file. */
  url: string;
  id?: string | number;
  /** The photo's id on the service; missing while the photo is being uploaded. */
  file_id?: string | null;
  is_checked?: boolean;
  fileType?: FileType;
  /** The id of a sticker's file; always missing for photos. */
  fileId?: string;
}

/** Returns the photos. The member's own get the id that deleting needs as soon as their upload ends. */
function useCurrentPhotos(photos: AlbumPhoto[], isOwn: boolean): AlbumPhoto[] {
  const [list, setList] = useState(photos);
  useChange(eventConfig, 'userAlbumPhotoUIEvent', (event) => {
    if (!isOwn || event?.type !== 'uploaded') return;
    const { id, file_id, url, userId } = event.data;
    if (!isMe(userId)) return;
    setList((old) =>
      old.map((one) => (sameId(one.id, id) ? { ...one, file_id, url, is_checked: false } : one)),
    );
  });
  return list;
}

/** Deletes a photo. Resolves to whether that worked. */
async function deletePhoto({ file_id }: AlbumPhoto): Promise<boolean> {
  if (!file_id) {
    ui.toast(translate('photoLoading'));
    return false;
  }
  await underLateLoading(() => userApi.deleteUserPhoto(file_id));
  ui.toast(translate('deletedSuccessfully'), 'success');
  eventConfig.emitUserAlbumPhotoUIEvent({ type: 'delete', data: { file_id } });
  return true;
}

/** A full-screen pager of pictures. A tap closes it. */
export default observer(function AlbumPreview({ route: { params } }: PageProps<'AlbumPreview'>) {
  const { thumbSize = config.imgSize.giftThumbSize_130_130, cacheType, hideMenu, chatStore } = params;
  const isOwn = params.from === 'myAlbum';
  const photos = useCurrentPhotos(params.imageArr, isOwn);
  const { items, shown: photo, index, turn } = useUnrecalled(photos, params.index, chatStore);
  const { top } = useSafeAreaInsets();
  const screen = useScreen();
  const isSticker = photo?.fileType === FileType.Gif || Boolean(photo?.fileId);

  const offerSaving = () =>
    offer(['savePhoto', () => saveToAlbum(photo.url, photo.fileType ?? FileType.Image)]);
  const remove = async () => {
    const isGone = await deletePhoto(photo).catch(() => false); // the app has reported the failure
    if (isGone && screen.isFront()) screen.close();
  };

  return (
    <Screen dark title={translate('photo1')} header={null}>
      <MediaPager
        items={items.map(({ url, fileType }) => ({ file_url: url, fileType }))}
        index={index}
        thumb={thumbSize}
        cacheType={cacheType}
        onChange={turn}
        onPress={() => screen.close()}
        onLongPress={hideMenu ? undefined : offerSaving}
      />
      <View style={[styles.corner, { top }]}>
        {isOwn && photo && (
          <Tap label={translate('delete')} style={styles.button} onPress={() => offer(['delete', remove])}>
            <Picture name="more" width={17 * W} />
          </Tap>
        )}
        {!isOwn && chatStore && !isSticker && <MediaListButton chatStore={chatStore} />}
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  // The dark background keeps the white button visible on a bright picture.
  corner: {
    position: 'absolute',
    right: 8 * W,
    borderRadius: touch / 2,
    backgroundColor: 'rgba(0,0,0,0.35)',
  },
  button: { ...centred, width: touch, height: touch },
});
