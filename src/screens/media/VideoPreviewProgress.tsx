import { observer } from 'mobx-react-lite';
import { Screen } from '../../components/screen/Screen';
import { MediaPager } from '../../components/viewer/MediaPager';
import { FileType } from '../../core/enums';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { saveToAlbum } from '../../services/media/saveToAlbum';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { MediaListButton } from './MediaListButton';
import { useUnrecalled } from './useUnrecalled';

/** A full-screen player for one video. */
export default observer(function VideoPreviewProgress({
  route: { params },
}: PageProps<'VideoPreviewProgress'>) {
  const { id, videoUrl, firstFrameImg, firstFrameImgSize, canSave = true, chatStore } = params;
  const film = { id, type: FileType.Video, file_url: videoUrl, thumb_file_url: firstFrameImg };
  const { items } = useUnrecalled([film], 0, chatStore);

  const offerSaving = () => offer(['saveVideo', () => saveToAlbum(videoUrl, FileType.Video)]);

  return (
    <Screen dark title={translate('video')} header={null}>
      <MediaPager
        controls
        items={items}
        thumb={firstFrameImgSize}
        corner={chatStore && <MediaListButton chatStore={chatStore} />}
        onLongPress={canSave ? offerSaving : undefined}
      />
    </Screen>
  );
});
