import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Spinner } from '../../../../components/Spinner';
import { centred, colors, type, W } from '../../../../components/theme';
import { useChange } from '../../../../components/useChange';
import { eventConfig } from '../../../../core/eventConfig';
import { translate } from '../../../../i18n/translate';
import type { VideoContent } from '../../../../models/chat/content';

/** Returns how many percent of a file are compressed or uploaded, as a text; none before the first report. */
function usePercent(path: string | null | undefined): string {
  const [done, setDone] = useState({ path, text: '' });
  useChange(eventConfig, 'uploadEvent', (event) => {
    if (!path || !event?.path.includes(path)) return;
    setDone({ path, text: `${event.total ? Math.floor((event.sent / event.total) * 100) : 0}%` });
  });
  return done.path === path ? done.text : '';
}

/**
 * The progress shown over the poster of a video that is being compressed or uploaded. `short` shows only the
 * number.
 */
export const VideoLoading = observer(({ content, short }: { content: VideoContent; short?: boolean }) => {
  const { oriVideoPath, videoPath, videoUrl } = content;
  const isCompressing = Boolean(oriVideoPath && !videoPath);
  const percent = usePercent(isCompressing ? oriVideoPath : videoPath);
  const uploaded = `${short ? '' : translate('uploading')}${percent || '0%'}`;
  const text = isCompressing ? `${translate('compressing')}${percent}` : videoUrl ? '' : uploaded;
  return (
    <View role="status" style={styles.layer}>
      <Spinner picture="video_loading" size={19 * W} turn={5000} />
      {!!text && <Text style={styles.text}>{text}</Text>}
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { ...centred, ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.3)' },
  text: { marginTop: 2 * W, fontSize: type.tiny, color: colors.nightWords },
});
