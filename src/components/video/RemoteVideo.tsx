import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FileCacheType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { inChinese, translate } from '../../i18n/translate';
import { Video } from '../../platform/video';
import type { VideoProps } from '../../platform/video/types';
import { RemotePicture } from '../RemotePicture';
import { Tap } from '../Tap';
import { centred, colors, type, W } from '../theme';
import { useAutoRetry } from '../useRetryOnReconnect';
import { BreathingPlayButton } from './BreathingPlayButton';
import { useFilmSource } from './useFilmSource';

interface Props extends Omit<VideoProps, 'source'> {
  uri: string | null | undefined;
  /** The film's first picture, shown until the film has loaded. */
  poster?: string | null;
  /** The suffix of the poster's thumbnail, from `config.imgSize`. */
  posterThumb?: string;
  /** How long the phone keeps a copy of the film. */
  cacheType?: FileCacheType;
  /** Shows the first picture and a play sign until the film itself can be shown. */
  showLoading?: boolean;
  /** Offers another try when the film can't be played. */
  showLoadError?: boolean;
  /** Called with false when the film isn't cached yet, and with true as soon as it is. */
  onCached?: (cached: boolean) => void;
}

/**
 * A film from the service, or a file of this phone. Another address remounts it, so that nothing of the last
 * film stays.
 */
export const RemoteVideo = (props: Props) => <Film key={props.uri} {...props} />;

const Film = observer((props: Props) => {
  const { uri, poster, posterThumb, cacheType, showLoading, showLoadError, onCached, ...video } = props;
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [attempt, setAttempt] = useState(0);
  const shown = useRef(false);
  const film = useFilmSource(uri, cacheType ?? FileCacheType.Cache, () => shown.current, onCached);

  const again = useCallback(() => {
    setState('loading');
    setAttempt((last) => last + 1);
  }, []);
  useAutoRetry(state === 'failed', again);

  const fail = (reason: string) => {
    if (shown.current) return; // a film that has begun stays on screen
    if (film.isCopy) return film.stream(); // the cached copy has been deleted
    setState('failed');
    video.onError?.(reason);
  };

  return (
    <View style={[styles.film, video.style]}>
      {film.source && (
        <Video
          key={attempt}
          {...video}
          source={film.source}
          muted={video.muted || createStores().renderStore.pauseVideoByForce}
          style={StyleSheet.absoluteFill}
          onReady={() => {
            shown.current = true;
            setState('shown');
            video.onReady?.();
          }}
          onError={fail}
        />
      )}
      {(!film.source || (showLoading && state === 'loading')) && (
        <View style={[StyleSheet.absoluteFill, styles.middle]} pointerEvents="none">
          {poster && (
            <RemotePicture
              uri={poster}
              thumb={posterThumb}
              contentFit={video.fit ?? 'contain'}
              style={StyleSheet.absoluteFill}
            />
          )}
          {(!poster || showLoading) && <BreathingPlayButton picture="icon_play" />}
        </View>
      )}
      {showLoadError && state === 'failed' && (
        <Tap style={[StyleSheet.absoluteFill, styles.middle, styles.failed]} onPress={again}>
          <Text style={styles.text}>{translate('reloadVideo')}</Text>
          {!inChinese() && <Text style={styles.way}>{translate('ClickReload').trim()}</Text>}
        </Tap>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  film: { overflow: 'hidden', backgroundColor: colors.night },
  middle: centred,
  failed: { backgroundColor: 'rgba(0,0,0,0.5)' },
  text: { padding: 16 * W, fontSize: type.title, textAlign: 'center', color: colors.gold },
  /** The line "Tap here to refresh". Only shown in English: the Chinese text above it says the same. */
  way: { fontSize: type.small, color: colors.nightSoftWords },
});
