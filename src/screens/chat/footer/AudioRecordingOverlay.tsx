import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { TranslateText } from '../../../components/Texts';
import { centred, colors } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { AudioRecordingType } from '../../../stores/render/RenderStore';

const looks = {
  [AudioRecordingType.NoRecord]: null,
  [AudioRecordingType.Recording]: {
    picture: 'continue_audio_image',
    width: 36,
    height: 49,
    text: 'slideUpToCancel',
  },
  [AudioRecordingType.RecordingMoveOver]: {
    picture: 'cancel_audio_image',
    width: 44,
    height: 48,
    text: 'releaseToCancel',
  },
} as const;

/**
 * Shown over a chat while the talk button is held: says whether letting go sends the recording or discards
 * it.
 */
export const AudioRecordingOverlay = observer(() => {
  const look = looks[createStores().renderStore.chatRecordAudioType];
  if (!look) return null;
  return (
    <View style={styles.layer} pointerEvents="none">
      <View role="status" aria-live="polite" style={styles.box}>
        <Picture name={look.picture} width={look.width} height={look.height} />
        <TranslateText tKey={look.text} style={styles.text} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { ...centred, ...StyleSheet.absoluteFill },
  box: { ...centred, width: 140, height: 140, borderRadius: 3, backgroundColor: colors.night },
  text: { marginTop: 24, fontSize: 14, textAlign: 'center', color: colors.nightWords },
});
