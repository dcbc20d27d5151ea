import { StyleSheet, View } from 'react-native';
import type { ViewProps } from '../../../components/overlay/views';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { centred, colors, H, W } from '../../../components/theme';
import { FileCacheType } from '../../../core/enums';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/**
 * The poster of a competition. Text and button are part of the picture, so the touch areas above it are
 * invisible.
 */
export default function ActivityPoster({ url, close }: ViewProps<'activityPoster'>) {
  const open = () => {
    close();
    ui.open('WorldActivityScreen');
  };
  return (
    <View style={styles.poster}>
      <RemotePicture uri={url} cacheType={FileCacheType.Common} style={StyleSheet.absoluteFill} />
      <Tap label={translate('participateInCompetitionTitle')} style={styles.link} onPress={open} />
      <Tap label={translate('close')} style={styles.close} onPress={close}>
        <Picture name="close_gray" size={20 * W} tint={colors.nightWords} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  poster: { width: 321 * W, height: Math.min(550 * W, 700 * H), borderRadius: 10, overflow: 'hidden' },
  close: {
    ...centred,
    position: 'absolute',
    top: 5 * H,
    right: 5 * H,
    width: 40 * H,
    height: 40 * H,
  },
  link: { position: 'absolute', left: 30 * H, bottom: 30 * H, width: 200 * H, height: 70 * H },
});
