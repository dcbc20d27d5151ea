import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ImageBackground, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Asset } from '../../core/asset';
import { translate } from '../../i18n/translate';
import type { VideoHandle } from '../../platform/video/types';
import { clockText } from '../../utils/time/durations';
import { Slider } from '../controls/Slider';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { across, centred, colors, touch, type, W } from '../theme';
import { RemoteVideo } from '../video/RemoteVideo';
import { useForcedPause } from '../video/useForcedPause';
import { TopBar } from './TopBar';

type Film = Pick<Parameters<typeof RemoteVideo>[0], 'uri' | 'poster' | 'posterThumb' | 'cacheType'>;

interface Props extends Film {
  /** Whether the film is in front: it plays when this becomes true, and pauses when it becomes false. */
  active: boolean;
  /** Shows the back button, the time and the controls. */
  bars: boolean;
  /** Shown at the right end of the upper bar. */
  corner?: ReactNode;
}

/** A film over the whole window, with its controls. */
export const VideoStage = observer(({ active, bars, corner, ...film }: Props) => {
  const [paused, setPaused] = useState(!active);
  const [failed, setFailed] = useState(false);
  const [duration, setDuration] = useState(0);
  const [time, setTime] = useState(0);
  const player = useRef<VideoHandle>(null);

  useEffect(() => setPaused(!active), [active]);
  useForcedPause(() => setPaused(true));

  const rewind = () => {
    setPaused(true);
    setTime(0);
    player.current?.seek(0);
  };
  const place = duration ? time / duration : 0;

  return (
    <View style={styles.stage}>
      <RemoteVideo
        {...film}
        ref={player}
        paused={paused}
        showLoading
        showLoadError
        style={StyleSheet.absoluteFill}
        onLoad={setDuration}
        onProgress={setTime}
        onEnd={rewind}
        onReady={() => setFailed(false)}
        onError={() => setFailed(true)}
      />
      {paused && active && !failed && (
        <View style={[StyleSheet.absoluteFill, styles.middle]} pointerEvents="box-none">
          <Tap label={translate('playVideo')} onPress={() => setPaused(false)}>
            <Picture name="icon_play" size={50 * W} tint="rgba(255,255,255,0.8)" />
          </Tap>
        </View>
      )}
      {(bars || failed) && <TopBar corner={corner} />}
      {bars && (
        <BottomBar>
          <Tap
            label={translate(paused ? 'playVideo' : 'pauseVideo')}
            style={styles.button}
            onPress={() => setPaused(!paused)}
          >
            <Picture name={paused ? 'video_play' : 'video_stop'} size={20 * W} />
          </Tap>
          <Text style={styles.time}>{clockText(Math.floor(time))}</Text>
          <Slider
            label={translate('videoPosition')}
            value={place}
            style={styles.slider}
            onChange={(value) => {
              setPaused(true);
              setTime(value * duration);
            }}
            onDone={(value) => {
              player.current?.seek(value * duration);
              setPaused(false);
            }}
          />
          <Text style={styles.time}>{duration ? clockText(Math.floor(duration)) : ''}</Text>
        </BottomBar>
      )}
    </View>
  );
});

function BottomBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ImageBackground
      source={Asset.play_video_bottom_bg}
      style={[styles.bottom, { height: 112 * W + bottom, paddingBottom: bottom + 8 * W }]}
    >
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1, backgroundColor: colors.night },
  middle: centred,
  bottom: { ...across, bottom: 0, flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: 8 * W },
  button: { ...centred, width: touch, height: touch },
  time: {
    minWidth: 40 * W,
    height: touch,
    lineHeight: touch,
    fontSize: type.small,
    textAlign: 'center',
    color: colors.nightWords,
  },
  slider: { flex: 1 },
});
