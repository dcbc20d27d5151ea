import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { VideoStage } from '../../components/video/VideoStage';
import { FileType } from '../../core/enums';
import { translate } from '../../i18n/translate';
import { saveToAlbum } from '../../services/media/saveToAlbum';
import { ActionSheetUtil } from '../../services/overlay/ActionSheetUtil';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { MediaListButton } from './MediaListButton';
import { useLeave } from './useLeave';

interface Params {
  videoUrl: string;
  firstFrameImg?: string;
  firstFrameImgSize?: string;
  /** False for films that are not to leave the app. */
  canSave?: boolean;
  /** The chat that the film was sent in. */
  chatStore?: ChatStore;
  callBack?: () => void;
}

/** One film over the whole screen. */
export default function VideoPreviewProgress({ route: { params } }: { route: { params: Params } }) {
  const { videoUrl, firstFrameImg, firstFrameImgSize, canSave = true, chatStore, callBack } = params;
  const [bars, setBars] = useState(false);
  const [isFront, setIsFront] = useState(true);
  useScreen({ onFocus: () => setIsFront(true), onBlur: () => setIsFront(false) });
  useLeave(callBack);

  const offerSaving = () =>
    ActionSheetUtil.showActionSheet({
      options: [translate('saveVideo')],
      buttonIndex: (index) => index === 0 && saveToAlbum(videoUrl, FileType.Video),
    });

  return (
    <Screen dark header={null}>
      <Pressable
        // Keys and screen readers have the controls themselves.
        accessible={false}
        focusable={false}
        tabIndex={-1}
        style={styles.page}
        onPress={() => setBars(!bars)}
        onLongPress={canSave ? offerSaving : undefined}
      >
        <VideoStage
          uri={videoUrl}
          poster={firstFrameImg}
          posterThumb={firstFrameImgSize}
          active={isFront}
          bars={bars}
          corner={chatStore && <MediaListButton chatStore={chatStore} />}
        />
      </Pressable>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
