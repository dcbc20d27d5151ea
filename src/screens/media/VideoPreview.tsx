import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useIsFront } from '../../components/screen/useIsFront';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { centred, colors, touch, W } from '../../components/theme';
import { RemoteVideo } from '../../components/video/RemoteVideo';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import { videoCompression } from '../../platform/videoCompression';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { objection } from './filmLimits';

/** The preview of a picked video, which also checks its length and size. */
export default function VideoPreview({ route: { params }, answer }: PageProps<'VideoPreview'>) {
  const screen = useScreen();
  const [video, poster, told] = params.res;
  const { top, bottom } = useSafeAreaInsets();
  const isFront = useIsFront();
  /** The duration that the player has measured, because some phones don't report it with the file. */
  const measured = useRef(0);

  const send = async () => {
    const duration = Number(told) || measured.current;
    const isSmaller = await videoCompression.isAble();
    const bytes = isSmaller ? undefined : await files.size(video).catch(() => undefined);
    const against = objection(duration, bytes, params);
    if (!screen.isFront()) return;
    const reply = against && (await ui.ask(against.dialog));
    if (against && !(against.acceptable && reply?.type === 'confirm')) return;
    answer([video, poster, duration]);
  };

  return (
    <Screen dark title={translate('video')} header={null}>
      <RemoteVideo
        uri={video}
        poster={poster}
        showLoading
        repeat
        paused={!isFront}
        style={StyleSheet.absoluteFill}
        onLoad={(seconds) => {
          measured.current = seconds * 1000;
        }}
      />
      <View style={[styles.back, { top: top + 4 * W }]}>
        <Tap
          label={translate('backApp')}
          style={styles.button}
          onPress={() => handleVideoCallError() || answer('another')}
        >
          <Picture name="icon_white_back" size={20 * W} />
        </Tap>
      </View>
      <View style={[styles.send, { bottom: bottom + 12 * W }]}>
        <Tap rest={1000} style={styles.button} onPress={send}>
          <Text numberOfLines={1} style={styles.text}>
            {translate('onlySend')}
          </Text>
        </Tap>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  back: { position: 'absolute', left: 8 * W },
  send: { position: 'absolute', right: 16 * W },
  button: { ...centred, minWidth: touch, height: touch },
  text: { fontSize: 16 * W, fontWeight: '600', color: colors.gold },
});
