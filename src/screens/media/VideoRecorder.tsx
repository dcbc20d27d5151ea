import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ViewProps } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { Spinner } from '../../components/Spinner';
import { Tap } from '../../components/Tap';
import { centred, circle, colors, touch, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { Camera } from '../../platform/camera';
import type { CameraError, CameraHandle } from '../../platform/camera/types';
import { filmOf } from '../../platform/film';
import { clockText } from '../../utils/time/durations';

const errors: Record<CameraError, TextKey> = { noCamera: 'cannotUseCamera', noFilms: 'cannotMakeFilms' };

type State = 'opening' | 'ready' | 'recording' | 'saving';

/** Returns the seconds since `running` became true. */
function useSeconds(running: boolean): number {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!running) return;
    setSeconds(0);
    const timer = setInterval(() => setSeconds((old) => old + 1), 1000);
    return () => clearInterval(timer);
  }, [running]);
  return seconds;
}

/** The video recorder. `words` to be read aloud are shown above the picture. */
export default function VideoRecorder(props: ViewProps<'videoRecorder'>) {
  const { min, max, words, onDone, close } = props;
  const { top, bottom } = useSafeAreaInsets();
  const camera = useRef<CameraHandle>(null);
  const [state, setState] = useState<State>('opening');
  const [front, setFront] = useState(props.front);
  /** How much of the film is converted, from 0 to 1. Most devices needn't do that. */
  const [converted, setConverted] = useState(0);
  const recording = state === 'recording';
  const seconds = useSeconds(recording);

  const gone = useRef(false);
  useEffect(
    () => () => {
      gone.current = true;
    },
    [],
  );

  const record = async () => {
    setState('recording');
    try {
      const film = await camera.current!.record(max, (part) => {
        setState('saving');
        setConverted(part);
      });
      setState('saving');
      onDone(await filmOf(film));
    } catch {
      if (gone.current) return; // the recorder was closed
      ui.toast(translate('errorTitle500'));
      setState('ready');
    }
  };

  return (
    <View style={styles.page}>
      <Camera
        ref={camera}
        front={front}
        style={StyleSheet.absoluteFill}
        // On return from another app, the camera calls this again: that must not end the state "saving".
        onReady={() => setState((old) => (old === 'opening' ? 'ready' : old))}
        onError={(why) => {
          ui.toast(translate(errors[why]));
          close();
        }}
      />
      <View style={[styles.top, { paddingTop: top + 8 * W }]}>
        <Tap label={translate('close')} style={styles.button} onPress={close}>
          <Picture name="icon_white_back" size={20 * W} />
        </Tap>
        {state === 'ready' && (
          <Tap
            label={translate('switchCamera')}
            style={styles.button}
            onPress={() => {
              setState('opening');
              setFront(!front);
            }}
          >
            <Picture name="turn_camera_inactive_icon" size={28 * W} />
          </Tap>
        )}
      </View>
      {!!words && <Text style={styles.words}>{words}</Text>}
      <View style={[styles.bottom, { paddingBottom: bottom + 32 * W }]}>
        <Text role="timer" style={styles.time}>
          {recording && `${clockText(seconds)} / ${clockText(max)}`}
          {state === 'saving' && converted > 0 && `${Math.floor(100 * converted)}%`}
        </Text>
        {(state === 'ready' || recording) && (
          <Tap
            label={translate(recording ? 'stopRecording' : 'takeVideoText')}
            disabled={recording && seconds < min}
            style={[styles.ring, recording && seconds < min && styles.early]}
            // Returns no promise: until one settles, `Tap` would ignore the press that stops the video.
            onPress={() => void (recording ? camera.current?.stop() : record())}
          >
            <View style={recording ? styles.square : styles.dot} />
          </Tap>
        )}
        {(state === 'opening' || state === 'saving') && <Spinner size={72 * W} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between', backgroundColor: colors.night },
  top: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 * W },
  button: { ...centred, width: touch, height: touch },
  words: {
    position: 'absolute',
    top: '18%',
    alignSelf: 'center',
    paddingVertical: 12 * W,
    paddingHorizontal: 24 * W,
    borderRadius: 8 * W,
    overflow: 'hidden',
    fontSize: 32 * W,
    fontWeight: '700',
    color: colors.goldLight,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  bottom: { alignItems: 'center', gap: 16 * W },
  time: { height: 20 * W, fontSize: type.body, color: colors.nightWords },
  ring: { ...circle(72 * W), ...centred, borderWidth: 4, borderColor: colors.nightWords },
  early: { opacity: 0.5 },
  dot: { ...circle(56 * W), backgroundColor: colors.danger },
  square: { width: 28 * W, height: 28 * W, borderRadius: 4, backgroundColor: colors.danger },
});
