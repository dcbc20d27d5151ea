import { StyleSheet, View } from 'react-native';
import { colors, W } from '../../components/theme';
import { Video } from '../../platform/video';
import type { VideoProps } from '../../platform/video/types';

/** A looping video on a registration page. The frame is visible before the video is loaded. */
export const FilmFrame = (film: Pick<VideoProps, 'source' | 'paused' | 'onLoad' | 'ref'>) => (
  <View style={styles.frame}>
    <Video {...film} repeat fit="cover" style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  frame: {
    width: 240 * W,
    height: 320 * W,
    alignSelf: 'center',
    borderRadius: 12 * W,
    overflow: 'hidden',
    backgroundColor: colors.nightField,
  },
});
