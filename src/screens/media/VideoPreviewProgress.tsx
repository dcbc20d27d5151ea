import { Screen } from '../../components/screen/Screen';
import { MediaPager } from '../../components/viewer/MediaPager';
import { FileType } from '../../core/enums';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { saveToAlbum } from '../../services/media/saveToAlbum';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { MediaListButton } from './MediaListButton';

/** One film over the whole screen. */
export default function VideoPreviewProgress({ route: { params } }: PageProps<'VideoPreviewProgress'>) {
  const { videoUrl, firstFrameImg, firstFrameImgSize, canSave = true, chatStore } = params;

  const offerSaving = () => offer(['saveVideo', () => saveToAlbum(videoUrl, FileType.Video)]);

  return (
    <Screen dark title={translate('video')} header={null}>
      <MediaPager
        controls
        items={[{ type: FileType.Video, file_url: videoUrl, thumb_file_url: firstFrameImg }]}
        thumb={firstFrameImgSize}
        corner={chatStore && <MediaListButton chatStore={chatStore} />}
        onLongPress={canSave ? offerSaving : undefined}
      />
    </Screen>
  );
}
